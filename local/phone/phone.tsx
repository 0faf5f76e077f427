/*
 * Draws the simulated phone and starts it: the status bar, the home screen, the open web views,
 * the layers over them and the three keys. What is shown comes from the shared phone state, which
 * the views' functions and update change and Phone reads through usePhone. Views stay mounted in
 * the order they were opened and are only hidden, so that their frames keep their pages. On
 * loading, start first connects the message listeners, then opens what the address asks for and
 * renders last. Alerts from pages pass through a queue of their own.
 */
import './phone.css';
import './ui/home.css';
import './ui/views.css';
import './ui/layers.css';
import './ui/pickers.css';
import './ui/panel.css';

import { render } from 'preact';
import { useEffect, useState } from 'preact/hooks';

import { connectPages } from './bridge';
import { followChanges } from './changes';
import { connectMeetings, openMeeting } from './meetings';
import { services } from './services';
import { enterOrganization } from './services/organization';
import { openOutside } from './services/webView';
import { phone, takeTitle, topView, update, usePhone, type WebView } from './state';
import { t } from './texts';
import { Home } from './ui/Home';
import { Icon } from './ui/icons';
import { Panel } from './ui/Panel';
import { askDialog } from './ui/parts';
import { TextMessage } from './ui/TextMessage';
import { TitleBar } from './ui/TitleBar';
import { useMoving } from './ui/useMoving';
import { closeView, enlarge, frameName, goHome, openView, pressBack } from './views';

/**
 * A meeting is always shown without a title bar; another page has to ask for it in its query, as
 * in '?id=3&fullscreen=1'.
 */
const isFullScreen = (view: WebView) => view.kind === 'meeting' || /[?&]fullscreen=1/.test(view.url);

/** What a web view gives also to pages without the host's script, as far as the browser lets us reach them. */
function serveFrame(view: WebView) {
    const page = view.frame;

    // The browser throws when the document of a page from another origin is read. The catch then
    // also skips open and close, so such a page keeps the browser's own functions. It equally
    // covers a view that has no frame yet.
    try {
        takeTitle(view, page?.document.title);
        Object.assign(page!, { open: (address: string) => void openView(address), close: () => closeView(view) });
    } catch {
        // A local file, or a page from elsewhere.
    }
}

function ViewScreen({ view, hidden }: { view: WebView; hidden: boolean }) {
    // Both flags are needed: floating says that the meeting was asked to shrink, shrinks that the
    // client allows it now. A small view stays visible even when it is not on top, while floating
    // without shrinks is shown by OngoingMeeting.
    const isSmall = view.floating && view.shrinks;
    const { handle, style } = useMoving(() => enlarge(view));

    return (
        <section class='view' hidden={hidden && !isSmall} data-floating={isSmall} style={isSmall ? style : undefined}>
            {!isFullScreen(view) && <TitleBar view={view} />}
            {view.kind === 'outside' ? (
                <div class='outside'>
                    <Icon name='globe' size={48} />
                    <p>{t('outside')}</p>
                    <code>{view.url}</code>
                    <button type='button' class='strong' onClick={() => openOutside(view.url)}>
                        {t('openOutside')}
                    </button>
                </div>
            ) : (
                <iframe
                    // A page learns the phone's language when it loads.
                    key={view.kind === 'app' ? phone.language : 'meeting'}
                    title={view.title || view.url}
                    name={frameName(view)}
                    src={view.url}
                    onLoad={() => serveFrame(view)}
                    allow='camera; microphone; display-capture; autoplay; clipboard-write; fullscreen'
                    ref={frame => {
                        // The ref is called with null when the frame goes away; the check then
                        // keeps the last window. Messages to a meeting are posted to view.frame,
                        // and those from it are recognized by comparing it with event.source.
                        if (frame) {
                            view.frame = frame.contentWindow;
                        }
                    }}
                />
            )}
            {isSmall && <button type='button' class='backdrop' aria-label={view.title} {...handle} />}
            {view.watermark && (
                <div class='watermark' aria-hidden='true'>
                    <span>{`${view.watermark}        `.repeat(150)}</span>
                </div>
            )}
        </section>
    );
}

/** The way back to a meeting that allows no small window now. */
function OngoingMeeting({ view }: { view: WebView }) {
    const { handle, style } = useMoving(() => enlarge(view));

    return (
        <button type='button' class='ongoing' style={style} {...handle}>
            <Icon name='video' size={20} /> {t('backToMeeting')}
        </button>
    );
}

