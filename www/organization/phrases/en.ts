/*
 * Holds the English texts of the organization screens as one tree, built once when the module
 * loads. Code asks for a text by its path, as levels.tsx does with t('Contacts.button.more'), so
 * the keys are the contract and the wording is free to change. Numbers come from LIMITS through
 * template strings, which keeps a hint in step with the limit it describes. Names that should not
 * wrap pass through whole on the way in; everything else is a plain string.
 */
import { LIMITS } from '../limits';

/**
 * Both are needed before the tree below is evaluated, since its template strings read them at
 * once. With least 2 and most 100, orgWarn becomes 'Input should be 2-100 characters'. The
 * organization limits count widths, and a Chinese character takes two, so the texts halve them: tw
 * 50 gives '50 characters(25 Chinese)'. Keep such a limit even, as 51 would print 25.5. The texts
 * only tell the limits and check nothing, so a change in LIMITS alters the hints here without any
 * edit.
 */
const { departmentName, orgName } = LIMITS;

/** A no-break space keeps the words of these names on one line. */
const whole = (text: string) => text.replace(/ /g, '\u00a0');

export const en = {
    Management: {
        header: { title: 'Org Management' },
        list: {
            contacts: 'Business address book',
            approval: whole('Approval application'),
            share: whole('Invitations by share'),
            qrcode: 'Invite colleagues to join',
            settings: 'Member joining settings',
            administrators: 'Administrator settings',
            login: 'Login management background'
        },
        message: {
            member: 'member',
            moreFunctions: 'More functions login management background',
            getLinkFailed: 'Get sharing link failed!',
            inviteContent: '<name> invited you to join organization <org_name> on <app_name>'
        },
        actionSheet: { photos: 'Choose from Photos', camera: 'Camera' }
    },
    Setting: {
        header: { title: 'Member joining settings' },
        list: {
            logo: whole('Org LOGO'),
            name: 'Org Name'
        },
        tips: "Set whether the user's application for joining the organization needs to be approved by the organization administrator before joining",
        action: {
            direct: 'Apply directly to join the organization',
            approve: 'Organization administrator approval is required to join the organization'
        },
        message: {
            updateSuccess: 'Update LOGO successfully',
            updateFailed: 'Update failed',
            uploadFailed: 'Upload failed'
        }
    },
    Skin: {
        header: { title: 'Skin Settings', submit: 'Submit' },
        colors: {
            skyblue: whole('Clear blue sky'),
            businessblue: whole('Blue Business'),
            shakin: whole('Golden sand'),
            chinared: whole('Chinese Red'),
            glacierblue: whole('Glacier Blue'),
            blackjadegreen: whole('Black jade green'),
            bluestars: whole('Star blue'),
            vibrantorange: whole('Tangerine orange pearl')
        },
        message: {
            settingSuccess: 'Skin setting is successful',
            settingFailed: 'Setting failed, please try again!'
        }
    },
    OrgName: {
        header: { title: 'Org Name', done: 'Done' },
        placeholder: {
            name: 'Enter Org name',
            enName: `OrgName(EN), ${orgName.en} characters`,
            twName: `OrgName(ZH-HK), ${orgName.tw} characters(${orgName.tw / 2} Chinese)`
        },
        name: 'OrgName(ZH-CN)',
        enName: 'OrgName(EN)',
        twName: 'OrgName(ZH-HK)',
        message: {
            nameCantEmpty: 'Please enter the name of the Org!',
            tooLonger: `The Org name can not be longer than ${orgName.cn} characters`,
            modifySuccess: 'Modify the organization name successfully',
            enNameTooLonger: `Length can not exceed ${orgName.en} characters`,
            twNameTooLonger: `Length can not exceed ${orgName.tw} characters (${orgName.tw / 2} Chinese)`
        }
    },
    Computer: {
        header: { title: 'Login management background' },
        content: {
            link: 'Log in to the management background on the computer'
        },
        button: { scan: 'Scan QR Code' }
    },
    Qrcode: {
        header: { title: 'Invite colleagues to join' },
        content: {
            desc1: 'Scan the QR code',
            title: 'Instantly recommend to colleagues, open a new experience of digital office',
            other: 'Other invitation methods'
        },
        button: { change: 'change' },
        items: {
            send: 'Send to',
            wechat: 'Wechat',
            circle: 'Circle of friends',
            QQ: 'QQ',
            space: 'QQ space',
            browser: 'Oopen in browser',
            copy: 'Copy'
        },
        message: { copySuccessfully: 'Copy successfully！' }
    },
    Approval: {
        header: { title: 'New Request\u00a0List', select: 'Select all', unselect: 'Unselected' },
        button: { more: 'More', pass: 'Pass', refuse: 'Refuse' },
        message: {
            through: 'Whether to pass?',
            denied: 'Whether to reject?',
            noRecord: 'There is no record to be audited',
            error: 'Error, please try again!',
            processed: 'The application has been processed'
        },
        content: {
            joined: 'Joined',
            denied: 'Denied',
            application: 'Application',
            ignore: 'Ignore',
            noInfo: 'No review info'
        }
    },
    Administrator: {
        header: { title: 'Administrator settings', add: 'Add' },
        button: { cancel: 'Cancel' },
        message: {
            error: 'Error, please try again!',
            removed: 'Removed successfully'
        }
    },
    Contacts: {
        header: { title: 'Business address book' },
        button: {
            addEmployee: 'Add member',
            addOrganization: 'Add Department',
            search: 'Search',
            cancel: 'Cancel',
            more: 'More'
        },
        content: { noInfo: 'No data' }
    },
    Position: {
        header: { title: 'Add position' },
        list: {
            primary: 'primary',
            job: 'job title',
            jobPlc: 'please enter job title',
            jobWarn: 'job title cannot be empty',
            jobAdd: 'add position',
            remove: 'remove position'
        },
        button: { save: 'Save' }
    },
    Employee: {
        header: { title: 'Add member', editTitle: 'Edit member' },
        list: {
            account: 'Account',
            accountPlc: 'Please enter the account',
            accountWarn: 'Input cannot be empty',
            name: 'Name',
            namePlc: 'Please enter the name',
            nameWarn: 'Input cannot be empty',
            position: 'Position',
            positionPlc: 'Please add a position',
            positionWarn: 'Position information cannot be empty',
            primaryWarn: 'Choose one position as the primary one',
            order: 'Sort number',
            orderPlc: 'Please fill in a positive integer greater than 0',
            orderWarn: 'Please fill in a positive integer greater than 0',
            mobile: 'Mobile',
            mobilePlc: 'Please enter the mobile number',
            mobileWarn: 'Incorrect format of mobile number',
            email: 'Email',
            emailPlc: 'Please enter the email address',
            emailWarn: 'Incorrect email format'
        },
        button: { add: 'Add', save: 'Save' }
    },
    Org: {
        header: { title: 'Add Department' },
        list: {
            parent: 'Superior Organization',
            orgName: 'Organization name',
            orgPlc: 'Please enter the organization name',
            orgWarn: `Input should be ${departmentName.least}-${departmentName.most} characters`,
            order: 'Sort number',
            orderPlc: 'Please enter the sort number',
            orderWarn: 'Please fill in a positive integer greater than 0',
            category: 'Category',
            company: 'Company',
            department: 'Department',
            org: 'Department'
        },
        button: { add: 'Add', save: 'Save' }
    },
    message: { success: 'Successful operation', error: 'Error, please try again!' }
};
