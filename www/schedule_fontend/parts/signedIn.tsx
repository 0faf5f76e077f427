import type { ScreenComponent, ScreenProps } from '../../foundation/nav';
import { Header, useLoaded } from '../../foundation/ui';
import { me, signIn } from '../api';
import { told, Waiting } from './loading';

/** A screen that stands only once the user is known; only a restart on it ever shows the wait. */
export const signedIn = (Screen: ScreenComponent) =>
    function SignedIn(props: ScreenProps) {
        const user = useLoaded(() => told(signIn()));

        return me() ? (
            <Screen {...props} />
        ) : (
            <>
                <Header title='日程管理' />
                <Waiting of={user} />
            </>
        );
    };
