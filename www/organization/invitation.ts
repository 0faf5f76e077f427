import type { AppInfo } from '../foundation/bridge/services';
import { failureText, getNickname, nameIn, type OrgDetail, showShare } from '../foundation/kit';
import { loading, toast } from '../foundation/ui';
import { inLanguage } from '../share/link';
import { api, type Invitation } from './api';
import { t } from './phrases';

/** What the host's share functions take. */
export interface ShareBoxParams {
    url: string;
    title: string;
    org_code: string;
    org_owner: string;
    org_avatar: string;
    org_name: string;
    org_domainId: string;
    summary: string;
    cover_media_id: string;
    lang: string;
}

/** Who invites, as the platform keeps it with the link. */
export const invitationFrom = ({ app_name }: AppInfo, appDownloadUrl?: string): Invitation => ({
    inviter: getNickname(),
    app_name,
    appDownloadUrl,
    lang: t.locale()
});

/** Asks for a new link into the organization. Nothing when there is none, which the user is told. */
export async function getShareParams(
    org: OrgDetail,
    invitation: Invitation,
    coverWithoutLogo = ''
): Promise<ShareBoxParams | undefined> {
    const { inviter, app_name, lang } = invitation;
    const name = nameIn(org);

    try {
        const link = await loading(api.getShareLink(org.org_code, invitation));

        return {
            url: inLanguage(link, lang),
            title: name,
            org_code: org.org_code,
            org_owner: org.owner,
            org_avatar: org.logo,
            org_name: name,
            org_domainId: org.domain_id,
            summary: t('Management.message.inviteContent', { name: inviter, app_name, org_name: name }),
            cover_media_id: org.logo || coverWithoutLogo,
            lang
        };
    } catch (error) {
        toast(failureText(error, t('Management.message.getLinkFailed')), 'error');
    }
}

/** Hands an invitation to the host's share box. */
export async function openShareBox(org: OrgDetail, app: AppInfo, appDownloadUrl?: string) {
    const params = await getShareParams(org, invitationFrom(app, appDownloadUrl));

    if (params) {
        // A user who shares nothing after all needs no message.
        await showShare({ ...params }).catch(() => undefined);
    }
}
