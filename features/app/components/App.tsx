/*
 * Draws the client's React tree around one store and turns the host's property changes into
 * navigation. Mounting loads what was stored, creates the store, applies the host's flags, waits
 * until navigation is ready, applies the user's details and then opens the address. Later changes
 * of the address or the timestamp wait for that same start. The module's `latest` lets a new
 * instance end the one before it, and an instance that ends during its start neither announces
 * itself nor opens anything.
 */
import { Component, type ErrorInfo, type ReactNode } from 'react';
import { I18nextProvider } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { appWillMount, appWillUnmount } from '../../base/app/actions';
import type { AppProps, RootComponent } from '../../base/app/types';
import { DialogHost } from '../../base/dialog/components/DialogHost';
import { SheetHost } from '../../base/dialog/components/SheetHost';
import { host } from '../../base/host/modules';
import { i18nInstance } from '../../base/i18n/i18next';
import { forScreens } from '../../base/redux/forScreens';
import { clientResized, setSafeAreaInsets } from '../../base/responsive-ui/actions';
import { LayoutSizeWatcher } from '../../base/responsive-ui/components/LayoutSizeWatcher';
import type { SafeAreaInsets } from '../../base/responsive-ui/types';
import { SoundCollection } from '../../base/sounds/components/SoundCollection';
import { createDeferred } from '../../base/util/helpers';
import { toURLString } from '../../base/util/uri';
import { appNavigate } from '../../meeting-entry/actions';
import { RootNavigationContainer } from '../../mobile/navigation/components/RootNavigationContainer';
import { FlyingReactions } from '../../reactions/components/FlyingReactions';
import { type ClientStore, createStore, loadStoredState } from '../createStore';
import { dialogs, sheets } from '../dialogList';
import { ignoreFatalErrors } from '../fatalErrors';
import { applyFlags, applyUserDetails } from '../hostProps';
import { logger } from '../logger';
import { rootScreens } from '../screenList';
import { CrashScreen } from './CrashScreen';

interface State {
    /**
     * Missing until the stored state is loaded; `render` draws nothing before that, and dispatches
     * with `?.` do nothing.
     */
    store?: ClientStore;
    /** The host's flags are in the state, on which the choice of screens depends. */
    hasFlags?: boolean;
    /** A screen could not be drawn. */
    hasCrashed?: boolean;
}

/** The host may let go of a client only after it has started the next. There is one microphone, and one screen to fill. */
let latest: App | undefined;

/** The client, as the host starts it by its properties and moves it by their changes. */
export class App extends Component<AppProps, State> implements RootComponent {
    override state: State = {};

    /**
     * Resolved at the end of the start, which `componentDidUpdate` waits for. If the client ends
     * while it starts, this stays pending, and so do the updates that wait for it.
     */
    private started = createDeferred();
    /**
     * Goes from false to true once. The next client and React's unmounting may both call `end`,
     * and the store must hear of it a single time.
     */
    private hasEnded = false;

    /**
     * React merges this into the state when something below fails to draw, so `store` and
     * `hasFlags` survive and a retry can draw the same client again.
     */
    static getDerivedStateFromError = (): State => ({ hasCrashed: true });

    constructor(props: AppProps) {
        super(props);
        ignoreFatalErrors();
    }

    /**
     * An error in loading or starting is logged and not thrown on: the steps after it still run
     * with whatever store there is, so the splash screen does not stay up for good.
     */
    override async componentDidMount() {
        latest?.end();
        latest = this;
        try {
            await loadStoredState();
            await this.start(forScreens(createStore()));
        } catch (error) {
            logger.error('The client does not start as it should', error);
        }
        // The waits above leave time for an unmount or a next client. One that has ended must not
        // touch the store or open a meeting again.
        if (this.hasEnded) {
            return;
        }
        this.state.store?.dispatch(appWillMount(this));
        // Updates that waited go on only after this synchronous stretch, so the `open` below comes
        // before theirs.
        this.started.resolve();
        this.open();
        host.SplashScreen?.hide();
        logger.info(`Loaded SDK ${host.AppInfo?.sdkVersion}${host.AppInfo?.isLiteSDK ? ' (lite)' : ''}`);
    }

