/*
 * Shows one organization with the means to ask for admission. It comes either from the parameters
 * of the address or, without `orgcode`, from the `options` that the search hands over. The loader
 * adds whether the user is a member, and `JoinPage` does the rest.
 */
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
import { decode, withQuery } from '../../foundation/page/address';
import { useWayOut } from '../organizations';
import { t } from '../phrases';

/** One organization, chosen in the search or named by the address. */
export function ApplicationDetail({ params, options }: ScreenProps) {
    const { orgcode, orgname = '', orgavatar, domainid = '' } = params;
    // `orgcode` alone decides: once it is there, `options` is ignored, even if other parameters
    // are lacking.
    const org: OrgEntry | undefined = orgcode
        ? // Some who make such addresses encode the name twice.
          { org_code: orgcode, name: decode(orgname), logo: orgavatar, domain_id: domainid }
        : options;
    // Loads again when `orgcode` changes. The error thrown for a missing organization isn't shown
    // itself: `Loaded` tells the `failed` text given below.
    const wanted = useLoaded(async () => {
        if (!org) {
            throw new Error('The address names no organization');
        }
        // Awaited for both origins and before the list of organizations, so a failure here fails
        // the whole screen.
        await getLoginUserInfo();

        // The search opens none to which the user belongs.
        return { ...org, isMember: orgcode ? isAmong(await getMyOrganizationsInfo(), org) : false };
    }, [orgcode]);

    // `showBack` and `showClose` stand after the spread, so they win over what `useWayOut` may say
    // about them.
    useTitleBar({
        title: t('joinOrg.header.title'),
        right: [{ icon: ICON.qrcode, hook: 'cordovaEvents.openQRC', onTap: openQRC }],
        ...useWayOut(),
        showBack: true,
        showClose: true
    });

    // `logo` is split off from the entry because `JoinPage` gets it as a finished link, with the
    // `domain_id` of the device added. Without a logo no link is made.
    return (
        <Loaded of={wanted} failed={t('joinOrg.error.getInfoFailed')}>
            {({ isMember, logo, ...entry }) => (
                <JoinPage
                    org={entry}
                    logo={
                        logo &&
                        withQuery(makeImagesLinkByMediaid(logo), { domain_id: answerTo(getDeviceInfo).domain_id })
                    }
                    isMember={isMember}
                    say={phrase => t(`joinOrg.${phrase}`)}
                />
            )}
        </Loaded>
    );
}
