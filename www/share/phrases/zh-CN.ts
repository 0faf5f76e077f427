/**
 * Holds the simplified Chinese phrases under the same keys as the English tree, so that one path
 * works in each language. The download phrase has a space after <app_name>, which OrgInvite trims
 * once the name is filled in. The texts on name length tell the user that a Chinese character
 * counts as two, so 40 characters are 20 Chinese ones.
 */
export const simplified = {
    joinOrg: {
        header: { title: '申请加入组织' },
        button: { apply: '申请' },
        message: { im: '我是' },
        dialog: { title: '填写真实姓名，以便快速通过验证', name: '真实姓名：', sent: '提交申请' },
        error: {
            alreadyBelong: '您已属于该组织，无需申请',
            exceed40: '姓名长度不能超过40个字符（20个中文）',
            notExist: '组织不存在或者已被解散',
            failed: '申请失败，请重试！',
            invalid: '页面已过期！',
            checkNetwork: '请检查网络！'
        },
        success: { needApproved: '等待管理员审批通过', notNeedApproved: '成功加入组织' }
    },
    invite: {
        header: { title: '申请加入组织' },
        content: { invite: '邀请您加入', download: '下载 <app_name> ', application: '应用' },
        placeholder: { phone: '请输入手机号码', name: '请输入姓名', code: '验证码' },
        button: { apply: '申请加入' },
        error: {
            invalid: '页面已过期！',
            checkNetwork: '请检查网络！',
            emptyPhone: '请输入手机号码！',
            notFormat: '请输入正确的手机号码！',
            emptyName: '请输入姓名!',
            tooLonger: '姓名长度不能超过40个字符（20个中文）',
            emptyCode: '请输入验证码！',
            success: '申请成功！',
            failed: '申请失败，请重试！'
        }
    },
    download: {
        content: { loading: '努力加载中...' },
        error: { invalid: '页面已过期！', checkNetwork: '请检查网络！' }
    }
};
