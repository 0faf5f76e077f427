/**
 * Holds the phrases in simplified Chinese, under the same screens, kinds and names as the English
 * table, so that one dotted path finds its words in either language. The names in angle brackets
 * stay untranslated: app_name and query as in English, and name in Send.message.sended, which the
 * English sentence does without. A caller therefore has to hand over name whatever the language
 * is.
 */
export const simplified = {
    Approval: {
        header: { apply: '好友申请', new: '新的朋友', add: '添加好友' },
        button: { agree: '同意', agreed: '已同意', delete: '删除' },
        content: { noApproval: '没有好友申请' },
        error: { failed: '获取列表失败' }
    },
    Send: {
        header: { title: '好友验证', send: '发送' },
        button: { ok: '好' },
        content: { title: '你需要发送验证申请，等待对方通过' },
        placeholder: { im: '我是 ' },
        message: { sended: '好友申请已经发送给<name>了，请等待TA的确认' },
        error: { needVerifyInfo: '请输入验证信息！', sentFailed: '发送失败' }
    },
    AddContacts: {
        header: { title: '添加好友' },
        placeholder: { search: '请输入姓名/手机等关键词' },
        content: { title: '手机通讯录', results: '搜索结果' },
        button: { search: '搜索', add: '添加', added: '已添加' },
        message: { searching: '搜索中…', nothing: '没有搜索到内容' },
        error: { getListFailed: '获取好友失败', searchFailed: '搜索失败，请重试！', failed: '获取信息失败！' }
    },
    Contacts: {
        header: { title: '通讯录' },
        content: { nickname: '昵称:', friend: '好友', f: '友', loading: '正在获取通讯录...' },
        message: {
            android: '在设置-应用-<app_name>-权限中开启通讯录权限，以正常使用通讯录联系人功能',
            iOS: '请在设置-隐私-通讯录选项中，允许<app_name>访问你的通讯录',
            cantAccess: '无法访问通讯录',
            noResults: '未搜到<query>相关结果',
            ok: '确定'
        },
        placeholder: { search: '搜索:手机通讯录' },
        button: { cancel: '取消' }
    }
};
