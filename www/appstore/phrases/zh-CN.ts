/**
 * Holds the store's texts in simplified Chinese, under the same nested keys as the English ones,
 * so that a dotted key such as `item.add` works in each language. They serve when the user agent
 * names zh-cn, or when it names no language and the phone speaks zh-CN. `format.date` uses "MM",
 * for which `dayText` puts in the number of the month and no English name: 5 March 2024 becomes
 * "2024年03月05日".
 */
export const simplified = {
    name: '应用市场',
    isvName: '行业解决方案',
    title: { purchase: '购买', authority: '设置应用权限' },
    tag: { all: '全部应用' },
    item: {
        add: '安装',
        purchase: '购买',
        added: '已安装',
        installed: '人已安装',
        mandatory: '强制安装',
        description: '应用描述',
        noDescription: '暂无描述',
        info: '信息',
        category: '分类：',
        updatedDate: '更新日期：',
        version: '版本：'
    },
    message: {
        empty: '没有应用',
        noData: '没有数据了',
        placeholder: '请输入关键字',
        error: '出错了，请重试！',
        noOrg: '没找到对应的组织信息',
        nobody: '保存后将没有人能看到此应用，确定保存吗？'
    },
    format: { date: 'YYYY年MM月DD日' },
    empty: {
        step1: { msg1: '没有可安装的应用', msg2: '三步即可添加应用' },
        step2: {
            msg1: '创建或申请加入组织',
            msg2: '登录管理后台，创建或添加应用',
            msg3: '然后就可以安装应用了'
        }
    },
    purchase: {
        specification: '可选规格',
        free: '免费版',
        cycle: '使用周期',
        permanent: '永久',
        license: '许可协议',
        agree: '同意',
        agreement: '服务商应用软件许可及服务协议',
        needPay: '需支付',
        validityPeriod: '有效期',
        permanentValidity: '永久有效',
        purchase: '购买'
    },
    authority: {
        visibleRange: '应用可见范围',
        visibleForAll: '全部可见',
        visibleForSomeone: '部分可见',
        visibleTips: '请选择可见范围，可选择部门或人员',
        visibleInAppTab: '在【应用】中显示',
        category: '应用分类',
        top: '应用置顶',
        submit: '提交',
        message: {
            success: '保存成功',
            errorForRange: '应用可见范围修改失败',
            errorForCategory: '分类修改失败',
            errorForShorcut: '应用显示选项修改失败',
            errorForTop: '应用置顶选项修改失败'
        }
    }
};
