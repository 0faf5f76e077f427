import { onAppLifecycle } from '../app/lifecycle';

const EVENTS = ['mousedown', 'keydown'] as const;

/** Notes the first touch of a real user. Only browsers have such events, and only they need to know. */
export const middleware = onAppLifecycle(({ dispatch }) => {
    const scope = globalThis as Partial<Pick<Window, 'addEventListener' | 'removeEventListener'>>;
    const stop = () => {
        for (const name of EVENTS) {
            scope.removeEventListener?.(name, notice);
        }
    };
    const notice = ({ isTrusted }: Event) => {
        if (isTrusted) {
            stop();
            dispatch({ type: 'USER_INTERACTION_RECEIVED' });
        }
    };

    for (const name of EVENTS) {
        scope.addEventListener?.(name, notice);
    }

    return stop;
});
