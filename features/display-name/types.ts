export interface DisplayNamePromptProps {
    /** Runs once the name is stored. */
    onPostSubmit?: () => void;
    validateInput?: (name: string) => boolean;
}

declare module '../base/dialog/types' {
    interface Dialogs {
        DisplayNamePrompt: DisplayNamePromptProps;
    }
}
