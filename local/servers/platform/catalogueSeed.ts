/*
 * Builds a demo catalogue from short text tables. Each line of text becomes an app or a solution,
 * and its position decides further traits such as category, age and hiding, so moving a line
 * changes more than the order. seedCatalogue puts these records and the organization into a
 * Catalogue, then installs apps for employees who are not among `people`. The organization must
 * have its employees by then, because they are read just once.
 */
import { DOMAIN, people } from '../people';
import { type AppBundle, type CatalogApp, Catalogue, type Category, type Solution } from './catalogue';
import type { Organization } from './organization';

const DAY = 86400_000;

const CATEGORIES = [
    '办公 Office 辦公',
    '人事 People 人事',
    '财务 Finance 財務',
    '客户 Customers 客戶',
    '生活 Life 生活'
];

/** Simplified, English and traditional name, then what it does; "_" stands for a blank. One list for each category. */
const APPS = [
    `日历 Calendar 日曆 会议、假期和提醒，一眼看清
公告 Notices 公告 重要的事，每个人都会看到
会议室 Meeting_rooms 會議室 空闲的房间，两下就订好
云盘 Drive 雲端硬碟 团队的文件，随时打开
笔记 Notes 筆記 想到就写，换台手机也在
任务 Tasks 任務 谁做什么，什么时候做完
审批 Approvals 審批 出差路上也能签字
问卷 Surveys 問卷 三分钟做好，马上看到结果
打印 Printing 列印 从手机送到最近的打印机`,
    `考勤 Attendance 考勤 到公司自动打卡
请假 Leave 請假 剩几天假，心里有数
招聘 Recruiting 招聘 从简历到录用，一路跟进
培训 Training 培訓 每天十分钟，学点新东西
通讯录 Directory 通訊錄 找人不用问人
绩效 Reviews 績效 目标、反馈和评分都在一处
排班 Shifts 排班 换班只要问一句
入职 Onboarding 入職 第一天需要的全都准备好
生日 Birthdays 生日 不会再忘记同事的生日`,
    `报销 Expenses 報銷 拍张发票，钱就回来
工资条 Payslips 薪資單 每月一封，只有自己能看
发票 Invoices 發票 开票、收票、验票一次完成
预算 Budgets 預算 花了多少，还剩多少
合同 Contracts 合約 到期之前提醒您
采购 Purchasing 採購 比价、下单、收货
资产 Assets 資產 扫一扫，知道东西在谁那里
付款 Payments 付款 一次确认，全部付清
税务 Taxes 稅務 每个申报日都不错过`,
    `客户 Customers 客戶 每位客户的来龙去脉
商机 Leads 商機 不漏掉任何一个机会
工单 Tickets 工單 客户的问题，当天解决
拜访 Visits 拜訪 路线、签到和记录
订单 Orders 訂單 从下单到签收，一目了然
报价 Quotes 報價 在客户面前算好价格
仓库 Warehouse 倉庫 库存永远是准的
物流 Deliveries 物流 货到哪里了？看这里
反馈 Feedback 回饋 听听客户怎么说`,
    `食堂 Canteen 食堂 今天吃什么？先看菜单
班车 Shuttle_bus 班車 下一班几点到，实时显示
健身 Fitness 健身 和同事一起动起来
图书馆 Library 圖書館 借书还书，送到工位
停车 Parking 停車 出门前先留好车位
团购 Group_buying 團購 人多更便宜
体检 Check-ups 體檢 预约、报告和建议
旅行 Travel 旅行 机票酒店，公司价格
社团 Clubs 社團 总有一个适合您`
];

/**
 * The part after the first blank only picks an icon. Position matters here too: the entry at index
 * 7 is the one that gets app_hide_mode 1.
 */
const SOLUTIONS = [
    '连锁零售 Retail',
    '智能制造 Manufacturing',
    '在线教育 Education',
    '门店排班 Shifts',
    '设备维修 Tickets',
    '医疗服务 Healthcare',
    '连锁餐饮 Canteen',
    '内部试用 Trial',
    '仓储物流 Warehouse',
    '会员营销 Customers',
    '质量检验 Reviews',
    '物业管理 Parking',
    '同城配送 Deliveries',
    '生产计划 Calendar',
    '酒店旅游 Travel',
    '电商订单 Orders',
    '安全巡检 Visits',
    '图书出版 Library',
    '直播带货 Notices',
    '能耗管理与碳排放实时监测分析平台（集团版） Surveys'
];

const namesOf = (text: string) => {
    // Blanks separate the fields, so a blank inside a field has to be "_": "Meeting_rooms" becomes
    // "Meeting rooms". Category texts have no fourth part and get an empty intro; a fifth part
    // would be dropped.
    const [name, en_name, tw_name, intro = ''] = text.split(' ').map(part => part.replaceAll('_', ' '));

    return { name, en_name, tw_name, intro };
};

