import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';

type Params = Record<string, unknown>;

/** Moves one stack of screens from anywhere; before the stack is drawn, and after it is gone, nothing happens. */
export function createNavigation() {
    const ref = createNavigationContainerRef<Record<string, Params | undefined>>();

    return {
        ref,
        navigate(name: string, params?: Params) {
            if (ref.isReady()) {
                // Back to the screen if the stack holds it already, instead of a second one of it on top.
                ref.dispatch(CommonActions.navigate(name, params, { pop: true }));
            }
        },
        goBack() {
            if (ref.isReady() && ref.canGoBack()) {
                ref.goBack();
            }
        },
        setParams(params: Params) {
            if (ref.isReady()) {
                ref.dispatch(CommonActions.setParams(params));
            }
        }
    };
}
