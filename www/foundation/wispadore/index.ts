/** The page framework of the circle and the schedule: a home screen, and pages over it by the path in the address. */
import { titleBarStyle } from '../host/titleBar';
import { type ScreenComponent, startStack } from '../nav';
import { listenToBackKey } from '../page/backKey';
import { alert, dialogStyle, Failed, tellFailures } from '../ui';

export * from '../nav';
export { getLocale, setLocale } from '../phrases';
export { Container, type PartView, Tabbar } from './container';
export { type DataSource, dataSource, type ListView, useListView } from './listView';
export { runTasks, type Task } from './tasks';

/** A page's screen. */
export type View = ScreenComponent;

interface StackViewOptions {
    home: View;
    /** Screens by the page path that links carry: "views/detail.html". */
    pages: Record<string, View>;
    /** How the host sends the back key. */
    backKey?: 'event' | 'channel';
    /** Going back from the first screen; closes the web view if not given. */
    onLeave?(): void;
}

/** Starts the app in the page's `#app` element. */
export function StackView({ home, pages, backKey = 'event', onLeave }: StackViewOptions) {
    titleBarStyle.resetLeft = true;
    dialogStyle.titled = false;
    tellFailures();
    listenToBackKey(backKey);
    // The keyboard would cover another part of the turned page.
    window.addEventListener('orientationchange', () => (document.activeElement as HTMLElement | null)?.blur());
    startStack({
        container: document.getElementById('app')!,
        home,
        routes: pages,
        onLeave,
        failed: Failed,
        onUnknown: () => alert('页面加载失败')
    });
}
