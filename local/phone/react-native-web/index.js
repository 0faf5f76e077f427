/** Stands in for `react-native` in a browser: react-native-web, and what a phone has beyond it. */
import { createElement } from 'react';
import { TextInput, View, Linking as WebLinking, Platform as WebPlatform, Text as WebText } from 'react-native-web';

import { stage } from './stage.js';

export * from 'react-native-web';

// Changes the library's own TextInput, so it gives code that asks for the focused input by this
// name the result of currentlyFocusedField.
TextInput.State.currentlyFocusedInput = TextInput.State.currentlyFocusedField;

/** Android puts texts in every script on the side where the layout begins, which is the left one. */
export const Text = ({ style, ...props }) => createElement(WebText, { ...props, style: [LEFT, style] });
/**
 * Comes first in the style list, so a textAlign in the caller's style still wins.
 */
const LEFT = { textAlign: 'left' };

/**
 * Takes precedence over the Platform of the export * above. The select function passes over a web
 * entry: { web: 1, native: 2 } gives 2. It tests for the key, so an android entry that is
 * undefined is still chosen.
 */
export const Platform = {
    ...WebPlatform,
    OS: 'android',
    Version: 34,
    constants: { Version: 34, Release: '14' },
    select: choices => ('android' in choices ? choices.android : 'native' in choices ? choices.native : choices.default)
};

/**
 * Looks each name up on access, so modules put into stage.modules after this file has loaded are
 * found as well.
 */
export const NativeModules = new Proxy(
    {},
    {
        get: (_, name) => stage.modules[name],
        has: (_, name) => name in stage.modules
    }
);

export const TurboModuleRegistry = {
    // A missing module is null here, which callers can test for; getEnforcing gives an empty
    // object instead, so a missing module shows up only when something of it is used.
    get: name => stage.modules[name] ?? null,
    getEnforcing: name => stage.modules[name] ?? {}
};

/**
 * Draws a plain View that carries the native name as an attribute; children and other props are
 * handed on to it.
 */
export const requireNativeComponent = name => props => createElement(View, { ...props, 'data-native': name });
export const codegenNativeComponent = requireNativeComponent;
export const codegenNativeCommands = ({ supportedCommands }) =>
    Object.fromEntries(supportedCommands.map(name => [name, () => undefined]));

export const BackHandler = {
    exitApp: () => stage.exitApp(),
    addEventListener(_event, listener) {
        stage.backListeners.push(listener);

        return {
            remove() {
                // The check matters: for a listener already removed indexOf gives -1, and splice
                // would then take out the last one, which belongs to somebody else.
                const index = stage.backListeners.indexOf(listener);

                if (index >= 0) {
                    stage.backListeners.splice(index, 1);
                }
            }
        };
    }
};

/**
 * Forwards at the time of the call, so the function that modules.ts assigns to stage.alert later
 * is the one used. Share, Linking and exitApp work likewise.
 */
export const Alert = { alert: (...args) => stage.alert(...args) };

export const Share = {
    share: content => stage.share(content),
    sharedAction: 'sharedAction',
    dismissedAction: 'dismissedAction'
};

/**
 * Inherits the rest from the web version and overrides openURL on a new object, leaving the
 * library's own unchanged.
 */
export const Linking = Object.assign(Object.create(WebLinking), { openURL: url => stage.openURL(url) });

export const PermissionsAndroid = {
    PERMISSIONS: {},
    RESULTS: { GRANTED: 'granted', DENIED: 'denied', NEVER_ASK_AGAIN: 'never_ask_again' },
    check: async () => true,
    request: async () => 'granted',
    // Answers for each name asked: ['a', 'b'] gives { a: 'granted', b: 'granted' }, and an empty
    // list an empty object.
    requestMultiple: async names => Object.fromEntries(names.map(name => [name, 'granted']))
};

export const ToastAndroid = { SHORT: 0, LONG: 1, show: () => undefined };
export const Settings = { get: () => undefined, set: () => undefined };
export const DevSettings = { addMenuItem: () => undefined, reload: () => undefined };
export const RootTagContext = { Provider: ({ children }) => children };
export const unstable_batchedUpdates = callback => callback();
