import {
    answerTo,
    getDeviceInfo,
    getLoginUserInfo,
    getMyOrganizationsInfo,
    ICON,
    isAmong,
    JoinPage,
    Loaded,
    makeImagesLinkByMediaid,
    type OrgEntry,
    openQRC,
    type ScreenProps,
    useLoaded,
    useTitleBar
} from '../../foundation/kit';
import { withQuery } from '../../foundation/page/address';
import { useWayOut } from '../organizations';
import { t } from '../phrases';

/** One organization, chosen in the search or named by the address. */
export function ApplicationDetail({ params, options }: ScreenProps) {
    const { orgcode, orgname = '', orgavatar, domainid = '' } = params;
    const org: OrgEntry = orgcode
        ? { org_code: orgcode, name: orgname, logo: orgavatar, domain_id: domainid }
        : options;
    const joined = useLoaded(async () => {
        await getLoginUserInfo();

        // The search opens none to which the user belongs.
        return orgcode ? isAmong(await getMyOrganizationsInfo(), org) : false;
    }, [orgcode]);

    useTitleBar({
        title: t('joinOrg.header.title'),
        right: [{ icon: ICON.qrcode, hook: 'cordovaEvents.openQRC', onTap: openQRC }],
        ...useWayOut(),
        showBack: true,
        showClose: true
    });

    return (
        <Loaded of={joined} failed={t('joinOrg.error.getInfoFailed')}>
            {isMember => (
                <JoinPage
                    org={org}
                    logo={
                        org.logo &&
                        withQuery(makeImagesLinkByMediaid(org.logo), { domain_id: answerTo(getDeviceInfo).domain_id })
                    }
                    isMember={isMember}
                    say={phrase => t(`joinOrg.${phrase}`)}
                />
            )}
        </Loaded>
    );
}
