import { useEffect, useRef } from 'react';

import type { WebViewProps } from '../types';

/** A frame in a browser. The page in it speaks to `window.parent` where it finds no `ReactNativeWebView`. */
export function WebView({ source, ...props }: WebViewProps) {
    const frame = useRef<HTMLIFrameElement>(null);
    const handlers = useRef(props);

    handlers.current = props;

    useEffect(() => {
        const hear = (event: MessageEvent) => {
            if (event.source === frame.current?.contentWindow) {
                handlers.current.onMessage?.({ nativeEvent: { data: String(event.data) } });
            }
        };

        window.addEventListener('message', hear);

        return () => window.removeEventListener('message', hear);
    }, []);

    useEffect(() => {
        // A frame doesn't tell that its page can't be reached.
        fetch(source.uri, { mode: 'no-cors' }).then(
            ({ status }) => status >= 400 && handlers.current.onHttpError?.(),
            () => handlers.current.onError?.()
        );
    }, [source.uri]);

    const loaded = () => {
        handlers.current.onLoadEnd?.();
        // A browser lets only pages of the same origin be watched.
        frame.current?.contentDocument?.addEventListener('click', event => {
            const link = (event.target as Element).closest('a');

            if (link && handlers.current.onShouldStartLoadWithRequest?.({ url: link.href }) === false) {
                event.preventDefault();
            }
        });
    };

    return (
        <iframe
            onLoad={loaded}
            ref={frame}
            sandbox='allow-forms allow-same-origin allow-scripts'
            src={source.uri}
            style={{ background: 'white', border: 0, flex: 1, height: '100%', width: '100%' }}
            title='page'
        />
    );
}
