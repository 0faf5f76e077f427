/** As much of the phone's web view as pages here need. */
export interface WebViewProps {
    source: { uri: string };
    onError?: () => void;
    onLoadEnd?: () => void;
    onMessage?: (event: { nativeEvent: { data: string } }) => void;
}
