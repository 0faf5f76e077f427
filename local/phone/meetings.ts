import { HOME, SERVER } from './addresses';
import { note } from './bridge';
import type { FromMeeting, MeetingProps, ToMeeting } from './meeting/messages';
import { phone, update, type WebView } from './state';
import { closeView, openView } from './views';

/** What a meeting has told, newest last, for the panel beside the phone. */
export const meetingEvents = new WeakMap<WebView, { name: string; data: string }[]>();

/** An empty room opens the client's own first screen. */
export function openMeeting(room: string) {
    const { name, avatar, user_id } = phone.person;
    const props: MeetingProps = {
        url: room.trim() ? `${SERVER}/meeting/${encodeURIComponent(room.trim())}` : undefined,
        userInfo: {
            displayName: name,
            email: `${user_id}@quorvane.example`,
            avatarURL: `${SERVER}/api/medias/images/${avatar}`
        },
        flags: { 'welcomepage.enabled': true, 'pip.enabled': true },
        locale: phone.language === 'en' ? 'en_US' : 'zh_CN'
    };

    openView(`${HOME}meet/index.html#${encodeURIComponent(JSON.stringify(props))}`, {
        kind: 'meeting',
        title: room.trim() || 'Quorvane Meet'
    });
}

export const commandMeeting = (view: WebView, message: ToMeeting) => view.frame?.postMessage(message, '*');

export function connectMeetings() {
    addEventListener('message', event => {
        const view = phone.views.find(each => each.kind === 'meeting' && each.frame === event.source);
        const message = event.data as FromMeeting;

        if (!view) {
            return;
        }
        if (message.type === 'left') {
            closeView(view);
        } else if (message.type === 'event') {
            update(() => note(view, message.name, message.data));
            if (message.name === 'READY_TO_CLOSE') {
                closeView(view);
            }
        }
    });
}
