import { HOME, SERVER } from './addresses';
import { note } from './bridge';
import type { FromMeeting, MeetingProps, ToMeeting } from './meeting/messages';
import { isFromPeer, PEER } from './peers';
import { openOutside, share } from './services/webView';
import { phone, update, type WebView } from './state';
import { askButtons } from './ui/parts';
import { closeView, openView } from './views';

/** One address for everybody, whatever the host name of the phone, so that an invitation works on each. */
const MEETINGS = SERVER.replace(/\/\/[\w-]+\.localhost/, '//localhost');

/** An empty room opens the client's own first screen, to which it then also returns after a meeting. */
export function openMeeting(name: string, jwt?: string) {
    const room = name.trim();
    const { name: displayName, avatar, user_id } = phone.person;
    const props: MeetingProps = {
        url: { serverURL: `${MEETINGS}/meeting/`, room: room || undefined, jwt },
        userInfo: {
            displayName,
            email: `${user_id}@quorvane.example`,
            avatarURL: `${SERVER}/api/medias/images/${avatar}`
        },
        flags: {
            'pip.enabled': true,
            // Whoever comes by the start page sees every step on the way.
            ...(!room && {
                'calendar.enabled': true,
                'prejoinpage.enabled': true,
                'unsaferoomwarning.enabled': true,
                'welcomepage.enabled': true
            })
        },
        locale: phone.language === 'en' ? 'en_US' : 'zh_CN'
    };

    // In two meetings at once, each would hear what is said to the other.
    for (const view of phone.views.filter(({ kind }) => kind === 'meeting')) {
        closeView(view);
    }
    openView(`${HOME}meet/index.html#${encodeURIComponent(JSON.stringify(props))}`, {
        kind: 'meeting',
        title: room || 'Quorvane Meet'
    });
}

/** The phone opens a meeting's link itself; any other is for the browser, and so are the pages of the login. */
function openLink(url: string) {
    const { href, pathname, searchParams } = new URL(url);
    const [, room] = /^\/meeting\/(?!(?:token|logged-out)$)([^/]+)$/.exec(pathname) ?? [];

    if (room && href.startsWith(MEETINGS)) {
        openMeeting(decodeURIComponent(room), searchParams.get('jwt') ?? undefined);
    } else {
        openOutside(url);
    }
}

export const commandMeeting = (view: WebView, message: ToMeeting) => view.frame?.postMessage(message, PEER);

function hear(view: WebView, message: FromMeeting) {
    const answer = (value: unknown) =>
        'id' in message && commandMeeting(view, { type: 'answer', id: message.id, value });

    switch (message.type) {
        case 'event':
            note(view, message.name, message.data);
            if (message.name === 'CONFERENCE_WILL_JOIN') {
                // From here on only the client closes the screen: it also ends conferences on its way into another room.
                view.meeting = true;
            }
            if (message.name === 'Picture-in-picture allowed') {
                update(() => (view.shrinks = Boolean(message.data)));
            }
            if (message.name === 'READY_TO_CLOSE') {
                closeView(view);
            }
            break;
        case 'left':
            closeView(view);
            break;
        case 'ask':
            askButtons(message.title, message.text, message.buttons).then(answer, () => answer(-1));
            break;
        case 'share':
            share({ title: message.title, url: message.text }).then(
                () => answer(true),
                () => answer(false)
            );
            break;
        case 'openURL':
            openLink(message.url);
            break;
        case 'pictureInPicture':
            update(() => (view.floating = true));
            break;
        case 'immersive':
            update(() => (view.immersive = message.full));
    }
}

export function connectMeetings() {
    addEventListener('message', event => {
        const view = phone.views.find(each => each.kind === 'meeting' && each.frame === event.source);

        if (view && isFromPeer(event)) {
            view.running = true;
            hear(view, event.data);
        }
    });
}
