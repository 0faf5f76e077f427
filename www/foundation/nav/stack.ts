import { type ComponentChildren, type ComponentType, h, render } from 'preact';
import { useErrorBoundary } from 'preact/hooks';

import { parseFragment, type toQuery, withQuery } from '../page/address';
import { leaveApp, onBackKey } from '../page/backKey';
import { type Entry, plan } from './plan';
import { Screen, type ScreenComponent, ScreenContext } from './screen';
import { finishSlide, isSliding, slide } from './slide';

import './stack.css';

export interface StackOptions {
    container: HTMLElement;
    /** Screens by the path that links carry, such as "/employee" or "views/detail.html". */
    routes: Record<string, ScreenComponent>;
    /** The screen at the bottom when the address names none. */
    home?: ScreenComponent;
    /** A link to the route just below goes back to it, also when its parameters differ. */
    backByRoute?: boolean;
    onUnknown?(): void;
    /** Stands in for a screen that can't be drawn. */
    failed?: ComponentType<{ onRetry(): void }>;
    /** The back key on the first screen. */
    onLeave?(): void;
}

interface Opened extends Entry {
    element: HTMLElement;
    screen: Screen;
    component: ScreenComponent;
    answer?: Answer;
}

/** What a history entry keeps of its screen, also while the page starts anew. */
interface Kept {
    screen: number;
    options?: unknown;
    /** The screen below waits for an answer. */
    asked?: boolean;
}

type Answer = (result?: any) => void;

let options: StackOptions = { container: document.body, routes: {} };
let stack: Opened[] = [];
/** A step back was asked for, and the browser has not made it yet. */
let goingBack = false;
/** What that step brings to the screen that it uncovers. */
let arrival: { address?: string; options?: unknown; result?: unknown } = {};
/** Opens the screen that was asked for meanwhile. */
let waiting: (() => void) | undefined;

