/*
 * Two ready-made reports that fill the list at the start. Reports clones them without running them
 * through create, so they may hold sources and types that create refuses, such as 'MOMENTS' and
 * 'FRAUD'.
 */
import { ORGANIZATION } from '../people';
import type { Report } from './reports';

/**
 * Travels as JSON text inside report_details, under the key record. Its content holds two mentions
 * between {{# and #}}, each with an id and a name.
 */
const post = {
    owner: { name: 'Emil Sørensen' },
    title: '周末团建',
    content:
        '和{{#"id":"u-fang","name":"王芳"#}}、{{#"id":"u-dora","name":"Dora Maximiliane Hohenfels-Waldburg"#}}一起赢大奖，<b>名额有限</b>，先到先得！',
    type: 'text',
    location: { name: '上海市黄浦区人民大道 200 号' },
    images: [{ media_id: 'screen-post1' }, { media_id: 'screen-post2' }, { media_id: 'screen-post3' }]
};

/**
 * A shared link has neither content nor images, unlike the post.
 */
const link = {
    owner: { name: 'Hugo Marchetti' },
    type: 'link',
    link: { icon: '', title: 'You have won! Click here to claim your prize before midnight' }
};

/** One report of a post and one of a shared link, by the first user. */
export const seededReports: Report[] = [
    {
        report_id: '1',
        reporter: 'u-anna',
        report_source: 'MOMENTS',
        report_type: 'FRAUD',
        messages: [],
        metadata: { org_code: ORGANIZATION, report_details: JSON.stringify({ record: post }) },
        reporter_remarks: '这条动态用虚假的抽奖活动骗取同事的个人信息，已经有两位同事上当。',
        reporter_screenshots: ['screen-proof1', 'screen-proof2']
    },
    {
        report_id: '2',
        reporter: 'u-anna',
        report_source: 'moments',
        report_type: 'other',
        messages: [],
        metadata: { report_details: JSON.stringify({ record: link }) },
        reporter_remarks: '广告',
        reporter_screenshots: []
    }
];
