/*
 * Carries out what a page asks of the screen that it runs in: title, buttons, search bar, sharing,
 * and opening or closing screens. Most handlers change the calling `view` inside `update`, which
 * draws the phone again; flags that aren't drawn are set directly. Sharing runs from the choice of
 * a channel to a contact, the clipboard, a browser window or a confirming dialog. Handlers that
 * keep `send` for later messages return STAY.
 */
import type { OutsideShareOptions, ShareChannel, ShareOptions } from '../../../www/foundation/bridge/services';
import { isOwnPage, resolvePage } from '../addresses';
import { type PhoneServices, STAY } from '../bridge';
import { ask, toast } from '../layers';
import { everybody } from '../platform';
import { phone, update, type WebView } from '../state';
import { t } from '../texts';
import { Icon, type IconName } from '../ui/icons';
import { pickPeople } from '../ui/PeoplePicker';
import { askDialog, Sheet } from '../ui/parts';
import { closeView, openView } from '../views';

/**
 * The order here is the order of the buttons in the sheet and of `getShareItems`. Each type is
 * also the key of its label in the texts.
 */
const CHANNELS: [ShareChannel, IconName][] = [
    ['Q6E_CONTACT', 'chat'],
    ['WX_CONTACT', 'people'],
    ['WX_CIRCLE', 'ring'],
    ['QQ_CONTACT', 'person'],
    ['QQ_ZONE', 'flag'],
    ['SYSTEM_WEBVIEW', 'globe'],
    ['COPY_LINK', 'link']
];

export const openOutside = (url: string) => window.open(url, '_blank', 'noopener');

async function copy(text: string) {
    // A phone that isn't in front, or a local file, may not write the clipboard.
    await navigator.clipboard?.writeText(text).catch(() => undefined);
    // Shown even when the clipboard refused, since the rejection is swallowed above.
    toast(t('copied'));
}

/**
 * The user is taken out of the list first, so nobody shares with himself. The toast names the
 * title and everyone chosen.
 */
async function shareWithContact(title = '') {
    const others = (await everybody()).filter(({ user_id }) => user_id !== phone.person.user_id);
    const choice = await pickPeople({ title: t('shareTo'), people: others });

    toast(`${t('shared')}: ${title} → ${choice.people.map(person => person.name).join(', ')}`);
}

/**
 * Asks for a channel unless `directly` already names the contact one, then hands over to the
 * function for that channel. Closing the sheet calls `cancel`, so nothing below runs.
 */
export async function share(options: ShareOptions) {
    const { url = '', title } = options;

    if (options.directly === 'q6e_contact') {
        return shareWithContact(title);
    }
    const channel = await ask<ShareChannel>((done, cancel) => (
        <Sheet onClose={cancel}>
            <h2 class='sheet-title'>{t('shareTo')}</h2>
            {title && <p class='sheet-note'>{title}</p>}
            <div class='channels'>
                {CHANNELS.map(([type, icon]) => (
                    <button type='button' key={type} onClick={() => done(type)}>
                        <Icon name={icon} />
                        <small>{t(type)}</small>
                    </button>
                ))}
            </div>
            <button type='button' class='row quiet' onClick={cancel}>
                {t('cancel')}
            </button>
        </Sheet>
    ));

    switch (channel) {
        case 'Q6E_CONTACT':
            return shareWithContact(title);
        case 'COPY_LINK':
            return copy(url);
        // The text may hold more than an address: the first stretch from `http` or `https` up to
        // the next white space is opened, or the whole text if there is none.
        case 'SYSTEM_WEBVIEW':
            // A meeting comes with its whole invitation.
            openOutside(/https?:\S+/.exec(url)?.[0] ?? url);

            return;
        // The channels that are left all lead to another app, which a dialog stands in for.
        default:
            await shareOutside(channel, { title, description: options.summary, data: { url } });
    }
}

async function shareOutside(channel: ShareChannel, { title, description, data }: OutsideShareOptions) {
    const name = t(channel);
    // Missing parts are dropped, so a share with only a title and an address gives two lines
    // without a gap.
    const content = [title, description, data?.url].filter(Boolean).join('\n');

    // Undefined means not confirmed and becomes an error, so the page can tell this from a
    // finished share.
    if ((await askDialog({ title: name, content, cancel: t('cancel') })) === undefined) {
        throw new Error('The user did not share');
    }
    toast(`${t('shared')}: ${name}`);
}

