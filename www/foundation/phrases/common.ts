/** The texts of the foundation's own dialogs and lists. The groups `dialog` and `xhr` belong to every phrase book. */
export const common = {
    'zh-CN': {
        dialog: {
            title: '提示',
            cancel: '取消',
            ok: '确定',
            codePlaceholder: '验证码',
            codeTitle: '请输入验证码',
            ContinueToSend: '继续发送'
        },
        xhr: { error: '网络不给力', notAllowed: '您没有权限执行此操作' },
        page: { back: '返回' },
        field: { clear: '清空' },
        list: {
            loading: '加载中...',
            more: '更多',
            empty: '暂无内容',
            failed: '数据加载失败',
            failedMore: '数据加载失败，点击重试',
            retry: '重试',
            pull: '下拉刷新',
            release: '释放更新'
        }
    },
    en: {
        dialog: {
            title: 'Tips',
            cancel: 'Cancel',
            ok: 'Ok',
            codePlaceholder: 'SMS code',
            codeTitle: 'Enter SMS code',
            ContinueToSend: 'Continue'
        },
        xhr: { error: 'Network is unstable', notAllowed: 'You have no permission to do this' },
        page: { back: 'Back' },
        field: { clear: 'Clear' },
        list: {
            loading: 'Loading...',
            more: 'More',
            empty: 'Nothing here yet',
            failed: 'Loading failed',
            failedMore: 'Loading failed. Try again',
            retry: 'Try again',
            pull: 'Pull down to refresh',
            release: 'Release to refresh'
        }
    },
    'zh-rTW': {
        dialog: {
            title: '提示',
            cancel: '取消',
            ok: '確認',
            codePlaceholder: '驗證碼',
            codeTitle: '請輸入驗證碼',
            ContinueToSend: '繼續發送'
        },
        xhr: { error: '網路不給力', notAllowed: '您沒有權限執行此操作' },
        page: { back: '返回' },
        field: { clear: '清空' },
        list: {
            loading: '載入中...',
            more: '更多',
            empty: '暫無內容',
            failed: '資料載入失敗',
            failedMore: '資料載入失敗，點擊重試',
            retry: '重試',
            pull: '下拉重新整理',
            release: '放開重新整理'
        }
    }
};
