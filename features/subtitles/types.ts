declare module '../base/redux/types' {
    interface Actions {
        /** The language is the catalogue key of its name. */
        SET_REQUESTING_SUBTITLES: { enabled: boolean; displaySubtitles: boolean; language: string | null };
    }
}

export {};
