/*
 * Shows pictures full page in `Slides`, starting at a given position, and tells a tap from a long
 * press on each. `hold` starts a timer on pointer down and `release` stops it on pointer up or
 * cancel; if it runs out first, `offerToSave` asks and then has the host save the picture. The
 * click that follows reads what the timer left in `press` to decide whether to close.
 */
import { useRef, useState } from 'preact/hooks';

import { callHost } from '../../foundation/bridge/call';
import { choose, openPage, toast } from '../../foundation/ui';
import { t } from '../phrases';
import { Slides } from './Slides';

const LONG_PRESS_MS = 800;

/**
 * Dismissing the choice saves nothing; a save ends in one of two toasts, so a failed host call
 * does not reject.
 */
async function offerToSave(url: string) {
    if (await choose([{ text: t('component.photoViewer.title'), value: true }])) {
        await callHost('Quorvane_Image', 'saveImages', { url }).then(
            () => toast(t('component.photoViewer.saveSuccess'), 'success'),
            () => toast(t('component.photoViewer.saveFailed'), 'error')
        );
    }
}

function Picture({ url, onClose }: { url: string; onClose(): void }) {
    const [failed, setFailed] = useState(false);
    // A ref, since the timer and the handlers must share the latest values and none of them is
    // drawn.
    const press = useRef({ timer: 0, isLong: false });
    const release = () => clearTimeout(press.current.timer);

    function hold() {
        // A second pointer down would otherwise overwrite the id of a running timer, which could
        // then no longer be stopped.
        release();
        press.current = {
            isLong: false,
            timer: window.setTimeout(() => {
                // Lifted after 500 ms, the timer is cleared and the click closes the viewer; after
                // 900 ms this is already true and the click is ignored.
                press.current.isLong = true;
                offerToSave(url);
            }, LONG_PRESS_MS)
        };
    }

    return (
        <button
            type='button'
            class='big-picture'
            onPointerDown={hold}
            onPointerUp={release}
            // The finger moves on to the next picture.
            onPointerCancel={release}
            onContextMenu={event => event.preventDefault()}
            onClick={() => press.current.isLong || onClose()}
        >
            {failed ? t('component.photoViewer.errorMsg') : <img src={url} alt='' onError={() => setFailed(true)} />}
        </button>
    );
}

/** Shows pictures where the host doesn't. A tap closes them, a long one offers to save the picture. */
export const openViewer = (urls: string[], position: number) =>
    void openPage<void>(
        close => (
            <div class='viewer'>
                <Slides start={position}>
                    {urls.map(url => (
                        <Picture key={url} url={url} onClose={close} />
                    ))}
                </Slides>
            </div>
        ),
        t('component.preview')
    );
