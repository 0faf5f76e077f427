import { useState } from 'preact/hooks';

import { type ScreenComponent, type ScreenProps, useShown } from '../../foundation/nav';
import { Failed, Header, Loading } from '../../foundation/ui';
import { me, signIn } from '../api';
import { tellFailure } from './failures';

/** A screen that stands only once the user is known; only a restart on it ever shows the wait. */
export const signedIn = (Screen: ScreenComponent) =>
    function SignedIn(props: ScreenProps) {
        const [state, setState] = useState<'waiting' | 'ready' | 'failed'>(me() ? 'ready' : 'waiting');

        function enter() {
            signIn().then(
                () => setState('ready'),
                error => {
                    setState('failed');
                    tellFailure(error, '用户鉴权失败');
                }
            );
        }

        useShown(() => {
            if (state === 'waiting') {
                enter();
            }
        });
        if (state === 'ready') {
            return <Screen {...props} />;
        }

        return (
            <>
                <Header title='日程管理' />
                {state === 'waiting' ? <Loading /> : <Failed onRetry={enter} />}
            </>
        );
    };