    override async componentDidUpdate(previous: AppProps) {
        const { timestamp, url } = this.props;

        // Addresses are compared as strings, so a new object for the same address is no change. A
        // new timestamp is one, which lets the host open the same address again.
        if (toURLString(previous.url) !== toURLString(url) || previous.timestamp !== timestamp) {
            await this.started.promise;
            this.open();
        }
    }

    override componentWillUnmount() {
        this.end();
    }

    override componentDidCatch(error: Error, info: ErrorInfo) {
        logger.error(error, info);
    }

    private end() {
        if (!this.hasEnded) {
            this.hasEnded = true;
            this.state.store?.dispatch(appWillUnmount(this));
        }
    }

    private async start(store: ClientStore) {
        // The order matters: the providers need the store, the screens are drawn only with
        // `hasFlags`, and `untilReady` waits for the navigation that is drawn with them. Waiting
        // before that change would block the start.
        await this.change({ store });
        applyFlags(store, this.props);
        await this.change({ hasFlags: true });
        await untilReady(store);
        applyUserDetails(store, this.props);
    }

    private change(state: State) {
        // React calls back once the state is committed, so after an `await` both `this.state` and
        // the drawn tree are up to date.
        return new Promise<void>(resolve => this.setState(state, resolve));
    }

    private open() {
        // Reads the properties when it runs, not when the change came, so a call that had to wait
        // opens the newest address.
        this.state.store
            ?.dispatch(appNavigate(toURLString(this.props.url)))
            .catch(error => logger.error('The meeting cannot be opened', error));
    }

    private onDimensionsChanged = (width: number, height: number) => {
        this.state.store?.dispatch(clientResized(width, height));
    };

    private onSafeAreaInsetsChanged = (insets: SafeAreaInsets) => {
        this.state.store?.dispatch(setSafeAreaInsets(insets));
    };

    override render(): ReactNode {
        const { hasCrashed, hasFlags, store } = this.state;

        // The crash screen replaces the navigation, sounds and dialogs but stays inside the
        // providers, since it translates and dispatches too. Clearing `hasCrashed` mounts all of
        // those anew.
        return (
            store && (
                <I18nextProvider i18n={i18nInstance}>
                    <Provider store={store as any}>
                        <SafeAreaProvider>
                            {hasCrashed ? (
                                <CrashScreen onRetry={() => this.setState({ hasCrashed: false })} />
                            ) : (
                                <>
                                    <LayoutSizeWatcher
                                        onDimensionsChanged={this.onDimensionsChanged}
                                        onSafeAreaInsetsChanged={this.onSafeAreaInsetsChanged}
                                    >
                                        {hasFlags && <RootNavigationContainer screens={rootScreens} />}
                                    </LayoutSizeWatcher>
                                    <SoundCollection />
                                    <View pointerEvents='box-none' style={StyleSheet.absoluteFill}>
                                        <SheetHost sheets={sheets} />
                                        <DialogHost dialogs={dialogs} />
                                        <FlyingReactions />
                                    </View>
                                </>
                            )}
                        </SafeAreaProvider>
                    </Provider>
                </I18nextProvider>
            )
        );
    }
}

/** Resolves once the root navigation can be moved. */
function untilReady(store: ClientStore) {
    const isReady = () => store.getState()['features/app'].ready;

    return new Promise<void>(resolve => {
        // A subscription tells only of later changes, so a state that is ready already has to be
        // checked first, or the promise might never resolve.
        if (isReady()) {
            resolve();

            return;
        }
        const unsubscribe = store.subscribe(() => {
            if (isReady()) {
                unsubscribe();
                resolve();
            }
        });
    });
}
