/*
 * Answers questions about the wide-screen filmstrip from the store and the page's interface
 * config: which strips are available, how many columns a grid may have and how large thumbnails in
 * a single row or column are. Nothing here changes state, so the functions can be called in any
 * order, but their answers hold only for the state passed in. The predicates build on each other,
 * from enabled through available to standing in the top panel. Column limits and tile counts feed
 * the grid calculation, whose stored outcome the scroll check reads back.
 */
import {
    getParticipantCount,
    getParticipantCountWithFake,
    getPinnedParticipant
} from '../../base/participants/functions';
import type { RootState } from '../../base/redux/types';
import { getClientWidth } from '../../base/responsive-ui/functions';
import { getHideSelfView } from '../../base/settings/functions';
import { isMobileBrowser } from '../../base/util/helpers';
import { isSharingStatus } from '../../shared-video/functions';
import { LAYOUTS } from '../../video-layout/constants';
import { getCurrentLayout } from '../../video-layout/functions';
import { getFilmstrip } from '../functions';
import type { Size } from '../types';
import {
    ABSOLUTE_MAX_COLUMNS,
    DEFAULT_FILMSTRIP_WIDTH,
    DEFAULT_MAX_COLUMNS,
    FILMSTRIP_GRID_BREAKPOINT,
    TILE_ASPECT_RATIO,
    TILE_PORTRAIT_ASPECT_RATIO,
    VERTICAL_VIEW_HORIZONTAL_MARGIN
} from './constants';
import { calculateThumbnailSizeForTileView, type Grid, getThumbnailMinHeight } from './grid';

/** Options that the page around a wide-screen client sets. */
interface InterfaceConfig {
    /**
     * Serves as the width, too, when the filmstrip is vertical and can't be resized.
     */
    FILM_STRIP_MAX_HEIGHT?: number;
    LOCAL_THUMBNAIL_RATIO?: number;
    REMOTE_THUMBNAIL_RATIO?: number;
    /**
     * Missing or 0 leaves the number to the client's width, or to the default of 5 when responsive
     * tiles are off.
     */
    TILE_VIEW_MAX_COLUMNS?: number;
    VERTICAL_FILMSTRIP?: boolean;
}

export interface ThumbnailSizes {
    local: Size;
    remote: Size;
}

/**
 * Undefined when the page sets no such global, so callers have to provide defaults.
 */
const getInterfaceConfig = (): InterfaceConfig | undefined =>
    (globalThis as { interfaceConfig?: InterfaceConfig }).interfaceConfig;

const getThumbnailRatios = () => {
    const { LOCAL_THUMBNAIL_RATIO, REMOTE_THUMBNAIL_RATIO } = getInterfaceConfig() ?? {};

    // A ratio of 0 is replaced as well, which matters because the vertical view divides by these
    // numbers.
    return { local: LOCAL_THUMBNAIL_RATIO || TILE_ASPECT_RATIO, remote: REMOTE_THUMBNAIL_RATIO || 1 };
};

const getFilmstripMaxHeight = () => getInterfaceConfig()?.FILM_STRIP_MAX_HEIGHT || DEFAULT_FILMSTRIP_WIDTH;

const getFilmstripConfig = (state: RootState) => state['features/base/config'].filmstrip ?? {};

const getScreenShares = (state: RootState) => state['features/video-layout'].remoteScreenShares;

/**
 * The own screen share counts as a participant, so hiding the self view while sharing removes two
 * tiles: 5 participants leave 3. A recording client is taken off as well.
 */
export function getNumberOfPartipantsForTileView(state: RootState): number {
    const ownTiles = state['features/base/participants'].localScreenShare ? 2 : 1;

    return (
        getParticipantCountWithFake(state) -
        (state['features/base/config'].iAmRecorder ? 1 : 0) -
        (getHideSelfView(state) ? ownTiles : 0)
    );
}

interface ColumnOptions {
    disableResponsiveTiles?: boolean;
    disableTileEnlargement?: boolean;
    width?: number;
}

/**
 * Values in `options` win over the config, so a caller can ask for the limit of a strip that
 * ignores the tile view's settings or has less width than the client.
 */
