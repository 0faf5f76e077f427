/** What the operator wrote before anybody asked. */

interface Category {
    id: number;
    /**
     * icon puts the first character into the SVG without escaping it, so a name must not begin
     * with "&" or "<". Further on in the name they do no harm there.
     */
    name: string;
    /** Of the frequently asked questions, in the first level only. */
    icon_url: string;
    colour: string;
}

const COLOURS = ['#2468d6', '#1f8f55', '#d9822b', '#7c4dbd', '#0e7c86', '#c4314b', '#4a6fa5', '#8a6d3b', '#b83280'];

/**
 * The position makes the id, and the questions below refer to it: their category 6 is "同事圈". A
 * name put in between would move questions to other categories. There are ten names for nine
 * colours, so the tenth takes COLOURS[9 % 9], the colour of the first.
 */
export const questionCategories: Category[] = [
    '账号与登录',
    '消息',
    '通讯录',
    '会议',
    '日程',
    '同事圈',
    '组织管理',
    '应用中心',
    '隐私与安全',
    'International & languages'
].map((name, at) => ({ id: at + 1, name, icon_url: `/icons/${at + 1}.svg`, colour: COLOURS[at % COLOURS.length] }));

/** A letter on a coloured tile. */
export const icon = ({ name, colour }: Category) =>
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" rx="14" fill="${colour}"/><text x="24" y="25" fill="#fff" font-family="sans-serif" font-size="22" text-anchor="middle" dominant-baseline="central">${name[0]}</text></svg>`;

export interface Question {
    id: number;
    category_id: number;
    title: string;
    content: string;
    /**
     * A question list asked for with top_state "1" holds only these.
     */
    top: boolean;
    /** How many users it helped, and how many not. */
    solved: number;
    unsolved: number;
}

const written: [category: number, title: string, content: string][] = [
    [
        1,
        '忘记密码怎么办？',
        '<p>在登录页点击<b>忘记密码</b>，用手机验证码设置新密码：</p><ol><li>输入手机号</li><li>输入收到的验证码</li><li>设置新密码</li></ol><p>详见<a href="https://help.quorvane.example/password">账号帮助</a>。</p>'
    ],
    [1, '收不到短信验证码怎么办？', '<p>请检查手机信号和短信拦截设置，一分钟后重新获取。</p>'],
    [2, '如何撤回已发送的消息？', '<p>长按消息，选择<b>撤回</b>。发出两分钟后不能撤回。</p>'],
    [3, '为什么在通讯录里找不到同事？', '<p>请确认同事已加入您的组织；管理员可以在组织管理中邀请他。</p>'],
    [
        4,
        '会议中对方听不到我的声音',
        '<p>请检查以下几点：</p><ul><li>麦克风没有静音</li><li>应用有使用麦克风的权限</li><li>耳机已连接好</li></ul>'
    ],
    [5, '怎样邀请同事参加日程？', '<p>新建日程时点击<b>参与人</b>，选择同事后保存。</p>'],
    [6, '如何删除自己的动态？', '<p>打开动态详情，点击右上角的<b>删除</b>。</p>'],
    [7, '怎样把员工设为管理员？', '<p>组织的创建者可以在<b>组织管理 › 管理员设置</b>中添加管理员。</p>'],
    [
        10,
        'How do I change the language of the app, and which languages are there to choose from?',
        '<p>Open <b>Settings › Language</b>.</p>'
    ]
];

/**
 * Together with the one above, category 2 has 25 questions, more than the 20 that a list gives
 * when no limit is named, so there is a second page to load.
 */
const more = Array.from({ length: 24 }, (_, at): (typeof written)[number] => [
    2,
    `消息功能说明（${at + 1}）`,
    `<p>这是消息功能的第 ${at + 1} 条说明。</p>`
]);

/**
 * Ids run from 1 to 33 across both lists. The nine written by hand are on top; the first of the
 * others has position 9, hence id 10, and is not.
 */
export const questions: Question[] = [...written, ...more].map(([category_id, title, content], at) => ({
    id: at + 1,
    category_id,
    title,
    content,
    top: at < written.length,
    solved: 0,
    unsolved: 0
}));

/** What feedback is about: types, each with its categories. */
export const feedbackTypes = [
    { id: 1, name: '功能异常', categories: ['消息', '会议', '日程', '同事圈', '通讯录', '其他异常'] },
    { id: 2, name: '产品建议', categories: ['界面', '新功能', '其他建议'] },
    { id: 3, name: '其他', categories: ['账号', '安全', '其他'] }
].map(({ id, name, categories }) => ({
    id,
    name,
    categories: categories.map((text, at) => ({ id: id * 100 + at, name: text }))
}));
