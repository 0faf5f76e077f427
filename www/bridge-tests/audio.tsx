/** Plays a voice message from the platform, which wants to know who listens. */
import { render } from 'preact';
import { useEffect, useRef, useState } from 'preact/hooks';

import { callHost } from '../foundation/bridge/call';
import { joinUrl, withQuery } from '../foundation/page/address';
import { Button } from '../foundation/ui';

import './style.css';

const MEDIA = '0123456789abcdef0123456789abcdef';

async function findVoice() {
    const [{ _ApiUrl = '' }, { login_token }] = await Promise.all([
        callHost('Quorvane_LightApp', 'getConfig', '_ApiUrl'),
        callHost('Quorvane_Auth', 'getLoginUserInfo')
    ]);

    return withQuery(joinUrl(_ApiUrl, `v1/medias/${MEDIA}/voice`), { access_token: login_token.access_token });
}

function Audio() {
    const [source, setSource] = useState<string>();
    const [failure, setFailure] = useState('');
    const player = useRef<HTMLAudioElement>(null);

    useEffect(() => {
        findVoice().then(setSource, error => setFailure(String(error)));
    }, []);

    return (
        <main class='test'>
            {/* biome-ignore lint/a11y/useMediaCaption: a voice message is only sound. */}
            <audio
                ref={player}
                src={source}
                controls
                onError={() => setFailure('The voice message could not be played')}
            />
            <Button disabled={!source} onClick={() => player.current?.play().catch(() => undefined)}>
                播放mp3
            </Button>
            <Button kind='plain' disabled={!source} onClick={() => player.current?.pause()}>
                暂停mp3
            </Button>
            {failure && <p role='alert'>{failure}</p>}
        </main>
    );
}

render(<Audio />, document.getElementById('app')!);
