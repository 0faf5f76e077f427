import { useEffect, useRef } from 'react';

import type { WebViewProps } from '../types';

/** A frame in a browser. The page in it speaks to `window.parent` where it finds no `ReactNativeWebView`. */
export function WebView({ onError, onLoadEnd, onMessage, source }: WebViewProps) {
    const frame = useRef<HTMLIFrameElement>(null);
    const handlers = useRef({ onError, onMessage });

    handlers.current = { onError, onMessage };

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
        fetch(source.uri, { mode: 'no-cors' }).catch(() => handlers.current.onError?.());
    }, [source.uri]);

    return (
        <iframe
            onLoad={onLoadEnd}
            ref={frame}
            sandbox='allow-forms allow-same-origin allow-scripts'
            src={source.uri}
            style={{ background: 'white', border: 0, flex: 1, height: '100%', width: '100%' }}
            title='page'
        />
    );
}
