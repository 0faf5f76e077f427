/**
 * Holds the English phrases of the share screens as a tree that t reads by dotted path, such as
 * 'invite.error.emptyPhone'. Some paths are put together at run time: OrgInvite appends what
 * complaintAbout returns to 'invite.error.', and InHostJoin puts 'joinOrg.' before what JoinPage
 * asks for. A search for the full path therefore misses such uses, and a renamed key has to change
 * there as well as in both Chinese trees, which have the same keys. OrgInvite passes app_name for
 * the <app_name> mark, so a translation has to keep that mark.
 */
export const en = {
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
            invalid: 'The page is invalid!',
            checkNetwork: 'Please check your network!'
        },
        success: { needApproved: 'Waiting for approval', notNeedApproved: 'Joined successfully' }
    },
    invite: {
        header: { title: 'Apply to join Org' },
        content: { invite: 'Invite you to join', download: 'Download <app_name>', application: 'application' },
        placeholder: { phone: 'Enter phone number', name: 'Enter Name', code: 'Obtain code' },
        button: { apply: 'Apply' },
        error: {
            invalid: 'The page is invalid!',
            checkNetwork: 'Please check your network!',
            emptyPhone: 'Enter phone number!',
            notFormat: 'The phone number is in a wrong format!',
            emptyName: 'Enter Name!',
            tooLonger: 'Name can not be longer than 40 characters!',
            emptyCode: 'Enter SMS code!',
            success: 'Application successfully',
            failed: 'Application failed, please try again!'
        }
    },
    download: {
        content: { loading: 'Loading...' },
        error: { invalid: 'The page is invalid!', checkNetwork: 'Please check your network!' }
    }
};
