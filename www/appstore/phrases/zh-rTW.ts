/**
 * Holds the store's texts in traditional Chinese, for the locale that the phrase book knows as
 * "zh-rTW". A user agent with that name selects them even on a phone that speaks zh-CN. The keys
 * must match those of the other two languages, but the wording is free to differ: `item.add` says
 * 新增 here and 安装 in the simplified texts. The date form has the same tokens as the simplified one,
 * so its months are numbers, too.
 */
export const traditional = {
    name: '應用程式市場',
    isvName: '行業解決方案',
    title: { purchase: '購買', authority: '設定應用許可權' },
    tag: { all: '全部應用' },
    item: {
        add: '新增',
        purchase: '購買',
        added: '已新增',
        installed: '人已安装',
        mandatory: '強制安裝',
        description: '應用描述',
        noDescription: '暫無描述',
        info: '資訊',
        category: '分類：',
        updatedDate: '更新日期：',
        version: '版本：'
    },
    message: {
        empty: '沒有應用',
        noData: '沒有數據了',
        placeholder: '請輸入關鍵字',
        error: '出錯了，請重試！',
        noOrg: '沒找到對應的組織信息',
        nobody: '儲存後將沒有人能看到此應用，確定儲存嗎？'
    },
    format: { date: 'YYYY年MM月DD日' },
    empty: {
        step1: { msg1: '沒有可新增的應用', msg2: '三步即可新增應用' },
        step2: {
            msg1: '建立或申請加入組織',
            msg2: '登入管理後台，建立或新增應用',
            msg3: '然後就可以新增應用了'
        }
    },
    purchase: {
        specification: '可選規格',
        free: '免費版',
        cycle: '使用週期',
        permanent: '永久',
        license: '授權協議',
        agree: '同意',
        agreement: '服務商應用軟體授權及服務協議',
        needPay: '需支付',
        validityPeriod: '有效期',
        permanentValidity: '永久有效',
        purchase: '購買'
    },
    authority: {
        visibleRange: '應用可見範圍',
        visibleForAll: '全部可見',
        visibleForSomeone: '部分可見',
        visibleTips: '請選擇可見範圍，可選擇部門或人員',
        visibleInAppTab: '在【應用】中顯示',
        category: '應用分類',
        top: '應用置頂',
        submit: '提交',
        message: {
            success: '儲存成功',
            errorForRange: '應用可見範圍修改失敗',
            errorForCategory: '分類修改失敗',
            errorForShorcut: '應用顯示選項修改失敗',
            errorForTop: '應用置頂選項修改失敗'
        }
    }
};
