import { callHost } from '../bridge/call';
import { isInsideHost } from '../bridge/globals';
import type { Arguments, HostButton, HostServices } from '../bridge/services';
import { afterFrame } from '../page/frame';
import { callText, publish } from '../page/hooks';
import { DOUBLE_TAP, isBarShielded } from '../page/taps';
import { isAtWork } from './work';

/** The host's icons that have a number. */
export const ICON = { add: '2', search: '6', qrcode: '8', back: '9' } as const;

interface TitleButton {
    title?: string;
    /** One of `ICON`, "iconfont://" and a name, or "base64:" and a PNG. Without one the title is shown. */
    icon?: string;
    /** "theme://" and a colour name. */
    tint?: string;
    disabled?: boolean;
    /** The global name under which the host calls `onTap`: "publishTopic", "pageHooks.selectAll". */
    hook: string;
    /** Handed back to `onTap` by the host's script, so only plain values. */
    args?: readonly unknown[];
    /** While a returned promise is pending the button takes no second tap. */
    onTap(...args: any[]): unknown;
}

/** One title-bar button that opens a menu of the others. */
type TitleMenu = [face: Pick<TitleButton, 'title' | 'icon' | 'tint'>, ...entries: TitleButton[]];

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

/** When the buttons that are still at work were tapped, by their hooks. */
const atWork = new Map<string, number>();

let locks = 0;
/** When the bar of the screen in front came. */
let since = -DOUBLE_TAP;

function tap({ hook, onTap }: TitleButton, args: unknown[]) {
    // The second tap of a double tap can come before the host has locked its bar, or when it is the next screen's.
    if (locks || isBarShielded() || performance.now() - since < DOUBLE_TAP) {
        return;
    }
    const tapped = atWork.get(hook);

    if (tapped !== undefined && isAtWork(tapped)) {
        return;
    }
    const time = performance.now();
    const done = onTap(...args);

    if (done instanceof Promise) {
        atWork.set(hook, time);
        done.finally(() => atWork.get(hook) === time && atWork.delete(hook));
    }
}

/** Makes the functions behind the buttons known to the host. */
export function publishButtons({ left, right = [] }: TitleBar) {
    for (const entry of [left, ...right]) {
        for (const button of Array.isArray(entry) ? (entry.slice(1) as TitleButton[]) : entry ? [entry] : []) {
            publish(button.hook, (...args) => tap(button, args));
        }
    }
}

type Web = HostServices['Quorvane_WebView'];

const tell = <A extends keyof Web & string>(action: A, ...args: Arguments<'Quorvane_WebView', A>) =>
    callHost('Quorvane_WebView', action, ...args).catch(() => undefined);

const showLeft = ({ showBack = true, showClose = false }: TitleBar) =>
    tell('visibleLeftButton', { showBack, showClose });

const hasOwnLeft = ({ left, showBack, showClose }: TitleBar) =>
    left !== undefined || showBack !== undefined || showClose !== undefined;

const NO_BAR: TitleBar = { title: '' };
let wanted = NO_BAR;
/** The host shows a left side that a screen asked for. */
let ownLeft = false;
let clearing: object | undefined;

/**
 * For a new screen, which the user sees first: clears the bar, then sets it. What is wanted by then counts, so a screen
 * that left sets nothing.
 */
export async function setTitleBar(bar: TitleBar) {
    const mine = {};

    // The first one of an app covers no other.
    since = wanted === NO_BAR ? since : performance.now();
    wanted = bar;
    atWork.clear();
    document.title = bar.title;
    if (!isInsideHost()) {
        return;
    }
    clearing = mine;
    await new Promise<void>(afterFrame);
    if (clearing !== mine) {
        return;
    }
    if (titleBarStyle.resetLeft || ownLeft) {
        tell('clearLeftButton');
    }
    await tell('clearRightButtons');
    if (clearing !== mine) {
        return;
    }
    clearing = undefined;
    const { title, left, right } = wanted;

    ownLeft = hasOwnLeft(wanted);
    if (titleBarStyle.resetLeft || ownLeft) {
        showLeft(wanted);
    }
    tell('title', title);
    if (left) {
        tell('changeLeftButton', [toHostButton(left)]);
    }
    if (right?.length) {
        tell('rightButtons', ...right.map(toGroup));
    }
}

const differ = (one: unknown, other: unknown) => JSON.stringify(one) !== JSON.stringify(other);

/** For the screen in front: sends only what changed. */
export function changeTitleBar(bar: TitleBar) {
    const before = wanted;

    wanted = bar;
    document.title = bar.title;
    if (clearing || !isInsideHost()) {
        return;
    }
    ownLeft = hasOwnLeft(bar);
    if (bar.title !== before.title) {
        tell('title', bar.title);
    }
    if (bar.showBack !== before.showBack || bar.showClose !== before.showClose) {
        showLeft(bar);
    }
    if (differ(bar.left, before.left)) {
        bar.left ? tell('changeLeftButton', [toHostButton(bar.left)]) : tell('clearLeftButton');
    }
    if (differ(bar.right, before.right)) {
        bar.right?.length ? tell('rightButtons', ...bar.right.map(toGroup)) : tell('clearRightButtons');
    }
}

/** Keeps the title bar from answering while a dialog waits; the bar is free again when the last lock is given back. */
export function lockTitleBar(): () => void {
    let held = true;

    if (++locks === 1) {
        tell('navigation', 'Lock');
    }

    return () => {
        if (held) {
            held = false;
            if (--locks === 0) {
                tell('navigation', 'unLock');
            }
        }
    };
}
