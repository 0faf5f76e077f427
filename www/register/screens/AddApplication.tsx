/*
 * Founds an organization from a logo and up to three names, and then has the host enter it. The
 * logo is uploaded as soon as it is picked, so `create` only needs its `mediaId`. `create` runs
 * from the title bar: it checks the upload, the logo and the names in that order, founds the
 * organization and calls the host. What was founded is remembered, so that another attempt under
 * the same name goes straight to the host.
 */
import { useRef, useState } from 'preact/hooks';

import { callHost } from '../../foundation/bridge/call';
import {
    failureText,
    getLoginUserInfo,
    getMyOrganizationsInfo,
    isRefusal,
    Loaded,
    once,
    pickPicture,
    previewOf,
    Status,
    upload,
    useLoaded,
    useTitleBar
} from '../../foundation/kit';
import { alert, Field, Form, lineIcons, loading } from '../../foundation/ui';
import { complaintAbout } from '../../organization/rules/names';
import { api } from '../api';
import { useWayOut } from '../organizations';
import { t } from '../phrases';
import { hostTakesOver } from '../signIn';

const Icon = lineIcons({
    camera: 'M4 8h3.5L9 5.5h6L16.5 8H20v11H4zM12 16.5a3.2 3.2 0 100-6.4 3.2 3.2 0 000 6.4z'
});

/** The complaints about an organization's names in the words of this app. */
const COMPLAINTS = {
    'OrgName.message.nameCantEmpty': 'createOrg.error.nameisEmpty',
    'OrgName.message.tooLonger': 'createOrg.message.tooLonger',
    'OrgName.message.enNameTooLonger': 'createOrg.message.enNameTooLonger',
    'OrgName.message.twNameTooLonger': 'createOrg.message.rTWNametooLonger'
} as const;

/**
 * How long the failure mark stays on the logo. Until it goes, `create` refuses as well.
 */
const FAILURE_MS = 1500;

interface Logo {
    /** What shows in the circle. */
    picture: string;
    /**
     * What `upload` answered; the founding sends this and not the picture.
     */
    mediaId: string;
}

/** The picture that was uploaded last, and how the upload of another one goes. */
function useLogo() {
    const [logo, setLogo] = useState<Logo>();
    // Set only while an upload runs. `sent` is a share of 1, so 0.42 shows as 42%.
    const [upcoming, setUpcoming] = useState<{ picture: string; sent: number }>();
    const [failed, setFailed] = useState(false);
    /** While an upload gets no answer the user may pick again, and only the last pick counts. */
    const picks = useRef(0);

    async function change() {
        const fileURL = await pickPicture({
            album: t('createOrg.actionSheet.photos'),
            camera: t('createOrg.actionSheet.camera')
        });

        // Without a pick nothing changes: an earlier logo stays, and so does an upload that is
        // still running.
        if (!fileURL) {
            return;
        }
        // Counted only after a picture was really chosen, so opening the chooser and leaving it
        // doesn't cut off the upload before.
        const pick = ++picks.current;
        // Runs a step only for the latest pick. If a second picture is picked while the first
        // uploads, `picks.current` is 2 and `pick` of the first is still 1, so its progress, its
        // result and its failure are all dropped.
        const ifLast = (run: () => void) => pick === picks.current && run();

        try {
            // The preview comes before the upload, so the new picture shows at 0% at once.
            const picture = await previewOf(fileURL);

            ifLast(() => setUpcoming({ picture, sent: 0 }));
            const mediaId = await upload(fileURL, sent => ifLast(() => setUpcoming({ picture, sent })));

            ifLast(() => setLogo({ picture, mediaId }));
        } catch {
            // `logo` isn't touched, so the picture uploaded before comes back and can be used once
            // the mark is gone.
            ifLast(() => {
                setFailed(true);
                setTimeout(() => setFailed(false), FAILURE_MS);
            });
        }
        // Reached after success and failure alike; without it `create` would take the upload for
        // unfinished.
        ifLast(() => setUpcoming(undefined));
    }

    return { logo, upcoming, failed, change };
}