export function getMaxColumnCount(state: RootState, options: ColumnOptions = {}): number {
    const interfaceConfig = getInterfaceConfig();
    const config = state['features/base/config'];

    if (!interfaceConfig) {
        return DEFAULT_MAX_COLUMNS;
    }
    const configured = interfaceConfig.TILE_VIEW_MAX_COLUMNS ?? 0;

    if (options.disableResponsiveTiles ?? config.disableResponsiveTiles) {
        // Only this branch holds the result between 1 and 7; a number configured for responsive
        // tiles is used without an upper limit.
        return Math.min(Math.max(configured || DEFAULT_MAX_COLUMNS, 1), ABSOLUTE_MAX_COLUMNS);
    }
    if (configured > 0) {
        return Math.max(configured, 1);
    }
    const width = options.width ?? getClientWidth(state);
    const isFixed = options.disableTileEnlargement ?? config.disableTileEnlargement;
    const ratio = isFixed ? TILE_ASPECT_RATIO : TILE_PORTRAIT_ASPECT_RATIO;

    // Counts how many tiles of the least height fit side by side in their narrowest allowed shape.
    // At 1280 a portrait tile is 200 / 1.3 = 153.8 wide, so 8 fit; a fixed 16:9 tile is 355.6
    // wide, so 3 fit. A very narrow area gives 0, for which the grid search has a fallback.
    return Math.floor(width / (ratio * getThumbnailMinHeight(width)));
}

export function getNotResponsiveTileViewGridDimensions(state: RootState, stageFilmstrip = false) {
    const maxColumns = getMaxColumnCount(state);
    const tiles = stageFilmstrip
        ? getFilmstrip(state).activeParticipants.length
        : getNumberOfPartipantsForTileView(state);
    // Aims at a square grid: 10 tiles give 4 columns and 3 rows. The lower bound of 1 keeps the
    // next division valid when there are no tiles.
    const columns = Math.max(1, Math.min(Math.ceil(Math.sqrt(tiles)), maxColumns));
    const rows = Math.ceil(tiles / columns);

    // With a limit of 5, 30 tiles make 5 columns and 6 rows, but tiles are sized for 5 visible
    // rows and the sixth is reached by scrolling.
    return { columns, minVisibleRows: Math.min(maxColumns, rows), rows };
}

export function calculateNonResponsiveTileViewDimensions(state: RootState): Grid {
    const { clientHeight, clientWidth } = state['features/base/responsive-ui'];
    const { disableTileEnlargement = false } = state['features/base/config'];
    const { columns, minVisibleRows, rows } = getNotResponsiveTileViewGridDimensions(state);
    const size = calculateThumbnailSizeForTileView({
        clientHeight,
        clientWidth,
        columns,
        disableResponsiveTiles: true,
        disableTileEnlargement,
        minVisibleRows
    });
    // No size comes back when the columns are too narrow for a tile of the least height. The tiles
    // then take that height anyway, in the portrait shape or, with enlargement disabled, in 16:9.
    const height = size?.height ?? getThumbnailMinHeight(clientWidth);
    const width = size?.width ?? height * (disableTileEnlargement ? TILE_ASPECT_RATIO : TILE_PORTRAIT_ASPECT_RATIO);

    return { columns, height, rows, width };
}

export function isFilmstripResizable(state: RootState): boolean {
    const layout = getCurrentLayout(state);

    return (
        !getFilmstripConfig(state).disableResizable &&
        !isMobileBrowser() &&
        (layout === LAYOUTS.VERTICAL_FILMSTRIP_VIEW || layout === LAYOUTS.STAGE_FILMSTRIP_VIEW)
    );
}

/**
 * At exactly 300 the filmstrip is still a list. A filmstrip that can't be resized is a list at any
 * stored width.
 */
export const showGridInVerticalView = (state: RootState): boolean =>
    isFilmstripResizable(state) && (getFilmstrip(state).width.current ?? 0) > FILMSTRIP_GRID_BREAKPOINT;

export const isStageFilmstripEnabled = (state: RootState): boolean =>
    !getFilmstripConfig(state).disableStageFilmstrip && Boolean(getInterfaceConfig()?.VERTICAL_FILMSTRIP);

export function isTopPanelEnabled(state: RootState): boolean {
    // The default asks for 50 participants, and the fiftieth already enables the panel.
    const { disableTopPanel, minParticipantCountForTopPanel = 50 } = getFilmstripConfig(state);

    return !disableTopPanel && getParticipantCount(state) >= minParticipantCountForTopPanel;
}

/**
 * With the default of 0 even an empty stage is available. A remote screen share rules the stage
 * out unless the top panel is enabled, as the stage can then move up there.
 */
export const isStageFilmstripAvailable = (state: RootState, minParticipants = 0): boolean =>
    isStageFilmstripEnabled(state) &&
    !isSharingStatus(state['features/shared-video'].status) &&
    getFilmstrip(state).activeParticipants.length >= minParticipants &&
    (isTopPanelEnabled(state) || getScreenShares(state).length === 0);

/**
 * Needs a remote screen share; without one the stage keeps the client's full height.
 */
export const isStageFilmstripTopPanel = (state: RootState, minParticipants = 0): boolean =>
    isTopPanelEnabled(state) && isStageFilmstripAvailable(state, minParticipants) && getScreenShares(state).length > 0;

