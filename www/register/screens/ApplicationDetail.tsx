import {
    answerTo,
    DEFAULT_AVATAR,
    getDeviceInfo,
    getLoginUserInfo,
    getMyOrganizationsInfo,
    ICON,
    joinOrganization,
    Loaded,
    leaveApp,
    makeImagesLinkByMediaid,
    nameIn,
    type OrgEntry,
    openQRC,
    type ScreenProps,
    useLoaded,
    useTitleBar
} from '../../foundation/kit';
import { withQuery } from '../../foundation/page/address';
import { alert, Button, Picture } from '../../foundation/ui';
import { isAmong, useWayOut } from '../organizations';
import { t } from '../phrases';

/** One organization, chosen in the search or named by the address. */
export function ApplicationDetail({ params, options }: ScreenProps) {
    const { orgcode, orgname, orgavatar, domainid = '' } = params;
    const org: OrgEntry = orgcode
        ? { org_code: orgcode, name: orgname ?? '', logo: orgavatar, domain_id: domainid }
        : options;
    const logo =
        org?.logo && withQuery(makeImagesLinkByMediaid(org.logo), { domain_id: answerTo(getDeviceInfo).domain_id });
    const joined = useLoaded(async () => {
        await getLoginUserInfo();

        // The search opens none to which the user belongs.
        return orgcode ? isAmong(await getMyOrganizationsInfo(), org) : false;
    }, [orgcode]);

    async function apply(isMember: boolean) {
        if (isMember) {
            await alert(t('joinOrg.error.alreadyBelong'));
        } else if (await joinOrganization(org.org_code, phrase => t(`joinOrg.${phrase}`))) {
            leaveApp();
        }
    }

    useTitleBar({
        title: t('joinOrg.header.title'),
        right: [{ icon: ICON.qrcode, hook: 'cordovaEvents.openQRC', onTap: openQRC }],
        ...useWayOut(),
        showBack: true,
        showClose: true
    });

    return (
        <div class='org-detail'>
            <Picture class='org-logo' src={logo} fallback={DEFAULT_AVATAR} />
            <h1>{nameIn(org)}</h1>
            <Loaded of={joined} failed={t('joinOrg.error.getInfoFailed')}>
                {isMember => <Button onClick={() => apply(isMember)}>{t('joinOrg.button.apply')}</Button>}
            </Loaded>
        </div>
    );
}