function Clock() {
    const [time, setTime] = useState(() => new Date());

    useEffect(() => {
        // Only hours and minutes are shown, '14:05' out of '14:05:09 …', so a tick every ten
        // seconds keeps the display at most about ten seconds late.
        const timer = setInterval(() => setTime(new Date()), 10_000);

        return () => clearInterval(timer);
    }, []);

    return <time>{time.toTimeString().slice(0, 5)}</time>;
}

function Phone() {
    const { views, layers, toast, loading, accent } = usePhone();
    // Without any view top is undefined: every ViewScreen is then hidden and Home, which is always
    // rendered beneath, shows. A meeting that floats but may not shrink appears in two places, as
    // its own hidden view and as the button that leads back to it.
    const top = topView();
    // Not as they lie on each other: a frame that moves in the document loads anew.
    const asOpened = views.toSorted((one, other) => (one.id < other.id ? -1 : 1));

    return (
        <div class='desk' style={{ '--accent': accent }}>
            <div class='phone' data-landscape={top?.landscape}>
                <div class='status-bar' hidden={top?.immersive}>
                    <Clock />
                    <span>{phone.person.name}</span>
                </div>
                <div class='screen'>
                    <Home />
                    {asOpened.map(view => (
                        <ViewScreen view={view} hidden={view !== top} key={view.id} />
                    ))}
                    {views
                        .filter(({ floating, shrinks }) => floating && !shrinks)
                        .map(view => (
                            <OngoingMeeting view={view} key={view.id} />
                        ))}
                    {layers.map(({ id, content }) => (
                        <div class='layer' key={id}>
                            {content}
                        </div>
                    ))}
                    <TextMessage />
                    {loading && (
                        <div class='loading' data-block={loading.block} role='status'>
                            <div>
                                <i class='spinner' />
                                {loading.title}
                            </div>
                        </div>
                    )}
                    {toast && (
                        <div class='toast' role='status' key={toast.id}>
                            {toast.text}
                        </div>
                    )}
                </div>
                <nav class='keys'>
                    <button type='button' aria-label='Back key' onClick={() => void pressBack()}>
                        <Icon name='back' size={20} />
                    </button>
                    <button type='button' aria-label='Home key' onClick={goHome}>
                        <i class='home-key' />
                    </button>
                    <button
                        type='button'
                        aria-label='Bridge panel'
                        onClick={() => update(() => (phone.panelOpen = !phone.panelOpen))}
                    >
                        <Icon name='panel' size={20} />
                    </button>
                </nav>
            </div>
            {phone.panelOpen && <Panel />}
        </div>
    );
}

/**
 * Holds the texts that are waiting or on show. The key is the text alone, so the same message from
 * a second view is also dropped meanwhile.
 */
const unread = new Set<string>();
/**
 * The end of the queue; each new message is chained to it and becomes the new end.
 */
let reading: Promise<unknown> = Promise.resolve();

/** A message stops its page until it is read: messages come one after the other, and none twice. */
function showAlert(view: WebView, text: string) {
    // With 'A', 'B' and 'A' in quick succession, A is shown, then B, and the second A is dropped
    // if the first is still unread. Whether the view is still open is checked when its turn comes,
    // not when it is queued. The catch must stay before the last step: a dialog that rejects would
    // otherwise leave its text in unread and block all later messages.
    if (!unread.has(text)) {
        unread.add(text);
        reading = reading
            .then(() => (phone.views.includes(view) ? askDialog({ content: text }) : undefined))
            .catch(() => undefined)
            .then(() => unread.delete(text));
    }
}

function start() {
    const parameters = new URLSearchParams(location.search);
    const page = parameters.get('open');
    const room = parameters.get('meet');

    // The listeners come before the first view, so that nothing a page sends early is lost.
    connectPages(services, { alert: showAlert, open: openView });
    connectMeetings();
    followChanges();
    enterOrganization();
    if (page) {
        openView(page);
    }
    // Compared with null because an empty 'meet' is meaningful: '?meet=' opens the client's own
    // first screen, whereas '?open=' opens nothing. If both are given, the meeting is opened
    // second.
    if (room !== null) {
        openMeeting(room, parameters.get('jwt') ?? undefined);
    }
    document.title = `${phone.person.name} · Quorvane`;
    // Escape works as the back key only while the focus is in this document; key events inside a
    // frame do not reach its parent.
    addEventListener('keydown', event => {
        if (event.key === 'Escape') {
            void pressBack();
        }
    });
    addEventListener('mousedown', event => {
        // On a phone neither its keys nor the host's title bar take the focus from the page.
        if ((event.target as Element).closest('nav.keys, header.title-bar')) {
            // Cancelling mousedown prevents the change of focus, but the click still follows, so
            // the buttons keep working.
            event.preventDefault();
        }
    });
    render(<Phone />, document.getElementById('root')!);
}

start();
