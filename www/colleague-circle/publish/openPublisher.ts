import { callHost } from '../../foundation/bridge/call';
import type { PickedImage } from '../../foundation/bridge/services';
import { go } from '../../foundation/nav';
import { choose } from '../../foundation/ui';
import type { TopicContent } from '../api/records';
import { t } from '../phrases';
import { PAGES } from '../routes';

export type Kind = TopicContent['kind'] | 'share';

/** The pictures that are taken along; none when the host gave none. */
export const takePhoto = async (): Promise<PickedImage[]> => {
    const photo = await callHost('Quorvane_Image', 'takePhoto').catch(() => undefined);

    return photo ? [photo] : [];
};

export const pickPhotos = async (imageKeys: string[] = []): Promise<PickedImage[]> =>
    (await (imageKeys.length
        ? callHost('Quorvane_Image', 'selectImages', { imageKeys })
        : callHost('Quorvane_Image', 'selectImages')
    ).catch(() => undefined)) ?? [];

/** Where the pictures of a post come from, in the order of the sheet. */
export const photoSources = () => [
    { text: t('home.actionSheet.camera'), value: takePhoto },
    { text: t('home.actionSheet.photos'), value: pickPhotos }
];

const openPublisher = (kind: Kind, pictures?: PickedImage[]) => go(PAGES.publish, { kind }, { pictures });

/** Asks what to post, and goes there. */
export async function publishChoice({ withText = true } = {}) {
    const open = await choose([
        ...photoSources().map(({ text, value: pick }) => ({
            text,
            value: async () => openPublisher('textImg', await pick())
        })),
        { text: t('home.actionSheet.links'), value: async () => openPublisher('quote') },
        ...(withText ? [{ text: t('home.actionSheet.text'), value: async () => openPublisher('text') }] : [])
    ]);

    await open?.();
}
