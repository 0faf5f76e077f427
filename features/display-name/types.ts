export interface DisplayNamePromptProps {
    /** Runs once the name is stored. */
    onPostSubmit?: () => void;
}

declare module '../base/dialog/types' {
    interface Dialogs {
        DisplayNamePrompt: DisplayNamePromptProps;
    }
}
