/*
 * Works out the sizes of thumbnails, grids and their containers for the wide-screen layouts and
 * stores them. Each thunk reads the state once, lets the grid search or a fixed formula choose the
 * thumbnails, and dispatches a single action. The results are snapshots, so a thunk has to run
 * again when something it reads changes, such as the client size, the number of participants or
 * the filmstrip's width. Layouts with a grid share `describeGrid`, which turns bare columns and
 * rows into outer sizes and a scroll flag.
 */
import { getRemoteParticipantCountWithFake } from '../../base/participants/functions';
import type { RootState, Thunk } from '../../base/redux/types';
import { getHideSelfView } from '../../base/settings/functions';
import { getFilmstrip } from '../functions';
import type { ViewDimensions } from '../types';
import {
    GRID_MARGIN,
    HORIZONTAL_FILMSTRIP_MARGIN,
    MAX_ACTIVE_PARTICIPANTS,
    SCROLL_SIZE,
    STAGE_VIEW_THUMBNAIL_VERTICAL_BORDER,
    TILE_GAP,
    TILE_MIN_HEIGHT_SMALL,
    TILE_VERTICAL_CONTAINER_HORIZONTAL_MARGIN,
    TOP_FILMSTRIP_HEIGHT,
    VERTICAL_FILMSTRIP_VERTICAL_MARGIN
} from './constants';
import {
    calculateNonResponsiveTileViewDimensions,
    calculateThumbnailSizeForHorizontalView,
    calculateThumbnailSizeForVerticalView,
    getMaxColumnCount,
    getNumberOfPartipantsForTileView,
    getVerticalViewMaxWidth,
    isFilmstripResizable,
    isStageFilmstripTopPanel,
    showGridInVerticalView
} from './functions';
import { calculateResponsiveTileViewDimensions, type Grid } from './grid';

const getClient = (state: RootState) => state['features/base/responsive-ui'];

const getTileConfig = (state: RootState) => state['features/base/config'].tileView;

/** Columns for tiles that may take any shape. */
const getFreeColumnCount = (state: RootState, width: number) =>
    getMaxColumnCount(state, { disableResponsiveTiles: false, disableTileEnlargement: false, width });

/** What is kept of a grid in an area; `scrollHeight` is the height beyond which it scrolls. */
function describeGrid({ columns, height, rows, width }: Grid, state: RootState, scrollHeight: number) {
    const { clientHeight, clientWidth } = getClient(state);
    // Every row counts with one gap. For 16 tiles on 1280 x 720 in 5 columns, 4 rows of 200 need 4
    // * 204 = 816; the tile view offers 720 - 14 = 706, so it scrolls and the height is cut to
    // 706. The width of the scroll bar is added after the cap, giving 1266 + 7 = 1273.
    const gridHeight = rows * (TILE_GAP + height);
    const hasScroll = scrollHeight < gridHeight;

    return {
        filmstripHeight: Math.min(clientHeight - GRID_MARGIN, gridHeight),
        filmstripWidth:
            Math.min(clientWidth - GRID_MARGIN, columns * (TILE_GAP + width)) + (hasScroll ? SCROLL_SIZE : 0),
        gridDimensions: { columns, rows },
        hasScroll,
        thumbnailSize: { height, width }
    };
}

export function setTileViewDimensions(): Thunk {
    return (dispatch, getState) => {
        const state = getState();
        const { clientHeight, clientWidth } = getClient(state);
        const { disableResponsiveTiles, disableTileEnlargement } = state['features/base/config'];
        // The first way derives the columns from the square root of the number of tiles, the
        // second compares possible column counts by the area they cover. Both return the same
        // shape, so the rest doesn't depend on the choice.
        const grid = disableResponsiveTiles
            ? calculateNonResponsiveTileViewDimensions(state)
            : calculateResponsiveTileViewDimensions({
                  clientHeight,
                  clientWidth,
                  desiredNumberOfVisibleTiles: getTileConfig(state)?.numberOfVisibleTiles,
                  disableTileEnlargement,
                  maxColumns: getMaxColumnCount(state),
                  numberOfParticipants: getNumberOfPartipantsForTileView(state)
              });

        dispatch({
            type: 'SET_TILE_VIEW_DIMENSIONS',
            dimensions: describeGrid(grid, state, clientHeight - GRID_MARGIN)
        });
    };
}

export function setStageFilmstripViewDimensions(): Thunk {
    return (dispatch, getState) => {
        const state = getState();
        const { clientHeight, clientWidth } = getClient(state);
        const { activeParticipants, topPanelHeight, visible } = getFilmstrip(state);
        // A hidden filmstrip takes no room, so the stage then spans the whole client and keeps the
        // normal side margin.
        const side = visible ? getVerticalViewMaxWidth(state) : 0;
        const isTopPanel = isStageFilmstripTopPanel(state);
        // As a top panel the stage has only the panel's height, where null or 0 counts as 180. One
        // row then gets 180 - 14 - 4 = 162, which is below the usual minimum of 200 on a wide
        // client; the lower minimum of 150 lets that row fit.
        const grid = calculateResponsiveTileViewDimensions({
            clientHeight: isTopPanel ? topPanelHeight.current || TOP_FILMSTRIP_HEIGHT : clientHeight,
            clientWidth: clientWidth - side,
            desiredNumberOfVisibleTiles: getTileConfig(state)?.numberOfVisibleTiles ?? MAX_ACTIVE_PARTICIPANTS,
            maxColumns: getFreeColumnCount(state, clientWidth - side),
            minTileHeight: isTopPanel ? TILE_MIN_HEIGHT_SMALL : undefined,
            noHorizontalContainerMargin: side > 0,
            numberOfParticipants: activeParticipants.length
        });

        dispatch({ type: 'SET_STAGE_FILMSTRIP_DIMENSIONS', dimensions: describeGrid(grid, state, clientHeight) });
    };
}