/**
 * Ids count from 1, so the first text with prefix "category" becomes "category-1". The intro is
 * taken out so that it does not end up in the record.
 */
function categories(prefix: string, texts: string[]): Category[] {
    return texts.map((text, index) => {
        const { intro, ...names } = namesOf(text);

        return { id: `${prefix}-${index + 1}`, domain_id: DOMAIN, ...names };
    });
}

function app(text: string, category_id: string, number: number): CatalogApp {
    const { name, en_name, tw_name, intro } = namesOf(text);
    // "Group buying" gives "Groupbuying". Icons and screenshots keep these capitals, while app_id
    // and bundle_id use lower case.
    const key = en_name.replaceAll(' ', '');
    // Neighbours are nine days apart: number 0 is 27 days old, number 44 is 423. The refresh time,
    // five days after this, therefore stays in the past.
    const created = Date.now() - (number + 3) * 9 * DAY;
    const screenshots = [1, 2, 3].map(each => `app-${key}${each}`);
    const bundle = (suffix: string, hidden = false): AppBundle => ({
        bundle_id: `com.quorvane.${key.toLowerCase()}${suffix}`,
        name: name + suffix,
        en_name: en_name + suffix,
        tw_name: tw_name + suffix,
        icon: `icon-${key}`,
        screenshots,
        upload_time: number % 2 ? created : -1,
        hidden,
        bundle_version: `1.${number}.0`
    });
    const bundles = [bundle('')];

    // Every seventh app comes in several parts, one of which is not for showing.
    if (number % 7 === 3) {
        // Among the numbers 0 to 44 these are 3, 10, 17, 24, 31 and 38. The main bundle must stay
        // first, because android_bundle_id and the installs below take bundles[0].
        bundles.push(bundle(' Pro'), bundle(' Beta', true));
    }

    return {
        app_id: `app-${key.toLowerCase()}`,
        app_name: name,
        app_en_name: en_name,
        app_tw_name: tw_name,
        app_intro: intro,
        app_icon: `icon-${key}`,
        app_screenshots: screenshots,
        app_create_time: created,
        app_refresh_time: created + 5 * DAY,
        app_distribute_mode: number % 11 === 0 ? 1 : 0,
        app_hide_mode: number % 13 === 5 ? 1 : 0,
        // The parts of some apps all stand beside the main one.
        android_bundle_id: number % 14 === 3 ? '' : bundles[0].bundle_id,
        category_id,
        bundles
    };
}

function solution(text: string, category_id: string, number: number): Solution {
    // Splits at the first blank only; the group keeps the whole rest as the key. A text without a
    // blank would leave the key undefined and fail at replaceAll.
    const [name, key] = text.split(/ (.*)/);
    const created = Date.now() - (1 + number * 4) * DAY;

    return {
        id: `agent-${number + 1}`,
        bundle_id: `com.quorvane.solution${number + 1}`,
        name,
        intro: `${name}行业的一站式解决方案。`,
        icon: `icon-${key.replaceAll(' ', '')}`,
        create_time: created,
        refresh_time: created,
        app_hide_mode: number === 7 ? 1 : 0,
        category_id,
        vendor_id: 'vendor-1',
        suite_id: `suite-${number + 1}`
    };
}

export function seedCatalogue(organization: Organization) {
    const own = categories('category', CATEGORIES);
    const industries = categories('industry', ['商业 Trade 商業', '生产 Production 生產', '服务 Services 服務']);
    // The numbers run on without gaps or repeats only while each list has nine lines: row 1,
    // column 0 is 9, and row 4, column 8 is 44.
    const apps = APPS.flatMap((line, row) =>
        line.split('\n').map((text, column) => app(text, own[row].id, row * 9 + column))
    );
    const solutions = SOLUTIONS.map((text, index) => solution(text, industries[index % industries.length].id, index));
    const catalogue = new Catalogue(organization, own, industries, apps, solutions);

    const crowd = [...organization.employees.keys()].filter(id => !people.some(({ user_id }) => user_id === id));

    // Some are everybody's favourites, and some are for a few. Whoever holds a phone here has them all before him.
    for (const [index, userId] of crowd.entries()) {
        // The divisor lies between 3 and 31 and sets how popular an app is. Number 0 has divisor 3
        // and goes to every third employee, starting with index 1 (37 % 3 is 1); number 21 has
        // divisor 31 and goes to about one in 31.
        const installed = apps.filter((_, number) => (index * 37 + number) % (3 + ((number * 11) % 29)) === 1);

        catalogue.install(
            userId,
            installed.map(({ bundles }) => bundles[0].bundle_id)
        );
    }

    return catalogue;
}
