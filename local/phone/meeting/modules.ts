/** Puts the host's modules and the system's dialogs in place. Loaded before the client, which looks for some at once. */
import { DeviceEventEmitter } from 'react-native';

import { YOUTUBE_API_URL } from '../../../features/base/config/build';
import { type AudioDevice, HOST_COMMANDS, type HostModules } from '../../../features/base/host/types';
import { stage } from '../react-native-web/stage';
import { playCalendar } from './calendar';
import type { MeetingProps } from './messages';
import { askPhone, hearPhone, report, tellPhone } from './phone';

/**
 * The slice drops the leading "#", and the rest undoes the encodeURIComponent and JSON.stringify
 * of openMeeting. An empty fragment becomes "{}", so url, flags, userInfo and locale may each be
 * undefined and readers below need their own defaults. Malformed JSON throws here, while the
 * module loads.
 */
export const props: MeetingProps = JSON.parse(decodeURIComponent(location.hash.slice(1)) || '{}');

const DEVICE_CHANGE = 'audio-mode.devices';
const eventSource = { addListener: () => undefined, removeListeners: () => undefined };

/**
 * The list is replaced as a whole by setAudioDevice, and reportDevices sends whichever list is
 * current. A device is identified by its uid if it has one, otherwise by its type.
 */
let audioDevices: AudioDevice[] = [
    { type: 'SPEAKER', selected: true },
    { type: 'EARPIECE', selected: false },
    { type: 'BLUETOOTH', name: 'Office headset', uid: 'bluetooth-1', selected: false }
];
const reportDevices = () => DeviceEventEmitter.emit(DEVICE_CHANGE, audioDevices);

/**
 * Set by the client through setPictureInPictureEnabled and checked by enterPictureInPicture, which
 * refuses while it is false.
 */
let pictureInPicture = false;

const DROPBOX_ACCOUNTS = ['My account', 'Full account', 'Expired account', 'Closed account'];

/** Which of the accounts the user signs in with, from 1 on; 0 for none. */
const choose = (title: string, accounts: string[]) =>
    askPhone({ type: 'ask', title, text: 'Continue to Quorvane Meet with', buttons: ['Cancel', ...accounts] }, () => 1);