/**
 * Grid and list store different keys: `gridView` comes with the grid only, `local` and `remote`
 * with the list only. Readers have to check which of them is there.
 */
export function setVerticalViewDimensions(): Thunk {
    return (dispatch, getState) => {
        const state = getState();

        dispatch({
            type: 'SET_VERTICAL_VIEW_DIMENSIONS',
            dimensions: showGridInVerticalView(state) ? fitVerticalGrid(state) : fitVerticalList(state)
        });
    };
}

function fitVerticalGrid(state: RootState): ViewDimensions {
    const { clientHeight } = getClient(state);
    // `showGridInVerticalView` has already required a width above 300, so the fallback is there
    // for the type only.
    const width = getFilmstrip(state).width.current ?? 0;
    const grid = calculateResponsiveTileViewDimensions({
        clientHeight,
        clientWidth: width,
        desiredNumberOfVisibleTiles: getTileConfig(state)?.numberOfVisibleTiles,
        maxColumns: getFreeColumnCount(state, width),
        noHorizontalContainerMargin: true,
        numberOfParticipants: getNumberOfPartipantsForTileView(state)
    });
    // The width from `describeGrid` is left aside because it is capped by the client's width; the
    // container below is as wide as its columns, plus the scroll bar if there is one.
    const { filmstripHeight, gridDimensions, hasScroll, thumbnailSize } = describeGrid(grid, state, clientHeight);

    return {
        gridView: { gridDimensions, hasScroll, thumbnailSize },
        hasScroll,
        remoteVideosContainer: {
            height: filmstripHeight,
            width: grid.columns * (TILE_GAP + grid.width) + (hasScroll ? SCROLL_SIZE : 0)
        }
    };
}

function fitVerticalList(state: RootState): ViewDimensions {
    const { clientHeight, clientWidth } = getClient(state);
    const { local, remote } = calculateThumbnailSizeForVerticalView(
        clientWidth,
        getFilmstrip(state).width.current ?? 0,
        isFilmstripResizable(state)
    );
    // The own screen share stands as a second local thumbnail and takes its height from the remote
    // list, unless the self view is hidden.
    const hasOwnScreen = state['features/base/participants'].localScreenShare && !getHideSelfView(state);
    // On a client 720 high with default sizes, the local thumbnail is 67 high and 720 - 67 - 26 =
    // 627 is left. Remote thumbnails take 120 + 4 each, so 5 fit in 620 and a sixth makes the list
    // scroll.
    const height = clientHeight - local.height * (hasOwnScreen ? 2 : 1) - VERTICAL_FILMSTRIP_VERTICAL_MARGIN;

    return {
        hasScroll: height < (remote.height + TILE_GAP) * getRemoteParticipantCountWithFake(state),
        local,
        remote,
        remoteVideosContainer: {
            height,
            width: local.width + TILE_VERTICAL_CONTAINER_HORIZONTAL_MARGIN + SCROLL_SIZE
        }
    };
}

export function setHorizontalViewDimensions(): Thunk {
    return (dispatch, getState) => {
        const state = getState();
        const { clientHeight, clientWidth } = getClient(state);
        const { local, remote } = calculateThumbnailSizeForHorizontalView(clientHeight);
        // Without the self view its width goes to the remote thumbnails. With default sizes a
        // client of 1280 leaves 1280 - 213 - 39 = 1028, enough for 8 remote thumbnails at 124
        // each; a ninth needs 1116 and makes the row scroll.
        const width = clientWidth - (getHideSelfView(state) ? 0 : local.width) - HORIZONTAL_FILMSTRIP_MARGIN;

        dispatch({
            type: 'SET_HORIZONTAL_VIEW_DIMENSIONS',
            dimensions: {
                hasScroll: width < (remote.width + TILE_GAP) * getRemoteParticipantCountWithFake(state),
                local,
                remote,
                remoteVideosContainer: {
                    height: local.height + TILE_GAP + STAGE_VIEW_THUMBNAIL_VERTICAL_BORDER + SCROLL_SIZE,
                    width
                }
            }
        });
    };
}

/**
 * Sizes the one tile of the screen share strip, which gets whatever the top panel and the vertical
 * filmstrip leave over. It has to run again after either of them is shown, hidden or resized.
 */
export function setScreensharingTileDimensions(): Thunk {
    return (dispatch, getState) => {
        const state = getState();
        const { clientHeight, clientWidth } = getClient(state);
        const { topPanelHeight, topPanelVisible, visible } = getFilmstrip(state);
        // The panel takes height only while the stage stands at the top and the panel is visible.
        // On a client 720 high with the default panel, 720 - 180 = 540 remain and the tile is 536
        // high.
        const top =
            isStageFilmstripTopPanel(state) && topPanelVisible ? topPanelHeight.current || TOP_FILMSTRIP_HEIGHT : 0;
        const filmstripHeight = clientHeight - top;
        const filmstripWidth = clientWidth - (visible ? getVerticalViewMaxWidth(state) : 0);

        dispatch({
            type: 'SET_SCREENSHARING_TILE_DIMENSIONS',
            dimensions: {
                filmstripHeight,
                filmstripWidth,
                thumbnailSize: { height: filmstripHeight - TILE_GAP, width: filmstripWidth - TILE_GAP }
            }
        });
    };
}
