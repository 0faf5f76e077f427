/**
 * Holds the phrases in traditional Chinese, with the keys and bracketed names of the simplified
 * table. The wording is its own and not a mere change of script: the search button, for one, says
 * 搜尋 where the simplified one says 搜索. So a changed phrase has to be worded anew here, while a new
 * key goes into the three tables alike.
 */
export const traditional = {
    Approval: {
        header: { apply: '好友申請', new: '新的朋友', add: '新增好友' },
        button: { agree: '同意', agreed: '已同意', delete: '删除' },
        content: { noApproval: '沒有好友申請' },
        error: { failed: '獲取列表失敗' }
    },
    Send: {
        header: { title: '好友驗證', send: '發送' },
        button: { ok: '好' },
        content: { title: '你需要傳送驗證請求，等候對方同意' },
        placeholder: { im: '我是 ' },
        message: { sended: '好友請求已經傳送給<name>了，請等待他的確認' },
        error: { needVerifyInfo: '請輸入驗證信息！', sentFailed: '發送失敗' }
    },
    AddContacts: {
        header: { title: '新增好友' },
        placeholder: { search: '請輸入姓名/手機號碼等關鍵字' },
        content: { title: '手機通訊錄', results: '搜尋結果' },
        button: { search: '搜尋', add: '新增', added: '已新增' },
        message: { searching: '搜尋中…', nothing: '没有搜尋到内容' },
        error: { getListFailed: '獲取好友失敗', searchFailed: '搜尋失敗，請重試！', failed: '獲取信息失敗！' }
    },
    Contacts: {
        header: { title: '通訊錄' },
        content: { nickname: '暱稱:', friend: '好友', f: '友', loading: '正在獲取通訊錄...' },
        message: {
            android: '在設定—應用程式管理員—<app_name>-授權管理中開啟通訊錄權限，以正常使用通訊錄聯絡人功能',
            iOS: '請在設定—私隱—通訊錄選項中，允許<app_name>訪問你的通訊錄',
            cantAccess: '無法訪問通訊錄',
            noResults: '未搜到<query>相關結果',
            ok: '確定'
        },
        placeholder: { search: '搜索:手機通訊錄' },
        button: { cancel: '取消' }
    }
};
