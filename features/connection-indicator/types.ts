/**
 * Registers the sheet's name with the props it takes.
 */
declare module '../base/dialog/types' {
    interface Sheets {
        ConnectionStatusSheet: { participantId: string };
    }
}

/**
 * Makes this a module, so that the declaration above extends the existing types.
 */
export {};
