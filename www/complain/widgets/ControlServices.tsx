import type { BusinessUser } from '../../foundation/bridge/services';
import { $q6e, unwrap } from '../../foundation/sdk';
import { TopTitleBox } from '../parts/TopTitleBox';
import { common } from '../start';
import { type Obstacle, obstacleFor } from './gates';

/** Pages of the portal, for which this one makes room at its own address. */
const pageOfPortal = (route: string) => `${location.href.split('#')[0]}#${route}`;

const STEPS: Record<NonNullable<Obstacle['next']>, () => void> = {
    login: () => void $q6e.ploxen.checkLogin({ fail: () => undefined }),
    permissions: () =>
        $q6e.webview.openWebView({ url: pageOfPortal('/authorizations/my-permissions'), title: '申请权限' }),
    businesses: () => $q6e.webview.openWebView({ url: pageOfPortal('/business/my-businesses'), title: '选择办事企业' })
};

async function tell({ title = '', content, cancel_text = '', confirm_text, next }: Obstacle) {
    const answer = await $q6e.dialog
        .showModal({ title, content, show_cancel: Boolean(cancel_text), cancel_text, confirm_text })
        .then(unwrap, () => undefined);

    if (answer?.confirm && next) {
        STEPS[next]();
    }
}

interface ControlServicesProps {
    controlList?: unknown[];
    userInfo?: Pick<BusinessUser, 'biz'>;
}

/** The card of the service that keeps companies free of epidemics. */
export function ControlServices({ controlList = [], userInfo = common.userInfo }: ControlServicesProps) {
    function open(path: string, title: string, letsDisabledIn = false) {
        if (userInfo && !userInfo.biz) {
            return;
        }
        const obstacle = obstacleFor(userInfo, letsDisabledIn);

        if (obstacle) {
            void tell(obstacle);
        } else {
            $q6e.webview.openWebView({ url: common.place(common.appealHost) + path, title });
        }
    }

    const mayBook = controlList.length > 0;

    return (
        <section class='rows'>
            <TopTitleBox title='疫情防控服务' />
            <div class='control-card'>
                <button type='button' class='row link' onClick={() => open('/appealH5/qlq/fillRecord', '晴岚签')}>
                    <span class='row-text'>
                        <span class='row-title'>晴岚签</span>
                        <span class='row-detail'>全城一“企”防疫，企业员工疫苗接种一键查</span>
                    </span>
                </button>
                <div class='control-buttons'>
                    <button type='button' onClick={() => open('/appealH5/qlq/grouporder', '新冠疫苗团体预约', mayBook)}>
                        新冠疫苗团体预约
                    </button>
                    <button
                        type='button'
                        onClick={() => open('/appealH5/qlq/grouporderDetail', '新冠疫苗预约信息', mayBook)}
                    >
                        新冠疫苗预约信息
                    </button>
                </div>
            </div>
        </section>
    );
}
