/*
 * Changes the cover of the account in use, with a picture from the camera or album of the phone,
 * or with one that the server recommends. Both ways end in the same request, then edit the local
 * account and close the screen. A picture from the phone has to be uploaded first to get a media
 * id, while a recommended one brings its own.
 */
import { callHost } from '../../foundation/bridge/call';
import { go, useClose, useTitleBar } from '../../foundation/nav';
import { confirm, Empty, eachRow, loading, Photo, Row, Rows, toast, useLoaded } from '../../foundation/ui';
import { edit, me } from '../accounts';
import { client } from '../api';
import type { CircleAccount, RecommendedPicture } from '../api/records';
import { Waiting } from '../parts/Waiting';
import { t } from '../phrases';
import { dropCopies, uploadPicture } from '../pictures';
import { PAGES } from '../routes';
import { accessToken } from '../session';

/** Gives the account with its new cover. Where the answer is lost, the account tells whether it has it. */
const setCover = (account: CircleAccount, mediaId: string) =>
    client.setHeaderBg(account, mediaId).catch(async error => {
        const now = await client.getUserInfoByAid(account._id);

        // The address is searched for the media id. If it isn't there, the first error is passed
        // on, so callers see why the change failed.
        return now.homePageBackground.indexOf(mediaId) < 0 ? Promise.reject(error) : now;
    });

/** Where a new cover for the account in use comes from. */
export function ChangeCover() {
    const close = useClose();

    async function take(from: 'takePhoto' | 'selectImage') {
        // A failed call ends like one that brings no picture: quietly, with the screen left open.
        const picked = await callHost('Quorvane_Image', from).catch(() => undefined);

        if (!picked?.imageURL) {
            return;
        }
        // A failed upload is told inside use, which then returns normally. What arrives here is an
        // error from the steps after it.
        await loading(use(picked.imageURL), t('images.message.loading')).catch(() =>
            toast(t('images.message.modifyFailed'), 'error')
        );
    }

    async function use(picture: string) {
        // Taken before the upload, so the cover goes to the account that was in use when the
        // picture was chosen.
        const account = me();
        const mediaId = await uploadPicture(picture).catch(() => undefined);

        if (!mediaId) {
            toast(t('images.message.uploadFailed'), 'error', 3000);

            return;
        }
        // The address comes from the account the server gives back, since the upload yields just a
        // media id.
        const { homePageBackground } = await setCover(account, mediaId);

        edit(account._id, { homePageBackground });
        dropCopies();
        close();
    }

    useTitleBar({ title: t('images.title.bgImage') });

    return (
        <>
            <Rows>
                <Row title={t('images.items.camera')} onClick={() => take('takePhoto')} />
                <Row title={t('images.items.photos')} onClick={() => take('selectImage')} />
            </Rows>
            <Rows>
                <Row title={t('images.items.picture')} onClick={() => go(PAGES.recommended)} />
            </Rows>
        </>
    );
}

/** Covers that the server offers. */
export function RecommendedCovers() {
    const close = useClose();
    const loaded = useLoaded(async () => client.getRecommendPic(await accessToken()));
    const { value } = loaded;

    async function choose({ mediaId, url }: RecommendedPicture) {
        // Fixed before the question, so the answer applies to the account in use when the cover
        // was tapped.
        const account = me();

        if (
            !(await confirm(t('images.confirm.message'), {
                ok: t('images.confirm.ok'),
                cancel: t('images.confirm.cancel')
            }))
        ) {
            return;
        }
        try {
            await loading(setCover(account, mediaId));
            // The picture's own address is at hand, so the account that setCover gives isn't
            // needed.
            edit(account._id, { homePageBackground: url });
            toast(t('images.message.modifySuccess'), 'success');
            close();
        } catch {
            toast(t('images.message.modifyFailed'), 'error');
        }
    }

    useTitleBar({ title: t('images.title.picture') });

    if (!value) {
        return <Waiting of={loaded} failed={t('home.message.requestFailed')} />;
    }

    // An empty list is a valid answer and gets its own view, unlike a failed request, which is
    // handled above.
    return value.length ? (
        <ul class='covers'>
            {eachRow(value, (picture, at) => (
                <li key={picture.mediaId}>
                    <button type='button' aria-label={`${at + 1}/${value.length}`} onClick={() => choose(picture)}>
                        <Photo src={picture.url} />
                    </button>
                </li>
            ))}
        </ul>
    ) : (
        <Empty />
    );
}
