/*
 * Holds the simplified Chinese texts of the organization screens, grouped by screen, with the
 * general success and error messages at the end. The paths have to match what the screens ask for,
 * such as 'Contacts.content.noInfo', whatever the wording behind them. Length hints are put
 * together from LIMITS when the module loads. No text is bound against wrapping here, and '组织
 * LOGO' contains a normal space.
 */
import { LIMITS } from '../limits';

/**
 * A Chinese character counts as two widths, so these texts name both measures: cn 50 turns
 * tooLonger into '组织名称长度不能超过50个字符(25个中文)'. The English name shows its limit of 100 without a
 * halved number. The department limits are printed as they are, giving '请输入2-100个字符'.
 */
const { departmentName, orgName } = LIMITS;

/**
 * Whoever fills in inviteContent has to go by the names of the marks, not by their order: here
 * <app_name> comes before <org_name>, while the English text has them the other way round. The
 * marks themselves must stay untranslated and spelled alike in each language, or they would be
 * left standing in the invitation. The same holds for keys, which are code and not text.
 */
export const simplified = {
    Management: {
        header: { title: '组织管理' },
        list: {
            contacts: '企业通讯录',
            approval: '加入申请审批',
            share: '分享邀请',
            qrcode: '邀请同事加入',
            settings: '成员加入设置',
            administrators: '管理员设置',
            login: '登录管理后台'
        },
        message: {
            member: '成员',
            moreFunctions: '更多功能请登录管理后台',
            getLinkFailed: '获取分享链接失败！',
            inviteContent: '<name>在<app_name>上邀请你加入组织-<org_name>'
        },
        actionSheet: { photos: '从手机相册选择', camera: '拍照' }
    },
    Setting: {
        header: { title: '成员加入设置' },
        list: { logo: '组织 LOGO', name: '组织名称' },
        tips: '设置用户申请加入组织时，是否需要组织管理员审批',
        action: { direct: '申请后直接加入组织', approve: '申请后需经组织管理员审批才能加入' },
        message: {
            updateSuccess: 'LOGO 更新成功',
            updateFailed: '更新失败',
            uploadFailed: '上传失败'
        }
    },
    Skin: {
        header: { title: '皮肤设置', submit: '提交' },
        colors: {
            skyblue: '天空清澈蓝',
            businessblue: '商务蓝',
            shakin: '耀沙金',
            chinared: '中国红',
            glacierblue: '冰川蓝',
            blackjadegreen: '墨玉绿',
            bluestars: '繁星蓝',
            vibrantorange: '活力珠光橙'
        },
        message: { settingSuccess: '皮肤设置成功', settingFailed: '设置失败，请重试！' }
    },
    OrgName: {
        header: { title: '组织名称', done: '完成' },
        placeholder: {
            name: `组织名称，${orgName.cn}个字符，必填`,
            enName: `英文名称，${orgName.en}个字符`,
            twName: `繁体名称，${orgName.tw}个字符(${orgName.tw / 2}个中文)`
        },
        name: '组织名称（简体中文）',
        enName: '组织名称（英文）',
        twName: '组织名称（繁体中文）',
        message: {
            nameCantEmpty: '请输入组织名称！',
            tooLonger: `组织名称长度不能超过${orgName.cn}个字符(${orgName.cn / 2}个中文)`,
            modifySuccess: '组织名称修改成功',
            enNameTooLonger: `长度不能超过${orgName.en}个字符`,
            twNameTooLonger: `长度不能超过${orgName.tw}个字符(${orgName.tw / 2}个中文)`
        }
    },
    Computer: {
        header: { title: '登录管理后台' },
        content: {
            link: '在电脑上登录管理后台'
        },
        button: { scan: '扫描二维码登录后台' }
    },
    Qrcode: {
        header: { title: '邀请同事加入' },
        content: {
            desc1: '扫一扫二维码',
            title: '立即推荐给同事，开启数字化办公新体验',
            other: '其他邀请方式'
        },
        button: { change: '切换' },
        items: {
            send: '发送给',
            wechat: '微信',
            circle: '朋友圈',
            QQ: 'QQ',
            space: 'QQ空间',
            browser: '浏览器打开',
            copy: '复制链接'
        },
        message: { copySuccessfully: '复制成功！' }
    },
    Approval: {
        header: { title: '新的加入申请', select: '全选', unselect: '取消全选' },
        button: { more: '更多', pass: '通过', refuse: '拒绝' },
        message: {
            through: '是否通过？',
            denied: '是否拒绝？',
            noRecord: '没有需要审批的记录',
            error: '出错了，请重试！',
            processed: '该申请已被处理'
        },
        content: {
            joined: '已加入',
            denied: '已拒绝',
            application: '申请加入',
            ignore: '已忽略',
            noInfo: '暂无审批信息'
        }
    },
    Administrator: {
        header: { title: '管理员设置', add: '添加' },
        button: { cancel: '移除' },
        message: { error: '出错了，请重试！', removed: '移除成功' }
    },
    Contacts: {
        header: { title: '企业通讯录' },
        button: {
            addEmployee: '添加成员',
            addOrganization: '添加部门',
            search: '搜索',
            cancel: '取消',
            more: '更多'
        },
        content: { noInfo: '暂无数据' }
    },
    Position: {
        header: { title: '添加职位' },
        list: {
            primary: '主要职位',
            job: '职务',
            jobPlc: '请输入职务',
            jobWarn: '职务不能为空',
            jobAdd: '添加职位',
            remove: '删除职位'
        },
        button: { save: '保存' }
    },
    Employee: {
        header: { title: '添加成员', editTitle: '编辑成员' },
        list: {
            account: '账号',
            accountPlc: '请输入账号',
            accountWarn: '输入不能为空',
            name: '姓名',
            namePlc: '请输入姓名',
            nameWarn: '输入不能为空',
            position: '职位',
            positionPlc: '请添加职位',
            positionWarn: '职位信息不能为空',
            primaryWarn: '请选择一个主要职位',
            order: '排序号',
            orderPlc: '请填写大于0的正整数',
            orderWarn: '请填写大于0的正整数',
            mobile: '手机号',
            mobilePlc: '请输入手机号',
            mobileWarn: '手机号格式不正确',
            email: '邮箱',
            emailPlc: '请输入邮箱',
            emailWarn: '邮箱格式不正确'
        },
        button: { add: '添加', save: '保存' }
    },
    Org: {
        header: { title: '添加部门' },
        list: {
            parent: '上级组织',
            orgName: '组织名称',
            orgPlc: '请输入组织名称',
            orgWarn: `请输入${departmentName.least}-${departmentName.most}个字符`,
            order: '排序号',
            orderPlc: '请输入排序号',
            orderWarn: '请填写大于0的正整数',
            category: '类别',
            company: '公司',
            org: '部门'
        },
        button: { add: '添加' }
    },
    message: { success: '操作成功', error: '出错了，请重试！' }
};
