import { useRef, useState } from 'preact/hooks';

import type { AppInfo, ShareChannel } from '../../foundation/bridge/services';
import {
    copyText,
    DEFAULT_AVATAR,
    getAppInfo,
    getShareItems,
    Loaded,
    leaveApp,
    makeImagesLinkByMediaid,
    nameIn,
    type OrgDetail,
    openWebView,
    popSwitchOrg,
    qqShare,
    type ScreenProps,
    showErrorMsgAndGetOut,
    showShare,
    useHere,
    useLoaded,
    useTitleBar,
    wxShare
} from '../../foundation/kit';
import { Button, Failed, Loading, Picture, toast } from '../../foundation/ui';
import { api } from '../api';
import { Icon } from '../icons';
import { getShareParams, invitationFrom, type ShareBoxParams } from '../invitation';
import { orgCodeOf } from '../organization';
import { t } from '../phrases';

const shareMap = {
    Q6E_CONTACT: 'send',
    WX_CONTACT: 'wechat',
    WX_CIRCLE: 'circle',
    QQ_CONTACT: 'QQ',
    QQ_ZONE: 'space',
    SYSTEM_WEBVIEW: 'browser',
    COPY_LINK: 'copy'
} as const satisfies Record<ShareChannel, string>;

type Channel = (typeof shareMap)[ShareChannel];

/** Failures come with a text for the user, who is told it in a toast. */
async function shareBy(channel: Channel, params: ShareBoxParams) {
    const { url, title, summary: description, cover_media_id, org_avatar } = params;
    const outside = { type: 'webpage', title, description, data: { url } };
    const scene = channel === 'circle' || channel === 'space' ? 1 : 0;

    switch (channel) {
        case 'send':
            return showShare({ ...params, directly: 'q6e_contact' });
        case 'wechat':
        case 'circle':
            return wxShare({ ...outside, scene, thumb: makeImagesLinkByMediaid(org_avatar, DEFAULT_AVATAR) });
        case 'QQ':
        case 'space':
            return qqShare({ ...outside, scene, thumb_media_id: cover_media_id });
        case 'browser':
            return openWebView({ url, title, use_system_webview: true });
        case 'copy':
            await copyText(url);
            toast(t('Qrcode.message.copySuccessfully'), 'success');
    }
}

/** The picture is drawn by the server, which may take a moment. */
function QRPicture({ address }: { address: string }) {
    const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');

    return (
        <div class='qr-box'>
            {state === 'loading' && <Loading />}
            {state === 'failed' ? (
                <Failed onRetry={() => setState('loading')} />
            ) : (
                <img
                    src={address}
                    alt={t('Qrcode.content.desc1')}
                    hidden={state === 'loading'}
                    onLoad={() => setState('ready')}
                    onError={() => setState('failed')}
                />
            )}
        </div>
    );
}

interface InvitationProps {
    org: OrgDetail;
    channels: Channel[];
    app: AppInfo;
}

function Invitation({ org, channels, app }: InvitationProps) {
    const link = useRef<ShareBoxParams | undefined>(undefined);
    const isHere = useHere();

    /** The link is asked for once, at the first tap. */
    async function share(channel: Channel) {
        link.current ??= await getShareParams(org, invitationFrom(app), DEFAULT_AVATAR);
        if (link.current && isHere()) {
            await shareBy(channel, link.current);
        }
    }

    return (
        <>
            <section class='invitation'>
                <p>{t('Qrcode.content.title')}</p>
                <QRPicture address={api.getQRCode(org.org_code, invitationFrom(app))} />
            </section>
            <section class='channels'>
                <h2>{t('Qrcode.content.other')}</h2>
                <ul>
                    {channels.map(channel => (
                        <li key={channel}>
                            <button type='button' onClick={() => share(channel)}>
                                <span class='channel'>
                                    <Icon name={channel} size={24} />
                                </span>
                                {t(`Qrcode.items.${channel}`)}
                            </button>
                        </li>
                    ))}
                </ul>
            </section>
        </>
    );
}

export function Qrcode({ params }: ScreenProps) {
    const code = orgCodeOf(params);
    const page = useLoaded(async () => {
        try {
            const [org, { items }, app] = await Promise.all([api.getOrgInfo(code), getShareItems(), getAppInfo()]);

            return { org, app, channels: (items ?? []).map(({ type }) => shareMap[type]).filter(Boolean) };
        } catch (error) {
            showErrorMsgAndGetOut(error);
            throw error;
        }
    }, [code]);

    useTitleBar({ title: t('Qrcode.header.title') });

    async function switchOrg() {
        try {
            const org = await popSwitchOrg();

            if (org) {
                page.change({ ...page.value!, org: org as OrgDetail });
            } else {
                leaveApp();
            }
        } catch (error) {
            await showErrorMsgAndGetOut(error);
        }
    }

    return (
        <Loaded of={page}>
            {({ org, channels, app }) => (
                <>
                    {params.caniswitch === 'true' && (
                        <header class='switch-head'>
                            <Picture
                                class='org-logo'
                                src={makeImagesLinkByMediaid(org.logo)}
                                fallback={DEFAULT_AVATAR}
                            />
                            <h1>{nameIn(org)}</h1>
                            {/* A cancelled picker may never answer. */}
                            <Button kind='plain' class='small' onClick={() => void switchOrg()}>
                                {t('Qrcode.button.change')}
                            </Button>
                        </header>
                    )}
                    <Invitation key={org.org_code} org={org} channels={channels} app={app} />
                </>
            )}
        </Loaded>
    );
}
