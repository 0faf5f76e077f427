/*
 * Shows the join page for the organization behind a link to a user of the host app. The share
 * detail and the user's own organizations are merged into one loaded value, which Linked passes on
 * to JoinPage, and JoinPage gets its texts through say.
 */
import {
    getMyOrganizationsInfo,
    ICON,
    isAmong,
    JoinPage,
    makeImagesLinkByMediaid,
    openQRC,
    useLoaded,
    useTitleBar
} from '../../foundation/kit';
import { api } from '../api';
import { readLink } from '../link';
import { Linked } from '../parts';
import { t } from '../phrases';

/** An invitation that was opened in the host app, whose user is known. */
export function InHostJoin() {
    const detail = useLoaded(async () => {
        // Both requests run at once, and if either fails the whole load fails, so JoinPage does
        // not appear with membership unknown.
        const [shared, mine] = await Promise.all([
            api.getShareDetailData(readLink(location.hash)),
            getMyOrganizationsInfo()
        ]);

        return { ...shared, isMember: isAmong(mine, shared) };
    });

    useTitleBar({
        title: t('joinOrg.header.title'),
        right: [{ icon: ICON.qrcode, hook: 'cordovaEvents.openQRC', onTap: openQRC }]
    });

    return (
        <Linked
            of={detail}
            texts={{ invalid: t('joinOrg.error.invalid'), checkNetwork: t('joinOrg.error.checkNetwork') }}
        >
            {({ props, org_code, logo, isMember }) => (
                <JoinPage
                    org={{ org_code, name: props.name ?? '' }}
                    logo={makeImagesLinkByMediaid(logo)}
                    isMember={isMember}
                    say={phrase => t(`joinOrg.${phrase}`)}
                />
            )}
        </Linked>
    );
}