export function getVerticalViewMaxWidth(state: RootState): number {
    const resizable = isFilmstripResizable(state);
    const width = resizable ? (getFilmstrip(state).width.current ?? DEFAULT_FILMSTRIP_WIDTH) : getFilmstripMaxHeight();

    // A width of 120 becomes 140 for a resizable list and 135 for a fixed one. A grid goes without
    // the extra 11, so 400 becomes 409.
    return width + (showGridInVerticalView(state) ? 0 : 11) + (resizable ? 9 : 4);
}

export function calculateThumbnailSizeForHorizontalView(clientHeight = 0): ThumbnailSizes {
    const ratios = getThumbnailRatios();
    // Holds 15 back from the client's height: 720 gives the full default of 120, while a client
    // only 100 high gives 85.
    const height = Math.min(clientHeight, getFilmstripMaxHeight() + 15) - 15;

    return {
        local: { height, width: Math.floor(ratios.local * height) },
        remote: { height, width: Math.floor(ratios.remote * height) }
    };
}

export function calculateThumbnailSizeForVerticalView(
    clientWidth = 0,
    filmstripWidth = 0,
    resizable = false
): ThumbnailSizes {
    const ratios = getThumbnailRatios();
    // A width of 0, which `fitVerticalList` passes while none is stored, turns into the default of
    // 120.
    const wanted = (resizable ? filmstripWidth : getFilmstripMaxHeight()) || DEFAULT_FILMSTRIP_WIDTH;
    // The inner bound keeps a client narrower than the margin of 25 from producing a negative
    // width.
    const width = Math.min(Math.max(clientWidth - VERTICAL_VIEW_HORIZONTAL_MARGIN, 0), wanted);

    // Remote thumbnails of a resizable strip stay 120 high however wide it gets, while the local
    // one grows with it: at a width of 200 they are 200 x 120 and 200 x 112.
    return {
        local: { height: Math.floor(width / ratios.local), width },
        remote: { height: resizable ? DEFAULT_FILMSTRIP_WIDTH : Math.floor(width / ratios.remote), width }
    };
}

/** Whether the thumbnails of the current layout don't all fit. */
export function isFilmstripScrollVisible(state: RootState): boolean {
    // These flags date from the last dimension action of each view, so the answer is as fresh as
    // that dispatch. A flag not yet stored counts as no scrolling.
    const { horizontalViewDimensions, tileViewDimensions, verticalViewDimensions } = getFilmstrip(state);

    switch (getCurrentLayout(state)) {
        case LAYOUTS.TILE_VIEW:
            return Boolean(tileViewDimensions.hasScroll);
        case LAYOUTS.VERTICAL_FILMSTRIP_VIEW:
        case LAYOUTS.STAGE_FILMSTRIP_VIEW:
            return Boolean(verticalViewDimensions.hasScroll);
        case LAYOUTS.HORIZONTAL_FILMSTRIP_VIEW:
            return Boolean(horizontalViewDimensions.hasScroll);
        default:
            return false;
    }
}

export function shouldRemoteVideosBeVisible(state: RootState): boolean {
    if (state['features/invite'].calleeInfoVisible) {
        return false;
    }
    const { disable1On1Mode } = state['features/base/config'];
    const count = getParticipantCountWithFake(state);

    // More than two participants are enough to show the videos. With exactly two, a visible
    // toolbox or a pinned local participant is needed, unless `disable1On1Mode` is true, which
    // shows them regardless. Null differs from false here: it switches off the toolbox and pin
    // rule, so the videos of two stay hidden.
    return Boolean(
        count > 2 ||
            (count > 1 &&
                disable1On1Mode !== null &&
                (state['features/toolbox'].visible || getPinnedParticipant(state)?.local)) ||
            disable1On1Mode
    );
}

export const getActiveParticipantsIds = (state: RootState): string[] =>
    getFilmstrip(state).activeParticipants.map(({ participantId }) => participantId);

export const getPinnedActiveParticipants = (state: RootState) =>
    getFilmstrip(state).activeParticipants.filter(({ pinned }) => pinned);

export function getScreenshareFilmstripParticipantId(state: RootState): string | undefined {
    const chosen = getFilmstrip(state).screenshareFilmstripParticipantId;
    const shares = getScreenShares(state);

    // When the chosen share has ended, the first remaining one takes its place; without any share
    // the result is undefined.
    return chosen && shares.includes(chosen) ? chosen : shares[0];
}

export const isFilmstripDisabled = (state: RootState): boolean => Boolean(getFilmstripConfig(state).disabled);

export const isFilmstripVisible = (state: RootState): boolean => getFilmstrip(state).visible;

export const getVerticalFilmstripVisibleAreaWidth = (): number =>
    Math.min(getFilmstripMaxHeight() + 18, window.innerWidth);
