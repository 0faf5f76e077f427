/**
 * Types the filmstrip's slice of the Redux store and the payloads of the actions meant for it. The
 * `declare module` block merges both into the shared `RootState` and `Actions` interfaces, so
 * dispatching an action with a wrong payload fails at compile time. Sizes travel in
 * `ViewDimensions` objects from the code that measures a layout, through the matching action, into
 * the field of that layout.
 */
export interface Size {
    height: number;
    width: number;
}

export interface TileViewDimensions {
    columns: number;
    /** The grid is taller than the screen. */
    hasScroll: boolean;
    thumbnailSize: Size;
}

/** Layout of the thumbnails of a view that only wide screens have. */
export interface ViewDimensions {
    thumbnailSize?: Size;
    /**
     * Filled when the vertical view is wide enough for a grid; such a view has no `local` and
     * `remote` sizes.
     */
    gridView?: { thumbnailSize: Size; [key: string]: any };
    /**
     * Each view adds its own keys here, such as `remoteVideosContainer`. The compiler doesn't
     * check their names, so a misspelt key reads as undefined without an error.
     */
    [key: string]: any;
}

export interface StageParticipant {
    participantId: string;
    pinned?: boolean;
}

interface ResizableLength {
    /**
     * Null while there is no length, so every reader needs a fallback of its own.
     */
    current: number | null;
    userSet: number | null;
}

export interface FilmstripState {
    enabled: boolean;
    visible: boolean;
    /** The order in which thumbnails and tiles stand. */
    remoteParticipants: readonly string[];
    /** The first and last position on screen, and who stands from one to the other: for them video is received. */
    visibleParticipantsStartIndex: number;
    visibleParticipantsEndIndex: number;
    visibleRemoteParticipants: ReadonlySet<string>;
    participantsVolume: Readonly<Record<string, number>>;
    /**
     * Any key may be absent, so readers have to cope with undefined.
     */
    tileViewDimensions: Partial<TileViewDimensions>;

    /** What follows exists on wide screens only. */
    activeParticipants: readonly StageParticipant[];
    horizontalViewDimensions: ViewDimensions;
    isResizing: boolean;
    screenshareFilmstripDimensions: ViewDimensions;
    /**
     * Just a preference: `getScreenshareFilmstripParticipantId` passes it over once that
     * participant no longer shares a screen.
     */
    screenshareFilmstripParticipantId: string | null;
    stageFilmstripDimensions: ViewDimensions;
    topPanelHeight: ResizableLength;
    topPanelVisible: boolean;
    verticalViewDimensions: ViewDimensions;
    width: ResizableLength;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/filmstrip': FilmstripState;
    }
    interface Actions {
        ADD_STAGE_PARTICIPANT: { participantId: string; pinned?: boolean };
        CLEAR_STAGE_PARTICIPANTS: {};
        REMOVE_STAGE_PARTICIPANT: { participantId: string };
        RESIZE_FILMSTRIP: { width: number };
        SET_FILMSTRIP_ENABLED: { enabled: boolean };
        SET_FILMSTRIP_HEIGHT: { height: number };
        SET_FILMSTRIP_VISIBLE: { visible: boolean };
        SET_FILMSTRIP_WIDTH: { width: number };
        SET_HORIZONTAL_VIEW_DIMENSIONS: { dimensions: ViewDimensions };
        SET_REMOTE_PARTICIPANTS: { participants: readonly string[] };
        SET_SCREENSHARE_FILMSTRIP_PARTICIPANT: { participantId: string | null };
        SET_SCREENSHARING_TILE_DIMENSIONS: { dimensions: ViewDimensions };
        SET_STAGE_FILMSTRIP_DIMENSIONS: { dimensions: ViewDimensions };
        SET_STAGE_PARTICIPANTS: { queue: readonly StageParticipant[] };
        SET_TILE_VIEW_DIMENSIONS: { dimensions: Partial<TileViewDimensions> };
        SET_TOP_PANEL_VISIBILITY: { visible: boolean };
        SET_USER_FILMSTRIP_HEIGHT: { height: number };
        SET_USER_FILMSTRIP_WIDTH: { width: number };
        SET_USER_IS_RESIZING: { resizing: boolean };
        SET_VERTICAL_VIEW_DIMENSIONS: { dimensions: ViewDimensions };
        SET_VISIBLE_REMOTE_PARTICIPANTS: { startIndex: number; endIndex: number };
        SET_VOLUME: { participantId: string; volume: number };
        TOGGLE_PIN_STAGE_PARTICIPANT: { participantId: string };
    }
}
