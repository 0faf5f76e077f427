import type { ScreenComponent, ScreenProps } from '../../foundation/nav';
import { Header } from '../../foundation/ui';
import { me, signIn } from '../api';
import { useTold, Waiting } from './loading';

/** A screen that stands only once the user is known; only a restart on it ever shows the wait. */
export const signedIn = (Screen: ScreenComponent) =>
    function SignedIn(props: ScreenProps) {
        const user = useTold(signIn);

        return me() ? (
            <Screen {...props} />
        ) : (
            <>
                <Header title='日程管理' />
                <Waiting of={user} />
            </>
        );
    };
