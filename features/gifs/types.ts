import type { GifMedia } from './functions';

export interface GifPickerProps {
    onSelect: (media: GifMedia) => void;
    /** What is popular, without one. */
    query: string;
    rating: string;
}

declare module '../base/redux/types' {
    interface RootState {
        /** The moving pictures that stand on people's tiles, by participant. */
        'features/gifs': ReadonlyMap<string, string>;
    }
    interface Actions {
        ADD_GIF_FOR_PARTICIPANT: { participantId: string; gifUrl: string };
        REMOVE_GIF_FOR_PARTICIPANT: { participantId: string };
    }
}
