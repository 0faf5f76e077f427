import { DOMAIN } from '../people';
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

/** Simplified, English and traditional name; "_" stands for a blank. One line for each category. */
const APPS = [
    '日历 Calendar 日曆,公告 Notices 公告,会议室 Meeting_rooms 會議室,云盘 Drive 雲端硬碟,笔记 Notes 筆記,任务 Tasks 任務,审批 Approvals 審批,问卷 Surveys 問卷,打印 Printing 列印',
    '考勤 Attendance 考勤,请假 Leave 請假,招聘 Recruiting 招聘,培训 Training 培訓,通讯录 Directory 通訊錄,绩效 Reviews 績效,排班 Shifts 排班,入职 Onboarding 入職,生日 Birthdays 生日',
    '报销 Expenses 報銷,工资条 Payslips 薪資單,发票 Invoices 發票,预算 Budgets 預算,合同 Contracts 合約,采购 Purchasing 採購,资产 Assets 資產,付款 Payments 付款,税务 Taxes 稅務',
    '客户 Customers 客戶,商机 Leads 商機,工单 Tickets 工單,拜访 Visits 拜訪,订单 Orders 訂單,报价 Quotes 報價,仓库 Warehouse 倉庫,物流 Deliveries 物流,反馈 Feedback 回饋',
    '食堂 Canteen 食堂,班车 Shuttle_bus 班車,健身 Fitness 健身,图书馆 Library 圖書館,停车 Parking 停車,团购 Group_buying 團購,体检 Check-ups 體檢,旅行 Travel 旅行,社团 Clubs 社團'
];

const SOLUTIONS = [
    '连锁零售 Retail',
    '智能制造 Manufacturing',
    '在线教育 Education',
    '物业管理 Facilities',
    '医疗服务 Health care'
];

const namesOf = (text: string) => {
    const [name, en_name, tw_name] = text.split(' ').map(part => part.replaceAll('_', ' '));

    return { name, en_name, tw_name };
};

function categories(prefix: string, texts: string[]): Category[] {
    return texts.map((text, index) => ({ id: `${prefix}-${index + 1}`, domain_id: DOMAIN, ...namesOf(text) }));
}

function app(text: string, category_id: string, number: number): CatalogApp {
    const { name, en_name, tw_name } = namesOf(text);
    const key = en_name.replaceAll(' ', '');
    const created = Date.now() - (number + 3) * 9 * DAY;
    const screenshots = [1, 2, 3].map(each => `screen-${key}${each}`);
    const bundle = (suffix: string, hidden = false): AppBundle => ({
        bundle_id: `com.quorvane.${key.toLowerCase()}${suffix}`,
        name: name + suffix,
        en_name: en_name + suffix,
        tw_name: tw_name + suffix,
        icon: `avatar-${key}`,
        screenshots,
        upload_time: number % 2 ? created : -1,
        hidden,
        bundle_version: `1.${number}.0`
    });
    const bundles = [bundle('')];

    // Every seventh app comes in several parts, one of which is not for showing.
    if (number % 7 === 3) {
        bundles.push(bundle(' Pro'), bundle(' Beta', true));
    }

    return {
        app_id: `app-${key.toLowerCase()}`,
        app_name: name,
        app_en_name: en_name,
        app_tw_name: tw_name,
        app_intro: `${name}：随时随地，轻松处理。`,
        app_icon: `avatar-${key}`,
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
    const [name, key] = text.split(/ (.*)/);
    const created = Date.now() - (1 + number * 4) * DAY;

    return {
        id: `agent-${number + 1}`,
        bundle_id: `com.quorvane.solution${number + 1}`,
        name,
        intro: `${name}行业的一站式解决方案。`,
        icon: `avatar-${key.replaceAll(' ', '')}`,
        create_time: created,
        refresh_time: created,
        app_hide_mode: number === 6 ? 1 : 0,
        category_id,
        vendor_id: 'vendor-1',
        suite_id: `suite-${number + 1}`
    };
}

export function seedCatalogue(organization: Organization) {
    const own = categories('category', CATEGORIES);
    const industries = categories('industry', ['商业 Trade 商業', '生产 Production 生產', '服务 Services 服務']);
    const apps = APPS.flatMap((line, row) =>
        line.split(',').map((text, column) => app(text, own[row].id, row * 9 + column))
    );
    const solutions = [...SOLUTIONS, '连锁餐饮 Restaurants', '内部试用 Trial', '仓储物流 Logistics'].map(
        (text, index) => solution(text, industries[index % industries.length].id, index)
    );
    const catalogue = new Catalogue(organization, own, industries, apps, solutions);

    for (const [index, { user_id }] of [...organization.employees.values()].slice(0, 60).entries()) {
        const installed = apps.filter((_, number) => (number * 5 + index) % 9 === 0);

        catalogue.install(
            user_id,
            installed.map(({ bundles }) => bundles[0].bundle_id)
        );
    }

    return catalogue;
}
