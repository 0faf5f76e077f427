/** The kit of organization, catalogue, registration, friends and invitations. */
import { leaveApp, type ScreenComponent, startStack } from '../nav';
import { listenToBackKey } from '../page/backKey';
import { alert, Failed, failureText, tellFailures } from '../ui';
import { askHost } from './answers';

export { isRefusal, Refusal } from '../http';
export { once, orMade } from '../http/lost';
export * from '../nav';
export { nameIn, phraseBook } from '../phrases';
export { failureText, useLoaded, useSettled } from '../ui';
export { answerTo } from './answers';
export { useDone } from './done';
export { JoinPage, type JoinPhrase, useJoinRequests } from './joining';
export { Loaded } from './loaded';
export * from './organizations';
export * from './pictures';
export * from './platform';
export * from './request';
export * from './session';
export * from './text';

interface RouterOptions {
    /** Screens by their route: "/management"; "/" is for an address that names none. */
    routes: Record<string, ScreenComponent>;
    /** What the host must answer before the first screen. `answerTo(question)` has it from then on. */
    ask?: Parameters<typeof askHost>[0];
}

/** Starts the app in the page's `#app` element. When an answer fails the reason is shown and the app left. */
export async function Router({ routes, ask = [] }: RouterOptions) {
    tellFailures();
    listenToBackKey('event');
    try {
        await askHost(ask);
        if (!startStack({ container: document.getElementById('app')!, routes, backByRoute: true, failed: Failed })) {
            throw new Error('页面加载失败');
        }
    } catch (error) {
        await showErrorMsgAndGetOut(error);
    }
}

export async function showErrorMsgAndGetOut(reason: unknown) {
    await alert(failureText(reason));
    leaveApp();
}
