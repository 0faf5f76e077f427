import { callHost } from '../../foundation/bridge/call';
import { choose } from '../../foundation/ui';
import type { CircleAccount } from '../api/records';
import { t } from '../phrases';

interface Picture {
    /** What is shown, a local address until the page is left. */
    shown: string;
    mediaId: string;
}

/** Only the phone that uploaded the picture knows its id apart from its address. */
export const pictureOf = ({ avatar, avatarLocal }: CircleAccount): Picture => ({
    shown: avatar,
    mediaId: avatarLocal || (avatar ?? '').split('?')[0].split('/').pop()!
});

/** Lets the user pick a picture, and gives its local address. */
export async function pickAvatar() {
    const from = await choose([
        { text: t('home.actionSheet.camera'), value: 'takePhotoWithEdit' as const },
        { text: t('home.actionSheet.photos'), value: 'selectImageWithEdit' as const }
    ]);
    const picked = from && (await callHost('Quorvane_Image', from).catch(() => undefined));

    return picked?.imageURL;
}
