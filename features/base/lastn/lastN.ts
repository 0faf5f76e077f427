interface Situation {
    appState: string;
    audioOnly: boolean;
    carMode: boolean;
    /** What the deployment says; -1 for everybody. */
    configured: number;
    isFilmstripEnabled: boolean;
    /** A screen that somebody else shares is on the large view. */
    isScreenLarge: boolean;
    isSharingScreen: boolean;
    /** The user asked for tiles. */
    isTileViewChosen: boolean;
}

/** How many remote videos are worth receiving now. */
export function chooseLastN(situation: Situation): number {
    const { appState, audioOnly, carMode, configured, isFilmstripEnabled } = situation;

    if (appState !== 'active') {
        return situation.isSharingScreen ? 1 : 0;
    }
    if (carMode) {
        return 0;
    }
    if (audioOnly) {
        return situation.isScreenLarge && !situation.isTileViewChosen ? 1 : 0;
    }

    return isFilmstripEnabled ? configured : 1;
}
