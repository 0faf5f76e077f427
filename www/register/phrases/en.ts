export const en = {
    register: {
        title: { signUp: 'Sign Up ', findPassword: 'Enter phone number' },
        placeholder: { phone: 'Enter phone number', code: 'Enter SMS code' },
        button: { obtainCode: 'Obtain code', signUp: 'Sign Up', ok: 'Login', reacquire: 'Reacquire' },
        content: {
            actionInfo: 'Click "Sign Up"',
            license: 'means you agree to ',
            terms: 'Terms',
            and: ' and ',
            privacy: 'Privacy'
        },
        error: {
            getSmsFailed: 'Obtain code failed，please try again!',
            verificationFailed: 'Verification failed，please try again!',
            notSupportedNumber: 'Do not support the phone number, please re-enter!!',
            userNotExist: 'User does not exist, please contact administrator'
        }
    },
    resetPassword: {
        title: 'Set Password',
        button: { skip: 'Skip', intoApp: 'Into the App' },
        content: {
            skipIntoApp: 'You can set password or click skip into the app',
            phone: 'Phone: ',
            noFound: 'No phone number found',
            passwordRule:
                'Password need uppercase and lowercase letters, numbers, digits must be equal or greater then 6'
        },
        placeholder: { input: 'Enter password', inputAgain: 'Enter password again' },
        message: { noEqual: 'Passwords no match', noMatch: 'Password need uppercase and lowercase letters, numbers' },
        error: { invalid: 'The page is invalid, please re-operate!', failed: 'Setup failed, please try again!' }
    },
    accountMsg: {
        title: 'Set Account Info',
        placeholder: {
            name: 'Name',
            passwordRule:
                'Password need uppercase and lowercase letters, numbers, digits must be equal or greater then 6',
            inputAgain: 'Enter password again'
        },
        button: { display: 'Display', intoApp: 'Into the App' },
        error: {
            noEqual: 'Passwords no match',
            noMatch: 'Password need uppercase and lowercase letters, numbers',
            invalid: 'The page is invalid, please re-operate!',
            exceed20: 'Password length can not exceed 20 characters',
            notMeetRules: 'Password does not meet the rules, please re-enter',
            notLegal: 'Password format is not legal',
            exceed40: 'Name length can not exceed 40 characters',
            failed: 'Registration failed, please try again!'
        }
    },
    welcome: {
        header: { title: 'Welcome To Use ', rightBtn: 'Skip' },
        content: {
            welcome: 'Welcome To ',
            joined: 'You have joined an organization.',
            other: 'Join other Org',
            create: 'Create Org',
            together: 'Create an Org to join us',
            try: 'Or try to join an Org',
            apply: 'Apply to join the Org',
            into: 'Into the <app_name>'
        },
        error: { failed: 'Get information failed!' }
    },
    ApplicationSearch: {
        header: { title: 'Apply to join Org' },
        placeholder: { search: 'Org Name or Owner’s Phone Number' },
        content: {
            noContent: 'No\u00a0content',
            searching: 'Searching...',
            joined: 'Joined',
            apply: 'Applying',
            accurate: 'Seach by more accurate key words'
        },
        error: { failed: 'Get information failed!', searchFailed: 'Search failed, please try again!' }
    },
    joinOrg: {
        header: { title: 'Apply to join Org' },
        button: { apply: 'Apply' },
        message: { im: "I'm" },
        dialog: {
            title: 'Entering real name will help you get through verification more quickly',
            name: 'Name:',
            sent: 'Sent'
        },
        error: {
            alreadyBelong: 'You already belong to the Org, no need to apply.',
            exceed40: 'Name length can not exceed 40 characters',
            notExist: 'The Org does not exist or has been disbanded',
            failed: 'Application failed, please try again!',
            getInfoFailed: 'Get information failed!'
        },
        success: { needApproved: 'Waiting for approval', notNeedApproved: 'Joined successfully' }
    },
    createOrg: {
        header: { title: 'Create\u00a0Org', done: 'Done' },
        placeholder: {
            addLogo: 'Add LOGO',
            name: 'Enter Org name',
            enName: 'OrgName(EN), 100 characters',
            rTWName: 'OrgName(ZH-HK), 50 characters(25 Chinese)'
        },
        actionSheet: { photos: 'Choose from Photos', camera: 'Camera' },
        message: {
            noLogo: 'Upload\u00a0Org LOGO',
            uploadFailed: 'Org LOGO\u00a0uploading failed',
            tooLonger: 'Org name\u00a0can\u00a0not\u00a0be\u00a0longer\u00a0than\u00a050\u00a0characters',
            failed: 'Upload failed',
            enNameTooLonger: 'Length can not exceed 100 characters',
            rTWNametooLonger: 'Length can not exceed 50 characters (25 Chinese)',
            loading: 'Initializing...'
        },
        error: {
            alreadyExists: 'The name of the Org already exists, you can apply to join or create other Orgs!',
            createFailed: 'Create Org failed, please try again!',
            nameisEmpty: 'Enter the Org name'
        }
    },
    terms: { title: 'Terms of Service' },
    privacy: { title: 'Privacy Policy' }
};