function setSearch(view: WebView, search: WebView['search']) {
    update(() => (view.search = search));
}

export const Quorvane_WebView: PhoneServices['Quorvane_WebView'] = {
    title: ({ view }, text) => update(() => (view.title = text)),
    visibleLeftButton: ({ view }, { showBack, showClose }) =>
        update(() => Object.assign(view, { showBack, showClose })),
    changeLeftButton: ({ view }, buttons) => update(() => (view.left = buttons)),
    leftButton: ({ view }, script) => update(() => (view.leftScript = script)),
    // Puts back the host's own button: the page's buttons and script go, back is shown and close
    // is hidden.
    clearLeftButton: ({ view }) =>
        update(() => Object.assign(view, { left: undefined, leftScript: undefined, showBack: true, showClose: false })),
    // Each call replaces all groups; nothing is added to those from before.
    rightButtons: ({ view }, ...groups) => update(() => (view.right = groups)),
    clearRightButtons: ({ view }) => update(() => (view.right = [])),
    // Any state other than 'lock', in whatever case, unlocks.
    navigation: ({ view }, state) => update(() => (view.locked = state.toLowerCase() === 'lock')),
    searchBar({ view, send }, options) {
        // Hiding drops the stored `send` together with the bar, so this call has nothing to stay
        // open for.
        if (!options.visible) {
            setSearch(view, undefined);

            return;
        }
        setSearch(view, { hint: options.hint, send: (action, content) => send({ action, content }) });

        return STAY;
    },
    openWebView({ view }, options) {
        // Relative addresses are resolved against the page that asks, not against the phone.
        const url = resolvePage(options.url, view.url);

        // The wish for the system browser counts only for outside pages; the phone's own pages
        // open as a screen in any case.
        if (options.use_system_webview && !isOwnPage(url)) {
            openOutside(url);
        } else {
            openView(url, { title: options.title ?? '' });
        }
    },
    exit: ({ view }) => closeView(view),
    // A bare text is taken as the title, so both forms of the call reach `share` as a record.
    share: (_, options) => share(typeof options === 'string' ? { title: options } : options),
    // Any truthy `scene` means the circle, while 0 or none means a single contact.
    wxShare: (_, options) => shareOutside(options.scene ? 'WX_CIRCLE' : 'WX_CONTACT', options),
    qqShare: (_, options) => shareOutside(options.scene ? 'QQ_ZONE' : 'QQ_CONTACT', options),
    getShareItems: () => ({ items: CHANNELS.map(([type]) => ({ type })) }),
    copyText: (_, { text }) => copy(text),
    messageChannel({ view, send }) {
        // Entries pile up in the view's `channels`; the name tells them from those that
        // `CoreAndroid` adds.
        view.channels.push({ name: 'Quorvane_WebView', send: message => send(message as never) });

        return STAY;
    },
    overrideBack({ view }) {
        view.overridesBack.Quorvane_WebView = true;
    },
    async voiceToText() {
        const text = await askDialog({ title: t('speech'), input: '', cancel: t('cancel') });

        if (!text) {
            throw new Error('Nothing was said');
        }

        return { text };
    },
    // Falls back from `content` to `text` to the person's name. Only null and undefined fall
    // through, so an empty content stays empty.
    addWaterMask: ({ view }, options) =>
        update(() => (view.watermark = String(options.content ?? options.text ?? phone.person.name))),
    removeWaterMask: ({ view }) => update(() => (view.watermark = undefined)),
    // Searches the options as JSON text, so 'landscape' counts under any key and in any case;
    // without it the view turns upright.
    changeOrientation: ({ view }, options) =>
        update(() => (view.landscape = /landscape/i.test(JSON.stringify(options)))),
    registerShakeListener({ view }) {
        view.hearsShakes = true;
    },
    unregisterShakeListener({ view }) {
        view.hearsShakes = false;
    },
    toActivity: (_, { activity }) => toast(activity)
};
