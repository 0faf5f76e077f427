/**
 * Holds the traditional Chinese phrases under the keys shared with the other two trees. One phrase
 * can serve several places: invite.placeholder.code labels the field for the code, names the
 * button around the picture and is the picture's alternative text, so its wording has to suit all
 * three. The success text of an application sits under invite.error, beside the failures shown in
 * the same kind of alert.
 */
export const traditional = {
    joinOrg: {
        header: { title: '申請加入組織' },
        button: { apply: '申請' },
        message: { im: '我是' },
        dialog: { title: '填寫真實姓名，以便快速通過驗證', name: '真實姓名', sent: '提交請求' },
        error: {
            alreadyBelong: '您已屬於該組織，無需申請',
            exceed40: '姓名長度不能超過40個字符（20個中文）',
            notExist: '組織不存在或者已被解散',
            failed: '申請失敗，請重試！',
            invalid: '頁面已過期！',
            checkNetwork: '請檢查網路！'
        },
        success: { needApproved: '等待管理員審批通過', notNeedApproved: '成功加入組織' }
    },
    invite: {
        header: { title: '申請加入組織' },
        content: { invite: '邀請您加入', download: '下载 <app_name> ', application: '应用' },
        placeholder: { phone: '請輸入手機號碼', name: '請填寫姓名', code: '獲取驗證碼' },
        button: { apply: '申請加入' },
        error: {
            invalid: '頁面已過期！',
            checkNetwork: '請檢查網路！',
            emptyPhone: '請輸入手機號碼！',
            notFormat: '請輸入正確的手機號碼！',
            emptyName: '請輸入姓名！',
            tooLonger: '姓名長度不能超過40個字符（20個中文）',
            emptyCode: '請輸入驗證碼！',
            success: '申請成功！',
            failed: '申請失敗，請重試！'
        }
    },
    download: {
        content: { loading: '努力加載中...' },
        error: { invalid: '頁面已過期！', checkNetwork: '請檢查網路！' }
    }
};
