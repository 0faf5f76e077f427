import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { expect, onTestFinished, test, vi } from 'vitest';

import { WebPage } from './components/WebPage';

(globalThis as { IS_REACT_ACT_ENVIRONMENT?: boolean }).IS_REACT_ACT_ENVIRONMENT = true;

const PAGE = 'https://meet/dialIn?room=talk';
const native: Record<string, any> = {};

vi.mock('./components/WebView', () => ({
    WebView(props: object) {
        Object.assign(native, props);

        return null;
    }
}));

test("a page's links are told, and a server may send it elsewhere only while it loads", async () => {
    const onLink = vi.fn();
    const root = createRoot(document.createElement('div'));
    const stays = (url: string) => native.onShouldStartLoadWithRequest({ url });

    onTestFinished(() => act(() => root.unmount()));
    await act(async () =>
        root.render(
            <Provider store={createStore(() => ({}))}>
                <WebPage address={PAGE} onLink={onLink} />
            </Provider>
        )
    );
    // The phone's web view asks only about what stands here, and by itself it knows no telephone.
    expect(native.originWhitelist).toContain('*');
    expect([stays('https://meet/dialIn/?room=talk'), stays('tel:+15551234')]).toEqual([true, false]);
    await act(async () => native.onLoadEnd());
    expect([stays(PAGE), stays('https://elsewhere/'), stays('tel:+15551234')]).toEqual([true, false, false]);
    expect(onLink.mock.calls.flat()).toEqual(['tel:+15551234', 'https://elsewhere/', 'tel:+15551234']);
});
