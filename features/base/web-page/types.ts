/** As much of the phone's web view as pages here need. */
export interface WebViewProps {
    source: { uri: string };
    /** Nothing answers. */
    onError?: () => void;
    /** The answer is an error. */
    onHttpError?: () => void;
    onLoadEnd?: () => void;
    /** Asked before the page goes anywhere else. */
    onShouldStartLoadWithRequest?: (request: { url: string }) => boolean;
    onMessage?: (event: { nativeEvent: { data: string } }) => void;
}
