/** By the screens that show them. Blanks that must not break a line are written as \u00a0. */
export const en = {
    album: {
        title: 'My Posts',
        rightBtn: 'Message',
        message: {
            getUserInfoFailed: 'Get user info failed',
            switchFailed: 'Switch failed, please try again',
            loadingFailed: 'Loading failed, Please try again',
            noTopics: 'No Data'
        },
        majia: {
            title: 'Create shadow ID',
            createBtn: 'Yes',
            cancelBtn: 'Cancel',
            backBtn: 'Back',
            settingBtn: 'Setting'
        },
        list: { today: 'Today', imgsSize: '<size> pictures' }
    },
    component: {
        preview: '图片预览',
        comment: {
            send: 'Send'
        },
        loadmore: { loading: 'Loading...', noData: 'No more data.' },
        photoViewer: {
            errorMsg: 'Image loading failed',
            title: 'Save to phone',
            saveFailed: 'Save failed',
            saveSuccess: 'Saved successfully'
        }
    },
    detail: {
        title: 'Details',
        message: {
            getDetailFailed: 'Get posts details failed, please try again!'
        }
    },
    format: {
        publishDate: { days: ' day(s) ago', hours: ' hours ago', mins: ' mins ago', now: 'just now' },
        detail: { yesterday: 'Yesterday ', twoDaysAgo: '2 days ago ', format: 'MM-DD HH:mm' }
    },
    home: {
        title: 'Moments',
        button: {
            hot: 'Hot',
            like: 'Like',
            unLike: 'Cancel',
            delete: 'Delete',
            comment: 'Comment',
            ok: 'Ok'
        },
        placeholder: { comment: 'Comment', reply: '@' },
        content: {
            reply: 'reply',
            at: 'Mention',
            atMe: 'You were mentioned',
            all: 'Full\u00a0text',
            packUp: 'Hide',
            newMessage: ' new message'
        },
        actionSheet: {
            camera: 'Camera',
            photos: 'Choose from Photos',
            links: 'Links',
            deleteComment: 'Delete',
            changeCover: 'Change Cover',
            text: 'Text'
        },
        deleteTopic: { message: 'Are you sure to delete the posts?', delete: 'Delete', cancel: 'Cancel' },
        message: {
            commentFailed: 'Comment failed，please try again!',
            linkInvalid: 'The link is invalid!',
            deleteFailed: 'Delete Failed',
            deleteSuccess: 'Deleted Successfully!',
            userNotExist: 'The user does not exist!',
            getConfigFailed: 'Get configuration failed, please try again!',
            getUserInfoFailed: 'Get user info failed, please try again!',
            requestFailed: 'Request failed',
            noTopics: 'No data',
            cancelLikeFailed: 'Cancel failed, please try again!',
            likeFailed: 'Like failed，please try again!',
            notExist: 'The posts does not exist!',
            commentNotExist: 'The comment does not exist!',
            commentCantEmpty: 'Comment can not be empty'
        }
    },
    hot: {
        title: 'Hot',
        content: { noTopics: 'No hot topics' },
        message: {
            getTopicsFailed: 'Get hot posts failed, please try again'
        }
    },
    images: {
        title: { bgImage: 'Change Cover', picture: 'Recommended' },
        items: { camera: 'Camera', photos: 'Choose from Photos', picture: 'Recommended' },
        message: {
            uploadFailed: 'Upload\u00a0failed, please try again',
            loading: 'Uploading...',
            modifySuccess: 'Edited Successfully',
            modifyFailed: 'Edit failed, please try again!'
        },
        confirm: { message: 'Choose this as a cover?', cancel: 'Cancel', ok: 'Ok' }
    },
    message: {
        title: 'Message',
        button: { clear: 'Clear', cancel: 'Cancel', ok: 'Ok' },
        content: { noData: 'No Data', more: 'More', mentionedMe: 'Mentioned me' },
        message: {
            title: 'Clear all messages',
            clearFailed: 'Clear failed, please try again',
            loadingFailed: 'Loading failed, Please try again'
        }
    },
    publish: {
        button: { send: 'Send', no: 'Cancel', yes: 'Yes', cancel: 'Cancel', ok: 'Ok' },
        placeholder: { saySomething: 'Write\u00a0something', enterLink: 'Please enter a link' },
        items: { majia: 'Shadow ID', use: 'Use', close: 'Close', mention: 'Mention' },
        message: {
            createShadowId: 'To create shadow ID?',
            selectPeople: 'Select up to 10 people，has been automatically adjusted',
            enterLink: 'Please enter a link',
            sending: 'Sending...',
            intoMoment: 'Into the moments?',
            sendFailed: 'Sent failed, please try again',
            uploadFailed: 'Failed'
        }
    },
    setting: {
        title: 'Setting',
        items: {
            avatar: 'Avatar',
            majia: { title: 'Shadow ID', placeholder: 'Only be set once' },
            signature: { title: 'What’s Up', placeholder: 'Write\u00a0something' }
        },
        button: { save: 'Save' },
        message: {
            noAvatar: 'Upload profile photo',
            alreadyExists: 'Shadow ID already exists!',
            cantEmpty: 'Shadow ID can\u00a0not\u00a0be\u00a0empty',
            majiaTooLonger: 'Shadow ID can not be longer than 20 characters',
            signatureTooLonger: 'Signature can not be longer than 50 characters',
            saveFailed: 'Save failed, please try again!',
            createFailed: 'Create shadow ID failed, please try again!',
            switchConfirm: 'Switch to shadow ID?',
            cancel: 'Cancel',
            yes: 'Yes',
            ok: 'Ok',
            giveUpModify: 'Are you sure to give up modifications?',
            cantBeModified: 'Shadow ID can not be modified'
        }
    }
};
