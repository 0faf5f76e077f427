import { callHost } from '../bridge/call';
import { isInsideHost } from '../bridge/globals';
import type { HostButton } from '../bridge/services';
import { callText, publish } from '../page/hooks';

export interface TitleButton {
    title?: string;
    /** An icon number as text, "iconfont://" and a name, or a data URL. Without one the title is shown. */
    icon?: string;
    /** "theme://" and a colour name. */
    tint?: string;
    disabled?: boolean;
    /** The global name under which the host calls `onTap`: "publishTopic", "pageHooks.selectAll". */
    hook: string;
    /** Handed back to `onTap` by the host's script, so only plain values. */
    args?: readonly unknown[];
    onTap(...args: any[]): void;
}

/** One title-bar button that opens a menu of the others. */
export type TitleMenu = [face: Pick<TitleButton, 'title' | 'icon' | 'tint'>, ...entries: TitleButton[]];

export interface TitleBar {
    title: string;
    right?: (TitleButton | TitleMenu)[];
    /** Replaces the host's back button. */
    left?: TitleButton;
    showBack?: boolean;
    showClose?: boolean;
}

/** The framework apps give each screen a fresh left side: a back button and no close button. */
export const titleBarStyle = { resetLeft: false };

let newest = 0;

const toHostButton = ({ title = '', icon = '-1', tint, disabled, hook, args }: TitleButton): HostButton => ({
    icon,
    title,
    action: 'js',
    value: callText(hook, args),
    disable: Boolean(disabled),
    ...(tint && { tintColor: tint })
});

const toGroup = (entry: TitleButton | TitleMenu): HostButton[] =>
    Array.isArray(entry)
        ? entry.map((button, at) =>
              at
                  ? toHostButton(button as TitleButton)
                  : { ...toHostButton({ ...button } as TitleButton), action: 'list', value: '' }
          )
        : [toHostButton(entry)];

/** Makes the functions behind the buttons known to the host. */
export function publishButtons({ left, right = [] }: TitleBar) {
    for (const entry of [left, ...right]) {
        for (const button of Array.isArray(entry) ? (entry.slice(1) as TitleButton[]) : entry ? [entry] : []) {
            publish(button.hook, button.onTap);
        }
    }
}

const ignore = () => undefined;

/** Clears the bar, then sets it. A screen that left meanwhile sets nothing. */
export async function setTitleBar(bar: TitleBar) {
    const turn = ++newest;

    if (!isInsideHost()) {
        document.title = bar.title;

        return;
    }
    if (titleBarStyle.resetLeft) {
        callHost('Quorvane_WebView', 'clearLeftButton').catch(ignore);
    }
    await callHost('Quorvane_WebView', 'clearRightButtons').catch(ignore);
    if (turn !== newest) {
        return;
    }
    const { showBack = true, showClose = false } = bar;

    if (titleBarStyle.resetLeft || bar.showBack !== undefined || bar.showClose !== undefined) {
        callHost('Quorvane_WebView', 'visibleLeftButton', { showBack, showClose }).catch(ignore);
    }
    callHost('Quorvane_WebView', 'title', bar.title).catch(ignore);
    if (bar.left) {
        callHost('Quorvane_WebView', 'changeLeftButton', [toHostButton(bar.left)]).catch(ignore);
    }
    if (bar.right?.length) {
        callHost('Quorvane_WebView', 'rightButtons', ...bar.right.map(toGroup)).catch(ignore);
    }
}

export const setTitle = (title: string) => {
    document.title = title;
    callHost('Quorvane_WebView', 'title', title).catch(ignore);
};

let locks = 0;

/** Keeps the title bar from answering while a dialog waits; the bar is free again when the last lock is given back. */
export function lockTitleBar(): () => void {
    let held = true;

    if (++locks === 1) {
        callHost('Quorvane_WebView', 'navigation', 'Lock').catch(ignore);
    }

    return () => {
        if (held) {
            held = false;
            if (--locks === 0) {
                callHost('Quorvane_WebView', 'navigation', 'unLock').catch(ignore);
            }
        }
    };
}