const fragment = () => location.hash.replace(/^#/, '');
const here = (): Partial<Kept> => history.state ?? {};
const remember = (kept: Kept, address?: string) => history.replaceState(kept, '', address);
const topOf = (screens: Opened[]): Opened | undefined => screens[screens.length - 1];
const sameScreen = (below: string, address: string) =>
    below === address || (Boolean(options.backByRoute) && routeOf(below) === routeOf(address));

/** The route as the table has it; a link may leave out the "/" before it or the ".html" after it. */
function routeOf(address: string) {
    const { path } = parseFragment(address);

    return Object.keys(options.routes).find(route => [path, `/${path}`, `${path}.html`].indexOf(route) >= 0);
}

function find(address: string): ScreenComponent | undefined {
    const route = routeOf(address);

    if (route !== undefined) {
        return options.routes[route];
    }

    return parseFragment(address).path ? undefined : options.home;
}

/** What a server got wrong often shows only when it is drawn. */
function Guarded({ children }: { children: ComponentChildren }) {
    const [error, onRetry] = useErrorBoundary(reason => console.error(reason));

    return error === undefined ? children : options.failed && h(options.failed, { onRetry });
}

function draw({ element, screen, component, address }: Opened, given: unknown) {
    render(
        h(
            ScreenContext.Provider,
            { value: screen },
            h(Guarded, null, h(component, { ...parseFragment(address), options: given }))
        ),
        element
    );
}

function open(address: string, depth: number, given?: unknown, answer?: Answer): Opened {
    const element = document.createElement('section');
    const opened = { address, depth, component: find(address)!, element, screen: new Screen(), answer };

    element.className = 'page';
    // A screen reader goes on reading in the new screen.
    element.tabIndex = -1;
    element.id = parseFragment(address).path.replace(/^\//, '');
    options.container.append(element);
    draw(opened, given);

    return opened;
}

function close({ element }: Opened) {
    render(null, element);
    element.remove();
}

/** Keeps so many screens, counted from the bottom, adds one or none, and brings the last one to the front. */
function change(keep: number, added?: () => Opened, result?: unknown) {
    finishSlide();
    const before = topOf(stack);
    const gone = stack.slice(keep);

    before?.screen.hide();
    stack = stack.slice(0, keep);
    if (added) {
        stack.push(added());
    }
    const next = topOf(stack)!;

    slide(next.element, before?.element, Boolean(added) && !gone.length, () => gone.forEach(close));
    next.screen.show({ params: parseFragment(next.address).params, again: !added });
    for (const { answer } of gone) {
        answer?.(result);
    }
}

const nextDepth = () => (topOf(stack)?.depth ?? -1) + 1;

/** The address changed by a link, the back key or the browser. */
function follow() {
    const address = fragment();
    const { screen: depth, options: kept, asked } = here();
    const step = plan(stack, address, depth, sameScreen);

    if (step.rewind) {
        arrival = { address };
        goingBack = true;
        history.go(-2);

        return;
    }
    const { address: wanted, options: given, result } = arrival;

    goingBack = false;
    arrival = {};
    if (step.open) {
        // Nobody waits any more for what the user would answer there.
        if (asked) {
            history.back();

            return;
        }
        if (!find(address)) {
            if (depth === undefined && stack.length) {
                history.back();
            }
            options.onUnknown?.();

            return;
        }
        const number = depth ?? nextDepth();

        remember({ screen: number, options: kept });
        change(step.keep, () => open(address, number, kept));
    } else if (step.keep < stack.length) {
        const top = stack[step.keep - 1];

        if (wanted !== undefined && wanted !== top.address) {
            top.address = wanted;
            remember({ screen: top.depth, options: given }, `#${wanted}`);
            draw(top, given);
        }
        change(step.keep, undefined, result);
    }
}

function arrive() {
    follow();
    if (!goingBack) {
        const openNext = waiting;

        waiting = undefined;
        openNext?.();
    }
}

/** The second press on a back arrow was meant for the screen that has just closed, not for the whole app. */
export const takeBackKey = (run: () => void) => onBackKey(() => (isSliding() && isFirst()) || run());

/** Draws the first screen and follows the address from then on. False when the address names no screen. */
export function startStack(given: StackOptions) {
    options = given;
    stack = [];
    window.addEventListener('popstate', arrive);
    takeBackKey(() => goBack());

    const address = fragment();

    // After a reload the screens below are still in the history.
    if (!options.home || here().screen || find(address) === options.home) {
        follow();

        return stack.length > 0 || Boolean(here().asked);
    }
    // The screen that the address names lies on the home screen, so the back key has somewhere to go.
    remember({ screen: 0 }, location.href.split('#')[0]);
    change(0, () => open('', 0));
    go(address);
    finishSlide();

    return true;
}

type Query = Parameters<typeof toQuery>[0];

/**
 * Opens the screen of an address such as "/employee?edit=true", or goes back to it when it lies just below. That screen
 * gets the options, which are plain data, and gets them again when the page starts anew.
 */
export function go(address: string, params: Query = {}, given?: unknown, answer?: Answer): void {
    if (goingBack) {
        waiting = () => go(address, params, given, answer);

        return;
    }
    const plain = address.replace(/^#/, '').replace(/^[^?=]*(?=\?|$)/, path => routeOf(path) ?? path);
    const target = withQuery(plain, params);
    const step = plan(stack, target, undefined, sameScreen);

    if (step.rewind) {
        arrival = { address: target, options: given };
        goingBack = true;
        history.back();
    } else if (step.open && !find(target)) {
        options.onUnknown?.();
    } else if (step.open) {
        const number = nextDepth();

        history.pushState({ screen: number, options: given, asked: Boolean(answer) } satisfies Kept, '', `#${target}`);
        change(stack.length, () => open(target, number, given, answer));
    }
}

/** Opens a screen like `go`, and gives what it hands back with `goBack(result)`; nothing when the user just left it. */
export const ask = <T>(address: string, params?: Query, given?: unknown) =>
    new Promise<T | undefined>(resolve => go(address, params, given, resolve));

/** Whether the screen of a route such as "/welcome" is open, in front or below. */
export const isOpen = (route: string) => stack.some(({ address }) => routeOf(address) === route);

/** Whether going back leaves the app. */
export const isFirst = () => !topOf(stack)?.depth;

/** Closes the screen in front and hands the result to whoever asked for it. The first screen leaves the app. */
export function goBack(result?: unknown) {
    // A second tap was meant for the screen that closes already, not for the one below.
    if (goingBack) {
        return;
    }
    if (topOf(stack)?.depth) {
        goingBack = true;
        arrival = { result };
        history.back();
    } else {
        (options.onLeave ?? leaveApp)();
    }
}
