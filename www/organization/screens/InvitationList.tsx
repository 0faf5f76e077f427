/*
 * Shows three rows that lead to the join requests, the share box and the QR code page.
 */
import { getAppInfo, getDomainsSetting, go, type OrgDetail, useTitleBar } from '../../foundation/kit';
import { loading, Row, Rows } from '../../foundation/ui';
import { openShareBox } from '../invitation';
import { withOrg } from '../organization';

/** A short way to requests and invitations. Its texts stand in Chinese in every language. */
function List({ org, title }: { org: OrgDetail; title: string }) {
    useTitleBar({ title });

    async function share() {
        // The share box needs both answers, so they are requested side by side. If either request
        // fails, the box isn't opened.
        const [settings, app] = await loading(Promise.all([getDomainsSetting(), getAppInfo()]));

        await openShareBox(org, app, settings.quorvane_url);
    }

    return (
        <div lang='zh-CN'>
            <Rows>
                <Row title='申请成员列表' onClick={() => go('approval')} />
            </Rows>
            <Rows>
                <Row title='分享－邀请组织成员' onClick={share} />
                <Row title='二维码－邀请组织成员' onClick={() => go('qrcode')} />
            </Rows>
        </div>
    );
}

export const InvitationList = withOrg('邀请组织成员', List);
