import throttle from 'lodash-es/throttle';

import { $q6e } from '../../foundation/sdk';
import { TopTitleBox } from '../parts/TopTitleBox';
import { common } from '../start';

type LinkName = keyof typeof common.staticLink;

interface Matter {
    title: string;
    subtitle: string;
    link: LinkName;
    option: { name: string; link: LinkName }[];
}

const MATTERS: Matter[] = [
    {
        title: '扶持资金',
        subtitle: '企业专享政策红利，总有一个适合您',
        link: 'capital_declaration',
        option: [
            { name: '按时间', link: 'capital_declaration1' },
            { name: '按金额', link: 'capital_declaration2' },
            { name: '按热度', link: 'capital_declaration3' }
        ]
    },
    {
        title: '政策大讲堂',
        subtitle: '政策解读大全，总有一条深入你心',
        link: 'lecture_hall',
        option: [{ name: '看图文', link: 'lecture_hall1' }]
    },
    {
        title: '政策库',
        subtitle: '最全政策快速检索，总有一条是您关心',
        link: 'policy_library',
        option: [
            { name: '政策法规', link: 'policy_library1' },
            { name: '通知公示', link: 'policy_library2' },
            { name: '政策解读', link: 'policy_library3' }
        ]
    }
];

/** Of a burst of taps only the first opens a page. */
const opener = () =>
    throttle(
        (title: string, link: LinkName) => {
            const address = common.staticLink[link];

            if (address) {
                $q6e.webview.openWebView({ url: common.place(address), title });
            }
        },
        500,
        { trailing: false }
    );
const gotospecial = opener();
const jumpLink = opener();

/** What the state offers to companies, as cards that scroll sideways. */
export const ServiceMatter = () => (
    <section class='rows'>
        <TopTitleBox title='享政策' />
        <ul class='matters'>
            {MATTERS.map(({ title, subtitle, link, option }) => (
                <li key={title}>
                    <button type='button' class='matter' onClick={() => gotospecial(title, link)}>
                        <b>{title}</b>
                        {subtitle}
                    </button>
                    <div class='matter-options'>
                        {option.map(({ name, link: page }) => (
                            <button type='button' key={name} onClick={() => jumpLink(title, page)}>
                                {name}
                            </button>
                        ))}
                    </div>
                </li>
            ))}
        </ul>
    </section>
);
