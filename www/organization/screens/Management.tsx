/*
 * Renders the start page of an organization: its head with logo, names and member count, and below
 * it the rows that lead to the other pages. Management loads organization, settings and app data
 * together and hands them to Home, which picks the rows and lets the owner change logo and names.
 * A change to the organization made elsewhere is taken over from the shared record if there is
 * one, otherwise everything is loaded again.
 */
import { useState } from 'preact/hooks';

import type { AppInfo } from '../../foundation/bridge/services';
import { unescapeString } from '../../foundation/http/escape';
import {
    answerTo,
    DEFAULT_AVATAR,
    type DomainSettings,
    failureText,
    getApiConfig,
    getAppInfo,
    getDomainsSetting,
    getItem,
    go,
    Loaded,
    makeImagesLinkByMediaid,
    nameIn,
    type OrgDetail,
    orMade,
    pickPicture,
    previewOf,
    type ScreenProps,
    SESSION,
    upload,
    useLoaded,
    useReturn,
    useTitleBar
} from '../../foundation/kit';
import { Picture, Row, Rows, toast } from '../../foundation/ui';
import { api } from '../api';
import { Icon, type IconName } from '../icons';
import { openShareBox } from '../invitation';
import { changeOrg, knownOrg, loadOrg, orgCodeOf, tellLostAnswer, useOrgChange } from '../organization';
import { t } from '../phrases';
import { goPage } from '../routes';

interface HomeProps {
    org: OrgDetail;
    settings: DomainSettings;
    app: AppInfo;
}

function Logo({ org, isOwner }: { org: OrgDetail; isOwner: boolean }) {
    // Empty means that the stored logo is shown. After a successful change it stays set, so the
    // picture doesn't flicker back while the new logo is fetched.
    const [preview, setPreview] = useState('');
    const [busy, setBusy] = useState(false);
    const picture = (
        <Picture class='org-logo' src={preview || makeImagesLinkByMediaid(org.logo)} fallback={DEFAULT_AVATAR} />
    );

    /** The new picture shows at once; the stored one comes back when it can't be uploaded. */
    async function store(fileURL: string) {
        // The steps run in order: the preview is on screen before the upload begins. An error in
        // any of them ends up as undefined, so one branch below deals with them all.
        const logo = await previewOf(fileURL)
            .then(setPreview)
            .then(() => upload(fileURL))
            .catch(() => undefined);

        if (!logo) {
            setPreview('');
            toast(t('Setting.message.uploadFailed'), 'error');

            return;
        }
        try {
            // The second callback loads the organization again and compares the logo, which
            // answers whether the edit has taken effect.
            await orMade(
                api.editProfile(org.org_code, { logo }),
                async () => (await loadOrg(org.org_code)).logo === logo
            );
            changeOrg(org, { logo });
            toast(t('Setting.message.updateSuccess'), 'success');
        } catch (error) {
            // Back to the stored logo: the file was uploaded, but the profile wasn't confirmed to
            // use it.
            setPreview('');
            tellLostAnswer(error);
            toast(failureText(error, t('Setting.message.updateFailed')), 'error');
        }
    }

    async function change() {
        const fileURL = await pickPicture({
            album: t('Management.actionSheet.photos'),
            camera: t('Management.actionSheet.camera')
        });

        // Without a picked file nothing happens, and the button is never disabled.
        if (fileURL) {
            setBusy(true);
            // `finally` frees the button whichever way `store` ends. Until then a second picture
            // can't be chosen.
            await store(fileURL).finally(() => setBusy(false));
        }
    }

    return isOwner ? (
        <button type='button' class='logo-box' aria-label={t('Setting.list.logo')} disabled={busy} onClick={change}>
            {picture}
            <span class='logo-mark'>
                <Icon name='camera' size={16} />
            </span>
        </button>
    ) : (
        picture
    );
}

/**
 * The icon also serves as the key of the row, so two entries of one list must not share an icon.
 */
type Entry = [title: string, icon: IconName, run: () => unknown];

function Home({ org, settings, app }: HomeProps) {
    // Decides whether the logo is a button or a plain picture, and whether the pencil beside the
    // name appears.
    const isOwner = org.owner === getItem(SESSION.USER_ID);
    // Returns a handler instead of going at once, so it can be placed in the entries directly.
    const open = (route: string) => () => goPage(route, org.org_code);
    const forMembers: Entry[] = [
        [t('Management.list.contacts'), 'contacts', open('contacts')],
        [t('Management.list.settings'), 'settings', open('set')],
        [t('Management.list.approval'), 'approval', open('approval')],
        [t('Management.list.qrcode'), 'qrcode', open('qrcode')],
        [t('Management.list.share'), 'share', () => openShareBox(org, app, settings.quorvane_url)],
        [t('Management.list.administrators'), 'administrator', open('administrator')]
    ];
    // With request_enabled there are seven rows, the login row last. If it is off or org_settings
    // is missing, only the login row remains.
    const entries: Entry[] = [
        ...(settings.org_settings?.request_enabled ? forMembers : []),
        [t('Management.list.login'), 'computer', open('computer')]
    ];

    return (
        <>
            <header class='org-head'>
                <Logo org={org} isOwner={isOwner} />
                <div>
                    <h1>
                        {nameIn(org)}
                        {isOwner && (
                            <button
                                type='button'
                                class='name-edit'
                                aria-label={t('Setting.list.name')}
                                onClick={() => go('edit')}
                            >
                                <Icon name='edit' size={18} />
                            </button>
                        )}
                    </h1>
                    <p>
                        {t('Management.message.member')}：{org.all_employee_count ?? 0}人
                    </p>
                </div>
                <p class='org-tips'>
                    {t('Management.message.moreFunctions')}：{unescapeString(answerTo(getApiConfig).admin_link)}
                </p>
            </header>
            <Rows>
                {entries.map(([title, icon, run]) => (
                    <Row key={icon} title={title} before={<Icon name={icon} />} onClick={run} />
                ))}
            </Rows>
        </>
    );
}

export function Management({ params }: ScreenProps) {
    const code = orgCodeOf(params);
    const home = useLoaded(async () => {
        // Requested together to save time. Home needs all three, so one failure fails the whole
        // load.
        const [org, settings, app] = await Promise.all([loadOrg(code), getDomainsSetting(), getAppInfo()]);

        return { org, settings, app };
    }, [code]);

    useTitleBar({ title: t('Management.header.title') });
    // Members, requests and settings have web views of their own.
    useReturn(home.reload);
    useOrgChange(() => {
        const org = knownOrg();

        // Swapping only `org` keeps settings and app data and spares three requests. Before the
        // first load has finished there is no value to build on, hence the reload.
        if (org && home.value) {
            home.change({ ...home.value, org });
        } else {
            home.reload();
        }
    });

    return <Loaded of={home}>{loaded => <Home {...loaded} />}</Loaded>;
}
