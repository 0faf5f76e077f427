/**
 * Holds the Traditional Chinese texts of the registration screens, grouped first by screen and
 * then by role, such as title, button or error. The screens ask for a text by its dotted path, so
 * `t('createOrg.message.noLogo')` leads to the sentence about a lacking logo. Some paths are put
 * together at run time, as in `accountMsg.error.${complaint}` and `joinOrg.${phrase}`, so a key
 * that no search finds may still be in use, and renaming it breaks the lookup. Limits named in the
 * texts are words only: the checks stand in the screens and rules, and a changed limit has to be
 * changed here too.
 */
export const traditional = {
    register: {
        title: { signUp: '註冊', findPassword: '驗證碼登錄' },
        placeholder: { phone: '請輸入手機號碼', code: '請輸入驗證碼' },
        button: { obtainCode: '獲取驗證碼', signUp: '註冊', ok: '登錄', reacquire: '重新獲取' },
        content: {
            actionInfo: '點擊註冊',
            license: '即表示你同意',
            terms: '《服務協議》',
            and: '和',
            privacy: '《隱私政策》'
        },
        error: {
            getSmsFailed: '獲取驗證碼失敗，請重試！',
            verificationFailed: '驗證失敗，請重試！',
            notSupportedNumber: '不支持的手機號碼，請重新輸入！',
            userNotExist: '用戶不存在，請聯繫管理員！'
        }
    },
    resetPassword: {
        title: '設定密碼',
        button: { skip: '跳過', intoApp: '進入應用程式' },
        content: {
            skipIntoApp: '如果你忘記了密碼，可以在這一步設定新密碼，點擊跳過直接進入應用程式',
            phone: '手機號碼：',
            noFound: '找不到電話號碼',
            passwordRule: '密碼包含大小寫字母和阿拉伯數字，長度不少於6位'
        },
        placeholder: { input: '輸入密碼', inputAgain: '再次輸入密碼' },
        message: { noEqual: '兩次輸入的密碼不一致', noMatch: '密碼包含大小寫字母和阿拉伯數字' },
        error: { invalid: '頁面已失效，請重新操作！', failed: '設定失敗，請重試！' }
    },
    accountMsg: {
        title: '設定賬號資料',
        placeholder: {
            name: '姓名',
            passwordRule: '含大小寫字母和阿拉伯數字，長度不少於6位',
            inputAgain: '再次輸入密碼'
        },
        button: { display: '顯示密碼', intoApp: '進入應用程式' },
        error: {
            noEqual: '兩次輸入的密碼不一致',
            noMatch: '密碼需要包含大小寫字母和阿拉伯數字',
            invalid: '頁面已失效，請重新操作！!',
            exceed20: '密碼長度不能超過20個字符',
            notMeetRules: '密碼不符合規則，請重新輸入',
            notLegal: '密碼格式不符合規則',
            exceed40: '姓名長度不能超過40個字符（20個中文）',
            failed: '註冊失敗，請重試！'
        }
    },
    welcome: {
        header: { title: '歡迎使用', rightBtn: '跳過' },
        content: {
            welcome: '歡迎使用',
            joined: '系統監測到您已經加入組織。',
            other: '加入其它組織',
            create: '創建新組織',
            together: '來創建組織讓我們一起玩轉吧！',
            try: '或者試試加入組織',
            apply: '申請加入組織',
            into: '進入<app_name>暢聊'
        },
        error: { failed: '獲取信息失敗！' }
    },
    ApplicationSearch: {
        header: { title: '申請加入組織' },
        placeholder: { search: '組織名稱/創建者手機號' },
        content: {
            noContent: '没有任何内容',
            searching: '正在搜尋…',
            joined: '已加入',
            apply: '申請中',
            accurate: '請用更精確的關鍵字查找'
        },
        error: { failed: '獲取信息失敗！', searchFailed: '搜索失敗，請重試！' }
    },
    joinOrg: {
        header: { title: '申請加入組織' },
        button: { apply: '申請' },
        message: { im: '我是' },
        dialog: { title: '填寫真實姓名，以便快速通過驗證', name: '真實姓名', sent: '提交請求' },
        error: {
            alreadyBelong: '你已屬於該組織，無需申請',
            exceed40: '姓名長度不能超過40個字符（20個中文）',
            notExist: '組織不存在或者已被解散',
            failed: '申請失敗，請重試！',
            getInfoFailed: '获取信息失败，请重试！'
        },
        success: { needApproved: '等待管理員審批通過', notNeedApproved: '成功加入組織' }
    },
    createOrg: {
        header: { title: '創建新組織', done: '完成' },
        placeholder: {
            addLogo: '點擊新增LOGO',
            name: '點擊輸入組織名稱',
            enName: '組織英文名稱，100個字符',
            rTWName: '組織繁體中文名稱，50個字符（25個中文）'
        },
        actionSheet: { photos: '從手機相簿選擇', camera: '拍攝' },
        message: {
            noLogo: '請上傳組織LOGO！',
            uploadFailed: '組織LOGO未上傳成功',
            tooLonger: '組織名稱長度不能超過50個字符（25個漢字）',
            failed: '上傳失敗',
            enNameTooLonger: '組織英文名稱長度不能超過100個字符',
            rTWNametooLonger: '組織繁體名稱長度不能超過50個字符（25個中文）',
            loading: '數據初始化中...'
        },
        error: {
            alreadyExists: '該組織已被創建，你可以申請加入也可以創建其它組織！',
            createFailed: '創建組織失敗，請重試！',
            nameisEmpty: '請輸入組織名稱'
        }
    },
    terms: { title: '服務協議' },
    privacy: { title: '隱私政策' }
};
