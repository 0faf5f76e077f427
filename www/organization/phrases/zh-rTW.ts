/*
 * Holds the traditional Chinese texts of the organization screens in a tree that is looked up by
 * path, like the other languages. It has its own vocabulary and is no character-by-character
 * conversion of the simplified texts: '登录' becomes '登入', '皮肤' becomes '佈景' and '字符' becomes '字元'.
 * A reworded simplified text therefore needs its own wording here. Limits are filled in once, as
 * the module loads.
 */
import { LIMITS } from '../limits';

/**
 * The limit belongs to the field, not to the language of the reader: also in this file the main
 * name is described by cn, and tw is used for the traditional name alone. Both are 50 at present,
 * so mixing them up would show nowhere until one of them changes. twNameTooLonger, for example,
 * reads '長度不能超過50個字元(25個中文)'.
 */
const { departmentName, orgName } = LIMITS;

/**
 * A screen asks for the same path in whichever language is shown, so a key that is renamed or
 * moved here must change in the other language trees and in the code that asks for it. The marks
 * in inviteContent follow the order of the simplified text, with <org_name> last, and have to keep
 * their exact spelling to be found.
 */
export const traditional = {
    Management: {
        header: { title: '組織管理' },
        list: {
            contacts: '企業通訊錄',
            approval: '加入申請審批',
            share: '分享邀請',
            qrcode: '邀請同事加入',
            settings: '成員加入設定',
            administrators: '管理員設定',
            login: '登入管理後台'
        },
        message: {
            member: '成員',
            moreFunctions: '更多功能請登入管理後台',
            getLinkFailed: '取得分享連結失敗！',
            inviteContent: '<name>在<app_name>上邀請你加入組織-<org_name>'
        },
        actionSheet: { photos: '從手機相簿選擇', camera: '拍照' }
    },
    Setting: {
        header: { title: '成員加入設定' },
        list: { logo: '組織 LOGO', name: '組織名稱' },
        tips: '設定使用者申請加入組織時，是否需要組織管理員審批',
        action: { direct: '申請後直接加入組織', approve: '申請後需經組織管理員審批才能加入' },
        message: {
            updateSuccess: 'LOGO 更新成功',
            updateFailed: '更新失敗',
            uploadFailed: '上傳失敗'
        }
    },
    Skin: {
        header: { title: '佈景設定', submit: '提交' },
        colors: {
            skyblue: '天空清澈藍',
            businessblue: '商務藍',
            shakin: '耀沙金',
            chinared: '中國紅',
            glacierblue: '冰川藍',
            blackjadegreen: '墨玉綠',
            bluestars: '繁星藍',
            vibrantorange: '躍動珠光橙'
        },
        message: { settingSuccess: '佈景設定成功', settingFailed: '設定失敗，請重試！' }
    },
    OrgName: {
        header: { title: '組織名稱', done: '完成' },
        placeholder: {
            name: `組織名稱，${orgName.cn}個字元，必填`,
            enName: `英文名稱，${orgName.en}個字元`,
            twName: `繁體名稱，${orgName.tw}個字元(${orgName.tw / 2}個中文)`
        },
        name: '組織名稱（簡體中文）',
        enName: '組織名稱（英文）',
        twName: '組織名稱（繁體中文）',
        message: {
            nameCantEmpty: '請輸入組織名稱！',
            tooLonger: `組織名稱長度不能超過${orgName.cn}個字元(${orgName.cn / 2}個中文)`,
            modifySuccess: '組織名稱修改成功',
            enNameTooLonger: `長度不能超過${orgName.en}個字元`,
            twNameTooLonger: `長度不能超過${orgName.tw}個字元(${orgName.tw / 2}個中文)`
        }
    },
    Computer: {
        header: { title: '登入管理後台' },
        content: {
            link: '在電腦上登入管理後台'
        },
        button: { scan: '掃描二維碼登入後台' }
    },
    Qrcode: {
        header: { title: '邀請同事加入' },
        content: {
            desc1: '掃一掃二維碼',
            title: '立即推薦給同事，開啟數位化辦公新體驗',
            other: '其他邀請方式'
        },
        button: { change: '切換' },
        items: {
            send: '發送給',
            wechat: '微信',
            circle: '朋友圈',
            QQ: 'QQ',
            space: 'QQ空間',
            browser: '瀏覽打開',
            copy: '複製連結'
        },
        message: { copySuccessfully: '複製成功！' }
    },
    Approval: {
        header: { title: '新的加入申請', select: '全選', unselect: '取消全選' },
        button: { more: '更多', pass: '通過', refuse: '拒絕' },
        message: {
            through: '是否通過？',
            denied: '是否拒絕？',
            noRecord: '沒有需要審批的記錄',
            error: '出錯了，請重試！',
            processed: '該申請已被處理'
        },
        content: {
            joined: '已加入',
            denied: '已拒絕',
            application: '申請加入',
            ignore: '已忽略',
            noInfo: '暫無審批資訊'
        }
    },
    Administrator: {
        header: { title: '管理員設定', add: '新增' },
        button: { cancel: '移除' },
        message: { error: '出錯了，請重試！', removed: '移除成功' }
    },
    Contacts: {
        header: { title: '企業通訊錄' },
        button: {
            addEmployee: '新增成員',
            addOrganization: '新增部門',
            search: '搜尋',
            cancel: '取消',
            more: '更多'
        },
        content: { noInfo: '暫無資料' }
    },
    Position: {
        header: { title: '新增職位' },
        list: {
            primary: '主要職位',
            job: '職務',
            jobPlc: '請輸入職務',
            jobWarn: '職務不能為空',
            jobAdd: '新增職位',
            remove: '刪除職位'
        },
        button: { save: '儲存' }
    },
    Employee: {
        header: { title: '新增成員', editTitle: '編輯成員' },
        list: {
            account: '帳號',
            accountPlc: '請輸入帳號',
            accountWarn: '輸入不能為空',
            name: '姓名',
            namePlc: '請輸入姓名',
            nameWarn: '輸入不能為空',
            position: '職位',
            positionPlc: '請新增職位',
            positionWarn: '職位資訊不能為空',
            primaryWarn: '請選擇一個主要職位',
            order: '排序號',
            orderPlc: '請填寫大於0的正整數',
            orderWarn: '請填寫大於0的正整數',
            mobile: '手機號碼',
            mobilePlc: '請輸入手機號碼',
            mobileWarn: '手機號碼格式不正確',
            email: '電子郵件',
            emailPlc: '請輸入電子郵件',
            emailWarn: '電子郵件格式不正確'
        },
        button: { add: '新增', save: '儲存' }
    },
    Org: {
        header: { title: '新增部門' },
        list: {
            parent: '上級組織',
            orgName: '組織名稱',
            orgPlc: '請輸入組織名稱',
            orgWarn: `請輸入${departmentName.least}-${departmentName.most}個字元`,
            order: '排序號',
            orderPlc: '請輸入排序號',
            orderWarn: '請填寫大於0的正整數',
            category: '類別',
            company: '公司',
            org: '部門'
        },
        button: { add: '新增', save: '儲存' }
    },
    message: { success: '操作成功', error: '出錯了，請重試！' }
};
