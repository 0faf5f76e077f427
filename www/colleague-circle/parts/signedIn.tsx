import { useEffect, useState } from 'preact/hooks';

import { type ScreenComponent, type ScreenProps, useTitleBar } from '../../foundation/nav';
import { Late, Loading } from '../../foundation/ui';
import { t } from '../phrases';
import { isSignedIn, signIn } from '../session';

function Title({ title }: { title: string }) {
    useTitleBar({ title });

    return null;
}

/** A screen that stands only once the user is known; `title` is what the title bar says when that takes a while. */
export const signedIn = (Screen: ScreenComponent, title = '', prepared = signIn()) =>
    function SignedIn(props: ScreenProps) {
        const [ready, setReady] = useState(isSignedIn);

        useEffect(() => {
            prepared.then(() => setReady(true));
        }, []);

        return ready ? (
            <Screen {...props} />
        ) : (
            <>
                <Late>
                    <Title title={title} />
                </Late>
                <Loading text={t('component.loadmore.loading')} />
            </>
        );
    };
