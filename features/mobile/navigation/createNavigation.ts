import { CommonActions, createNavigationContainerRef, type NavigationContainerRef } from '@react-navigation/native';

type Params = Record<string, unknown>;
type Screens = Record<string, Params | undefined>;

/** Moves one stack of screens from anywhere; before the stack is drawn, and after it is gone, nothing happens. */
export function createNavigation() {
    const ref = createNavigationContainerRef<Screens>();
    const containers = new Set<NavigationContainerRef<Screens>>();

    return {
        ref,
        /** For the container's `ref`. The host may start the next client before it lets go of the last one. */
        attach(container: NavigationContainerRef<Screens> | null) {
            if (!container) {
                return undefined;
            }
            containers.add(container);
            ref.current = container;

            return () => {
                containers.delete(container);
                ref.current = [...containers].at(-1) ?? null;
            };
        },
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
