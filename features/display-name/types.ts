export interface DisplayNamePromptProps {
    /** The back key leads back to where the user was, without a name. */
    canGoBack?: boolean;
    /** Runs once the name is stored. */
    onPostSubmit?: () => void;
}

declare module '../base/dialog/types' {
    interface Dialogs {
        DisplayNamePrompt: DisplayNamePromptProps;
    }
}
