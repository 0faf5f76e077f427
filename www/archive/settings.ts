/** The servers of an installation. Whoever installs the page fills them in here, or in the built "settings.js". */
window.archiveSettings = {
    /** Scheme, host and port of the server that brings the editor. */
    documentServer: '',
    /** Scheme, host and port of the platform's service that the editor hands each saved document to. */
    callbackServer: ''
};

declare global {
    interface Window {
        archiveSettings: { documentServer: string; callbackServer: string };
    }
}

export {};
