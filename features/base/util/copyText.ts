import Clipboard from '@react-native-clipboard/clipboard';

/** Puts a text on the clipboard; false when the clipboard refuses. */
export function copyText(text: string): boolean {
    try {
        Clipboard.setString(text);

        return true;
    } catch {
        return false;
    }
}
