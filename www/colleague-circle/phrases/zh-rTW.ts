/*
 * Holds the traditional Chinese wording, registered under 'zh-rTW' beside the other two tables, so
 * a phone gets either this or the simplified one and the two are never mixed within a session.
 * Which one applies is settled once, when `t` is created, and not at each call. The table is plain
 * data without functions: phrases with a variable part carry either a mark, as in `imgsSize`, or
 * just the fixed words, as in `newMessage`. The type import from the English table disappears when
 * compiled and leaves no dependency at run time.
 */
import type { en } from './en';

/**
 * Not a character by character conversion of the simplified table, so generating it from there
 * would lose wording. The `message` screen speaks of comments (評論) where simplified says messages
 * (消息), and `album.rightBtn` uses the same word; a change to one of these should look at the
 * others. `changeCover` and `images.title.bgImage` name an album cover here, a background picture
 * there, and `images.confirm.message` follows suit. `detail.title` is longer as well. What must
 * agree with the other tables is the set of keys, which the type enforces, and the `<size>` mark,
 * which it does not: 共<size>張 passes as any string would.
 */
export const traditional: typeof en = {
    album: {
        title: '我的相冊',
        rightBtn: '評論',
        message: {
            getUserInfoFailed: '獲取用戶資訊失敗',
            switchFailed: '切換失敗，請重試',
            loadingFailed: '載入失敗，請重試',
            noTopics: '暫無話題'
        },
        majia: {
            title: '還沒有馬甲，創建一個？',
            createBtn: '創建',
            cancelBtn: '取消',
            backBtn: '返\u00a0\u00a0\u00a0\u00a0\u00a0回',
            settingBtn: '設置馬甲'
        },
        list: { today: '今天', imgsSize: '共<size>張' }
    },
    component: {
        preview: '图片预览',
        comment: {
            send: '發送'
        },
        loadmore: { loading: '載入中,請稍後...', noData: '沒有更多內容了' },
        photoViewer: {
            errorMsg: '圖片加載失敗',
            title: '保存到手機',
            saveFailed: '保存失敗',
            saveSuccess: '保存成功'
        }
    },
    detail: {
        title: '話題詳情',
        message: { getDetailFailed: '獲取話題詳情失敗，請重試！' }
    },
    format: {
        publishDate: { days: '天前', hours: '小時前', mins: '分鐘前', now: '剛剛' },
        detail: { yesterday: '昨天', twoDaysAgo: '前天', format: 'MM月DD日 HH:mm' }
    },
    home: {
        title: '我的圈子',
        button: {
            hot: '熱門話題',
            like: '點贊',
            unLike: '取消點贊',
            delete: '刪除',
            comment: '評論',
            ok: '確定'
        },
        placeholder: { comment: '寫評論', reply: '回覆' },
        content: {
            reply: '回覆',
            at: '提到了',
            atMe: '提到了您',
            all: '全文',
            packUp: '收起',
            newMessage: '條新消息'
        },
        actionSheet: {
            camera: '拍照',
            photos: '從手機相冊選擇',
            links: '鏈接',
            deleteComment: '刪除評論',
            changeCover: '更換相冊封面',
            text: '文字'
        },
        deleteTopic: { message: '確定刪除該話題嗎？', delete: '刪除', cancel: '取消' },
        message: {
            commentFailed: '評論失敗，請重試！',
            linkInvalid: '該鏈接無效！',
            deleteFailed: '刪除失敗了',
            deleteSuccess: '刪除成功！',
            userNotExist: '該用戶不存在！',
            getConfigFailed: '獲取配置資訊失敗，請重試！',
            getUserInfoFailed: '獲取用戶資訊失敗，請重試！',
            requestFailed: '請求失敗',
            noTopics: '暫無話題',
            cancelLikeFailed: '取消點贊失敗，請重試！',
            likeFailed: '點贊失敗，請重試！',
            notExist: '該話題已被刪除！',
            commentNotExist: '該評論已被刪除！',
            commentCantEmpty: '評論不允許為空！'
        }
    },
    hot: {
        title: '熱門話題',
        content: { noTopics: '暫無熱門話題' },
        message: {
            getTopicsFailed: '獲取熱門話題失敗，請重試'
        }
    },
    images: {
        title: { bgImage: '更換相冊封面', picture: '推薦' },
        items: { camera: '拍照', photos: '從手機相冊選擇', picture: '推薦' },
        message: {
            uploadFailed: '上傳失敗，請重試',
            loading: '上傳中...',
            modifySuccess: '修改成功',
            modifyFailed: '修改失敗，請重試！'
        },
        confirm: { message: '選擇這張圖片作為相冊封面？', cancel: '取消', ok: '確定' }
    },
    message: {
        title: '評論',
        button: { clear: '清空', cancel: '取消', ok: '確定' },
        content: { noData: '暫無評論', more: '查看更早的評論', mentionedMe: '提到了我' },
        message: {
            title: '清空所有評論？',
            clearFailed: '清空失敗，請重試',
            loadingFailed: '載入失敗，請重試'
        }
    },
    publish: {
        button: { send: '發送', no: '否', yes: '是', cancel: '取消', ok: '確定' },
        placeholder: { saySomething: '說點什麼吧', enterLink: '請輸入鏈接' },
        items: { majia: '馬甲', use: '使用', close: '關閉', mention: '提醒誰看' },
        message: {
            createShadowId: '還沒有馬甲，創建一個？',
            selectPeople: '最多選擇10人，已自動調整',
            enterLink: '請輸入鏈接',
            sending: '發送中...',
            intoMoment: '是否進入我的圈子？',
            sendFailed: '發送失敗，請重試',
            uploadFailed: '上傳失敗'
        }
    },
    setting: {
        title: '設置馬甲',
        items: {
            avatar: '頭像 ',
            majia: { title: '馬甲', placeholder: '只能設置一次' },
            signature: { title: '簽名', placeholder: '請輸入簽名' }
        },
        button: { save: '保存' },
        message: {
            noAvatar: '請上傳頭像',
            alreadyExists: '馬甲名稱已存在！',
            cantEmpty: '馬甲名稱不能為空',
            majiaTooLonger: '馬甲名稱不能超過10個漢字',
            signatureTooLonger: '簽名不能超過25個漢字',
            saveFailed: '保存失敗，請重試！',
            createFailed: '創建馬甲失敗，請重試！',
            switchConfirm: '是否切換到馬甲？',
            cancel: '暫不',
            yes: '好的',
            ok: '確定',
            giveUpModify: '確定放棄修改嗎？',
            cantBeModified: '馬甲名稱不能修改'
        }
    }
};