const modules: HostModules = {
    AppInfo: {
        sdkVersion: '1.0.0',
        isLiteSDK: false,
        GOOGLE_SERVICES_ENABLED: false,
        version: '5.2.0',
        buildNumber: '1'
    },
    LocaleDetector: { locale: props.locale ?? navigator.language },
    ExternalAPI: {
        ...(Object.fromEntries(HOST_COMMANDS.map(name => [name, `command.${name}`])) as Record<
            (typeof HOST_COMMANDS)[number],
            string
        >),
        ...eventSource,
        // Every event goes to the phone as a report. The request for a small window also needs its
        // own message, because hear in meetings.ts sets view.floating on 'pictureInPicture' and
        // not on the name of an event.
        sendEvent(name, data) {
            report(name, data);
            if (name === 'ENTER_PICTURE_IN_PICTURE') {
                tellPhone({ type: 'pictureInPicture' });
            }
        }
    },
    VLOngoingConference: {
        launch: () => report('Ongoing meeting shown'),
        abort: () => report('Ongoing meeting hidden')
    },
    PictureInPicture: {
        SUPPORTED: true,
        // The phone compares the text of this report literally and copies the value to
        // view.shrinks, which decides between a small window and the button back to the meeting.
        // Change the wording in both places or neither.
        setPictureInPictureEnabled(enabled) {
            pictureInPicture = enabled;
            report('Picture-in-picture allowed', enabled);
        },
        async enterPictureInPicture() {
            if (!pictureInPicture) {
                throw new Error('Picture-in-picture is not allowed now');
            }
            tellPhone({ type: 'pictureInPicture' });
        }
    },
    Proximity: { setEnabled: enabled => report('Proximity sensor', enabled) },
    AndroidSettings: { open: async () => report('System settings opened') },
    AudioMode: {
        ...eventSource,
        DEVICE_CHANGE_EVENT: DEVICE_CHANGE,
        DEFAULT: 0,
        AUDIO_CALL: 1,
        VIDEO_CALL: 2,
        // The mode is an index into these labels, so their order must follow DEFAULT, AUDIO_CALL
        // and VIDEO_CALL: mode 2 reports 'video call'.
        async setMode(mode) {
            report('Audio mode', ['default', 'audio call', 'video call'][mode]);
            reportDevices();
        },
        updateDeviceList: reportDevices,
        // Selects by uid before type: 'SPEAKER' selects the speaker and 'bluetooth-1' the headset,
        // while 'BLUETOOTH' matches nothing, since the headset has a uid. An unknown value leaves
        // no device selected. The new list must be stored before reportDevices sends it.
        setAudioDevice(wanted) {
            audioDevices = audioDevices.map(device => ({
                ...device,
                selected: wanted === (device.uid ?? device.type)
            }));
            report('Audio device', wanted);
            reportDevices();
        }
    },
    Dropbox: {
        ENABLED: true,
        async authorize() {
            // Buttons count from 0 with Cancel first, so account 1 is found at index 0. Cancel
            // gives index -1 and a dialog closed without a button gives -2; both read undefined
            // and end in the error below.
            const token = DROPBOX_ACCOUNTS[(await choose('Dropbox', DROPBOX_ACCOUNTS)) - 1];

            if (!token) {
                throw new Error('The user did not sign in');
            }
            // The expired account gets a date one millisecond in the past, the others one an hour
            // ahead.
            const lasts = token === 'Expired account' ? -1 : 3600_000;

            return { token, rToken: 'dropbox-refresh', expireDate: Date.now() + lasts };
        },
        async getDisplayName(token) {
            // The token is the account's own label, so the later calls can tell from it alone
            // which case to play.
            if (token === 'Closed account') {
                throw new Error('This token opens no account');
            }

            return props.userInfo?.displayName ?? 'Somebody';
        },
        // The full account uses all 2048 MiB of its allowance; any other token uses 1943 MiB,
        // which leaves 105 MiB free.
        getSpaceUsage: async token => ({
            used: (token === 'Full account' ? 2048 : 1943) * 1024 * 1024,
            allocated: 2048 * 1024 * 1024
        })
    },
    SplashScreen: { hide: () => document.getElementById('splash')?.remove() }
};

/** Google's sign-in, as its library expects it. The phone remembers nobody at first. */
const GOOGLE_ACCOUNTS = ['Account with live streams', 'Account without any'];
let googleAccount: string | undefined;
/**
 * Throws at once instead of returning a rejected promise. Its callers are async functions, which
 * turn the error into a rejection that carries the code.
 */
const signedIn = () => {
    if (!googleAccount) {
        throw Object.assign(new Error('Nobody is signed in'), { code: 'SIGN_IN_REQUIRED' });
    }
    const name = props.userInfo?.displayName ?? 'Somebody';

    return { user: { id: googleAccount, email: 'somebody@gmail.example', name }, scopes: [], idToken: null };
};
const google = {
    getConstants: () => ({ SIGN_IN_CANCELLED: 'SIGN_IN_CANCELLED', SIGN_IN_REQUIRED: 'SIGN_IN_REQUIRED' }),
    playServicesAvailable: async () => true,
    configure: async () => undefined,
    signInSilently: async () => signedIn(),
    async signIn() {
        // Cancel or a closed dialog stores undefined, so turning back also forgets an account that
        // was signed in before.
        googleAccount = GOOGLE_ACCOUNTS[(await choose('Google', GOOGLE_ACCOUNTS)) - 1];
        if (!googleAccount) {
            throw Object.assign(new Error('The user turned back'), { code: 'SIGN_IN_CANCELLED' });
        }

        return signedIn();
    },
    async signOut() {
        googleAccount = undefined;

        return null;
    },
    // Only the first account gets the token 'streams'. The second one, and nobody at all, get
    // 'none'; this call does not fail without a sign-in.
    getTokens: async () => ({ idToken: '', accessToken: googleAccount === GOOGLE_ACCOUNTS[0] ? 'streams' : 'none' })
};