export function AddApplication() {
    const user = useLoaded(getLoginUserInfo);
    const [names, setNames] = useState({ name: '', en_name: '', tw_name: '' });
    const { logo, upcoming, failed, change } = useLogo();
    /** The host may take its time, or refuse: whoever tries again then only enters it. */
    const founded = useRef<{ name: string; org_code: string }>(undefined);
    // Gives a field its value and its handler. The handler builds on the latest state, so changes
    // to two fields in a row don't overwrite each other.
    const field = (key: keyof typeof names) => ({
        value: names[key],
        onChange: (text: string) => setNames(now => ({ ...now, [key]: text }))
    });

    // Hands `once` the name as key, the call that founds, and a search for that name among the
    // user's own organizations. Both ways yield an object with `org_code`, which is all that
    // `create` takes from it.
    const found = (wanted: typeof names, mediaId: string) =>
        once<{ org_code: string }>(
            wanted.name,
            () => api.createOrganizations(wanted, mediaId),
            async () => (await getMyOrganizationsInfo()).find(({ name }) => name === wanted.name)
        );

    async function create() {
        // Trimmed before the check, so the names that are judged are the very ones that are sent.
        const wanted = { name: names.name.trim(), en_name: names.en_name.trim(), tw_name: names.tw_name.trim() };
        const complaint = complaintAbout(wanted);

        // Asked before the missing logo: during a first upload `logo` is still undefined, and the
        // user would be told to pick a picture that he has picked already.
        if (upcoming || failed) {
            return alert(t('createOrg.message.uploadFailed'));
        }
        if (!logo) {
            return alert(t('createOrg.message.noLogo'));
        }
        if (complaint) {
            return alert(t(COMPLAINTS[complaint]));
        }
        try {
            // When the host failed after the founding, a second tap with the same name skips this
            // block. Another name founds another organization.
            if (founded.current?.name !== wanted.name) {
                const { org_code } = await loading(found(wanted, logo.mediaId), t('createOrg.message.loading'));

                // Written only after the platform has answered, so a failed founding is tried
                // again in full.
                founded.current = { name: wanted.name, org_code };
            }
            // By now it exists, so what the host may refuse is told for itself.
            void callHost('Quorvane_Org', 'jumpInOrg', { org_code: founded.current.org_code });
            // Awaited within the `try`, so a rejection ends in the alert below.
            await hostTakesOver();
        } catch (error) {
            await alert(
                isRefusal(error, Status.ORG_IS_CREATED)
                    ? t('createOrg.error.alreadyExists')
                    : failureText(error, '', t('createOrg.error.createFailed'))
            );
        }
    }

    // The button to finish appears only when the user's data is loaded; until then `right` is
    // undefined.
    useTitleBar({
        title: t('createOrg.header.title'),
        right: user.value && [{ title: t('createOrg.header.done'), hook: 'cordovaEvents.createNewOrg', onTap: create }],
        ...useWayOut()
    });

    // `upcoming` goes before `logo`, so the picture on its way covers the old one. The invitation
    // to add a logo appears only when there is neither a picture nor a failure to show.
    return (
        <Loaded of={user}>
            {() => (
                <>
                    <button type='button' class='new-logo' onClick={() => void change()}>
                        {(upcoming ?? logo) && <img src={(upcoming ?? logo)!.picture} alt='' />}
                        {upcoming ? (
                            <span class='new-logo-state'>{Math.round(upcoming.sent * 100)}%</span>
                        ) : failed ? (
                            <span class='new-logo-state wrong'>{t('createOrg.message.failed')}</span>
                        ) : (
                            !logo && (
                                <>
                                    <Icon name='camera' size={28} />
                                    {t('createOrg.placeholder.addLogo')}
                                </>
                            )
                        )}
                    </button>
                    <Form>
                        <Field label={t('createOrg.placeholder.name')} required {...field('name')} />
                        <Field label={t('createOrg.placeholder.enName')} {...field('en_name')} />
                        <Field label={t('createOrg.placeholder.rTWName')} {...field('tw_name')} />
                    </Form>
                </>
            )}
        </Loaded>
    );
}
