export const simplified = {
    register: {
        title: { signUp: '注册', findPassword: '验证码登录' },
        placeholder: { phone: '请输入手机号码', code: '请输入验证码' },
        button: { obtainCode: '获取验证码', signUp: '注册', ok: '登录', reacquire: '重新获取 ' },
        content: {
            actionInfo: '点击注册',
            license: '即表示您同意',
            terms: '《服务协议》',
            and: '和',
            privacy: '《隐私政策》'
        },
        error: {
            getSmsFailed: '获取验证码失败，请重试！',
            verificationFailed: '验证失败，请重试！',
            notSupportedNumber: '不支持的手机号码，请重新输入！',
            userNotExist: '用户不存在，请联系管理员！'
        }
    },
    resetPassword: {
        title: '设置密码',
        button: { skip: '跳过', intoApp: '进入应用' },
        content: {
            skipIntoApp: '如果你忘记了密码，可以在这一步设置新密码，点击跳过直接进入应用',
            phone: '手机号码：',
            noFound: '找不到电话号码',
            passwordRule: '密码需要包含大小写字母数字，长度不低于6位'
        },
        placeholder: { input: '输入密码', inputAgain: '再次输入密码' },
        message: { noEqual: '密码不一致', noMatch: '密码需要包含大写字母、小写字母、数字' },
        error: { invalid: '页面已失效，请重新操作!', failed: '设置失败，请重试！' }
    },
    accountMsg: {
        title: '设置账号信息',
        placeholder: { name: '姓名', passwordRule: '含大小写字母数字,长度不低于6位', inputAgain: '再次输入密码' },
        button: { display: '显示密码', intoApp: '进入应用' },
        error: {
            noEqual: '密码不一致',
            noMatch: '密码需要包含大写字母、小写字母、数字',
            invalid: '页面已失效，请重新操作!',
            exceed20: '密码长度不能超过20个字符',
            notMeetRules: '密码不符合规则，请重新输入',
            notLegal: '密码格式不合法',
            exceed40: '姓名长度不能超过40个字符（20个中文）',
            failed: '注册失败，请重试！'
        }
    },
    welcome: {
        header: { title: '欢迎使用', rightBtn: '跳过' },
        content: {
            welcome: '欢迎使用',
            joined: '系统检测到您已经加入组织。',
            other: '加入其它组织',
            create: '创建新组织',
            together: '来创建组织让我们一起玩转吧！',
            try: '或者试试加入组织',
            apply: '申请加入组织',
            into: '进入<app_name>畅聊'
        },
        error: { failed: '获取信息失败！' }
    },
    ApplicationSearch: {
        header: { title: '申请加入组织' },
        placeholder: { search: '组织名称/创建者手机号' },
        content: {
            noContent: '没有任何内容',
            searching: '正在搜索…',
            joined: '已加入',
            apply: '申请中',
            accurate: '请用更精确的关键字查找'
        },
        error: { failed: '获取信息失败！', searchFailed: '搜索失败，请重试！' }
    },
    joinOrg: {
        header: { title: '申请加入组织' },
        button: { apply: '申请' },
        message: { im: '我是' },
        dialog: { title: '填写真实姓名，以便快速通过验证', name: '真实姓名：', sent: '提交申请' },
        error: {
            alreadyBelong: '你已属于该组织，无需申请',
            exceed40: '姓名长度不能超过40个字符（20个中文）',
            notExist: '组织不存在或者已被解散',
            failed: '申请失败，请重试！',
            getInfoFailed: '获取信息失败，请重试！'
        },
        success: { needApproved: '等待管理员审批通过', notNeedApproved: '成功加入组织' }
    },
    createOrg: {
        header: { title: '创建新组织', done: '完成' },
        placeholder: {
            addLogo: '点击添加LOGO',
            name: '组织名称，50个字符，必填',
            enName: '组织英文名称，100个字符',
            rTWName: '组织繁体中文名称，50个字符'
        },
        actionSheet: { photos: '从相册选择', camera: '打开相机' },
        message: {
            noLogo: '请上传组织LOGO！',
            uploadFailed: '组织LOGO未上传成功！',
            tooLonger: '组织名称长度不能超过50个字符（25个中文）',
            failed: '上传失败',
            enNameTooLonger: '组织英文名称长度不能超过100个字符',
            rTWNametooLonger: '组织繁体名称长度不能超过50个字符（25个中文）',
            loading: '数据初始化中...'
        },
        error: {
            alreadyExists: '该组织已被创建，你可以申请加入也可以创建其它组织！',
            createFailed: '创建组织失败，请重试！',
            nameisEmpty: '请输入组织名称'
        }
    },
    terms: { title: '服务协议' },
    privacy: { title: '隐私政策' }
};