/** Google's server is played by this machine's. */
const fetchFromAnywhere = window.fetch.bind(window);

// The browser's fetch was kept, bound to window, before this assignment; otherwise the wrapper
// would call itself. Only addresses given as strings are redirected, while URL and Request objects
// pass unchanged.
window.fetch = (request, options) =>
    fetchFromAnywhere(
        typeof request === 'string' ? request.replace(YOUTUBE_API_URL, `${location.origin}/youtube`) : request,
        options
    );

/** The phone's calendar has meetings, and appointments that can become some. */
const calendar = playCalendar(
    `${props.url?.serverURL ?? ''}`,
    async () =>
        (await askPhone(
            {
                type: 'ask',
                ...(props.locale === 'zh_CN'
                    ? { title: '日历', text: '允许 Quorvane 会议读取和更改您的日历吗？', buttons: ['拒绝', '允许'] }
                    : {
                          title: 'Calendar',
                          text: 'Allow Quorvane Meet to read and change your calendar?',
                          buttons: ['Deny', 'Allow']
                      })
            },
            () => 1
        )) === 1
);

interface Credentials {
    username: string;
    password: string;
}

/** The protected storage of the system. A browser has none, so secrets last as long as this screen. */
const secrets = new Map<string, Credentials>();
/**
 * Entries are kept by service, so a second set for the same service replaces the first. Reading a
 * service without an entry gives false rather than an error, and a reset tells whether there was
 * something to delete.
 */
const keychain = {
    async setGenericPasswordForOptions({ service = '' }, username: string, password: string) {
        secrets.set(service, { username, password });

        return { service, storage: 'memory' };
    },
    async getGenericPasswordForOptions({ service = '' }) {
        const found = secrets.get(service);

        return found ? { ...found, service, storage: 'memory' } : false;
    },
    hasGenericPasswordForOptions: async ({ service = '' }) => secrets.has(service),
    resetGenericPasswordForOptions: async ({ service = '' }) => secrets.delete(service)
};

/** The phone's own bars. */
const SystemBars = { setHidden: (full: boolean) => tellPhone({ type: 'immersive', full }) };

Object.assign(stage.modules, modules, {
    RNGoogleSignin: google,
    RNCalendarEvents: calendar,
    RNKeychainManager: keychain,
    SystemBars
});

stage.exitApp = () => tellPhone({ type: 'left' });
// Resolves as soon as the message is sent; whether the phone could open the address is not
// reported back.
stage.openURL = async url => {
    tellPhone({ type: 'openURL', url });
};
// Text and address travel as one string on separate lines, and an empty one is left out, so no
// blank line appears. With no phone around, the result is 'dismissedAction'.
stage.share = async ({ message = '', title = '', url = '' }) => {
    const shared = await askPhone(
        { type: 'share', title, text: [message, url].filter(Boolean).join('\n') },
        () => false
    );

    return { action: shared ? 'sharedAction' : 'dismissedAction' };
};
// The browser's confirm knows two answers: OK presses the last button and Cancel the first, so
// ['Cancel', 'Delete'] gives 1 or 0. With a single button both give 0. The phone's -1 finds no
// button, and then no onPress runs.
stage.alert = async (title, text = '', buttons = [{ text: 'OK' }]) => {
    const index = await askPhone(
        { type: 'ask', title, text, buttons: buttons.map(button => button.text ?? 'OK') },
        () => (window.confirm(`${title}\n\n${text}`) ? buttons.length - 1 : 0)
    );

    buttons[index]?.onPress?.();
};

// Answers are consumed in hearPhone, so what is not 'back' here is a command. The event name must
// match the strings built for ExternalAPI above, 'command.' followed by the command's name.
hearPhone(message => {
    if (message.type === 'back') {
        stage.pressBack();
    } else {
        DeviceEventEmitter.emit(`command.${message.name}`, message.data);
    }
});
