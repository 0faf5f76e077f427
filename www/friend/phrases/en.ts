export const en = {
    Approval: {
        header: { apply: 'Friend requests', new: 'New Friends', add: 'Add' },
        button: { agree: 'Agree', agreed: 'Agreed', delete: 'Delete' },
        content: { noApproval: 'No friend requests' },
        error: { failed: 'Get list failed!' }
    },
    Send: {
        header: { title: 'Friends\u00a0Verification', send: 'Send' },
        button: { ok: 'Ok' },
        content: { title: 'You need to send an application, awaiting verification.' },
        placeholder: { im: "I'm " },
        message: { sended: 'Invitation has been sent, please wait.' },
        error: { needVerifyInfo: 'Enter verification info!', sentFailed: 'Sent failed' }
    },
    AddContacts: {
        header: { title: 'Add Contacts' },
        placeholder: { search: 'Enter Name/Mobile No.' },
        content: { title: 'Phone\u00a0Contacts', results: 'Results' },
        button: { search: 'Search', add: 'Add', added: 'Added' },
        message: { searching: 'Searching', nothing: 'Did not search for anything' },
        error: {
            getListFailed: 'Get friends list failed',
            searchFailed: 'Search failed, please try again!',
            failed: 'Get info failed!'
        }
    },
    Contacts: {
        header: { title: 'Contacts' },
        content: { nickname: 'Nickname: ', friend: 'F', f: 'F', loading: 'Getting contacts...' },
        message: {
            android:
                'Please open Settings>Application manager><app_name>>Contacts>set to allow，To normal use the functions.',
            iOS: 'Please open Settings>Privacy>Contacts, allow <app_name> to access contacts.',
            cantAccess: 'Can not access contacts',
            noResults: 'No results found for <query>',
            ok: 'OK'
        },
        placeholder: { search: 'Search: Phone Contacts' },
        button: { cancel: 'Cancel' }
    }
};
