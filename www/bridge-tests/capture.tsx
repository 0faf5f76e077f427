/** The host hands pictures and videos to a page as text; this page also takes them from its own file choosers. */
import { render } from 'preact';
import { useEffect, useRef, useState } from 'preact/hooks';

import { toDataUrl } from '../foundation/host/files';
import { publish } from '../foundation/page/hooks';

import './style.css';

const PLAY_AFTER_MS = 1000;

const choosers = [
    { text: '拍照', accept: 'image/*', camera: true },
    { text: '选择图片', accept: 'image/*', camera: false },
    { text: '录像', accept: 'video/*', camera: true },
    { text: '选择视频', accept: 'video/*', camera: false }
];

function Capture() {
    const [picture, setPicture] = useState('');
    const [video, setVideo] = useState('');
    const player = useRef<HTMLVideoElement>(null);

    function showPicture(data: string) {
        if (data) {
            setPicture(`data:image/png;base64,${data}`);
        }
    }

    function showVideo(data: string) {
        setVideo(`data:video/mp4;base64,${data}`);
        setTimeout(() => player.current?.play().catch(() => undefined), PLAY_AFTER_MS);
    }

    useEffect(() => {
        publish('onCaptureFinished', showPicture);
        publish('onRecordFinished', showVideo);
    });

    async function take(file: File | undefined) {
        if (file) {
            const data = (await toDataUrl(file)).split(',')[1];

            file.type.startsWith('video') ? showVideo(data) : showPicture(data);
        }
    }

    return (
        <main class='test'>
            <h1>这是网页</h1>
            <div class='choosers'>
                {choosers.map(({ text, accept, camera }) => (
                    <label class='button plain' key={text}>
                        {text}
                        <input
                            type='file'
                            accept={accept}
                            capture={camera ? 'environment' : undefined}
                            onChange={event => take(event.currentTarget.files?.[0])}
                        />
                    </label>
                ))}
            </div>
            {picture && <img src={picture} alt='' />}
            {/* biome-ignore lint/a11y/useMediaCaption: whatever was just recorded has no captions. */}
            <video ref={player} src={video || undefined} controls playsInline />
        </main>
    );
}

render(<Capture />, document.getElementById('app')!);
