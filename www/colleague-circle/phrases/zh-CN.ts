/*
 * Holds the simplified Chinese wording of the app, which `t` draws on when the language read from
 * the user agent is 'zh-CN'. The nesting is the address of a phrase: `t('album.majia.backBtn')`
 * walks through `album` and `majia` to the label of the button that closes the account sheet.
 * Groups follow the screens, with `component` and `format` for wording that is not tied to one of
 * them. English is imported as a type only, so it sets the shape of this table without being
 * loaded by it.
 */
import type { en } from './en';

export const simplified: typeof en = {
    album: {
        title: '我的相册',
        rightBtn: '消息',
        message: {
            getUserInfoFailed: '获取用户信息失败',
            switchFailed: '切换失败，请重试',
            loadingFailed: '加载失败，请重试',
            noTopics: '暂无话题'
        },
        majia: {
            title: '还没有马甲，创建一个？',
            createBtn: '创建',
            cancelBtn: '取消',
            backBtn: '返\u00a0\u00a0\u00a0\u00a0\u00a0回',
            settingBtn: '设置马甲'
        },
        list: { today: '今天', imgsSize: '共<size>张' }
    },
    component: {
        preview: '图片预览',
        comment: {
            send: '发送'
        },
        loadmore: { loading: '载入中,请稍后...', noData: '没有更多内容了' },
        photoViewer: {
            errorMsg: '图片加载失败',
            title: '保存到手机',
            saveFailed: '保存失败',
            saveSuccess: '保存成功'
        }
    },
    detail: {
        title: '详情',
        message: { getDetailFailed: '获取话题详情失败，请重试！' }
    },
    format: {
        publishDate: { days: '天前', hours: '小时前', mins: '分钟前', now: '刚刚' },
        detail: { yesterday: '昨天', twoDaysAgo: '前天', format: 'MM月DD日 HH:mm' }
    },
    home: {
        title: '我的圈子',
        button: {
            hot: '热门话题',
            like: '点赞',
            unLike: '取消点赞',
            delete: '删除',
            comment: '评论',
            ok: '确定'
        },
        placeholder: { comment: '写评论', reply: '回复' },
        content: {
            reply: '回复',
            at: '提到了',
            atMe: '提到了您',
            all: '全文',
            packUp: '收起',
            newMessage: '条新消息'
        },
        actionSheet: {
            camera: '拍照',
            photos: '从手机相册选择',
            links: '链接',
            deleteComment: '取消评论',
            changeCover: '更换背景图片',
            text: '文字'
        },
        deleteTopic: { message: '确定删除该话题吗？', delete: '删除', cancel: '取消' },
        message: {
            commentFailed: '评论失败，请重试！',
            linkInvalid: '该链接无效',
            deleteFailed: '删除失败了',
            deleteSuccess: '删除成功！',
            userNotExist: '该用户不存在！',
            getConfigFailed: '获取配置信息失败，请重试！',
            getUserInfoFailed: '获取用户信息失败，请重试！',
            requestFailed: '请求失败',
            noTopics: '暂无话题',
            cancelLikeFailed: '取消点赞失败，请重试！',
            likeFailed: '点赞失败，请重试！',
            notExist: '该话题已被删除！',
            commentNotExist: '该评论已被删除！',
            commentCantEmpty: '评论不允许为空！'
        }
    },
    hot: {
        title: '热门话题',
        content: { noTopics: '暂无热门话题' },
        message: {
            getTopicsFailed: '获取热门话题失败，请重试'
        }
    },
    images: {
        title: { bgImage: '更换背景图片', picture: '推荐图片' },
        items: { camera: '拍照', photos: '从手机相册选择', picture: '推荐图片' },
        message: {
            uploadFailed: '上传失败，请重试',
            loading: '上传中...',
            modifySuccess: '修改成功',
            modifyFailed: '修改失败，请重试！'
        },
        confirm: { message: '选择这张图片作为背景图片？', cancel: '取消', ok: '确定' }
    },
    message: {
        title: '消息',
        button: { clear: '清空', cancel: '取消', ok: '确定' },
        content: { noData: '暂无消息', more: '查看更早的消息', mentionedMe: '提到了我' },
        message: {
            title: '清空所有消息？',
            clearFailed: '清空失败，请重试',
            loadingFailed: '加载失败，请重试'
        }
    },
    publish: {
        button: { send: '发送', no: '否', yes: '是', cancel: '取消', ok: '确定' },
        placeholder: { saySomething: '说点什么吧', enterLink: '请输入链接' },
        items: { majia: '马甲', use: '使用', close: '关闭', mention: '提醒谁看' },
        message: {
            createShadowId: '还没有马甲，创建一个？',
            selectPeople: '最多选择10人，已自动调整',
            enterLink: '请输入链接',
            sending: '发送中...',
            intoMoment: '是否进入我的圈子？',
            sendFailed: '发送失败，请重试',
            uploadFailed: '上传失败'
        }
    },
    setting: {
        title: '设置马甲',
        items: {
            avatar: '头像',
            majia: { title: '马甲', placeholder: '只能设置一次' },
            signature: { title: '签名', placeholder: '请输入签名' }
        },
        button: { save: '保存' },
        message: {
            noAvatar: '请上传头像',
            alreadyExists: '马甲名称已存在！',
            cantEmpty: '马甲名称不能为空',
            majiaTooLonger: '马甲名称不能超过10个汉字',
            signatureTooLonger: '签名不能超过25个汉字',
            saveFailed: '保存失败，请重试！',
            createFailed: '创建马甲失败，请重试！',
            switchConfirm: '是否切换到马甲？',
            cancel: '暂不',
            yes: '好的',
            ok: '确定',
            giveUpModify: '确定放弃修改吗？',
            cantBeModified: '马甲名称不能修改'
        }
    }
};
