/*
 * Draws the grid of square tiles and tells the store which of them are on screen. The side of a
 * tile and the number of columns come ready from the store. From these, placeTiles works out how
 * far the tiles must move or shrink for the bars, the labels and whatever else covers the lower
 * end. The ids then go to a FlatList, and useThumbnailList turns the places it sees there into a
 * range of remote participants.
 */
import { useCallback, useMemo } from 'react';
import { FlatList, Pressable, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { getLocalParticipant } from '../../base/participants/functions';
import { useSelector } from '../../base/redux/hooks';
import { getHideSelfView } from '../../base/settings/functions';
import { isToolboxVisible } from '../../toolbox/functions';
import { BAR_HEIGHT, THUMBNAIL_MARGIN } from '../constants';
import { getFilmstrip } from '../functions';
import { useThumbnailList } from '../hooks';
import { NO_INSETS, placeTiles } from '../tileLayout';
import type { Size } from '../types';
import { Thumbnail } from './Thumbnail';

/** Whoever speaks changes places with somebody: the tiles stay, with other people in them. */
const keyOfPlace = (_: string, index: number) => String(index);

interface Props {
    /** How much of the lower end is covered besides the bar. */
    coveredBelow: number;
    /** How much the labels take of the upper right corner. */
    labels: Size;
    onClick: () => void;
}

/** Everybody in equal tiles. */
export function TileView({ coveredBelow, labels, onClick }: Props) {
    // Until dimensions have been stored the object is empty, so one column stands in and the
    // division into rows below still works.
    const { columns = 1, hasScroll, thumbnailSize } = useSelector(state => getFilmstrip(state).tileViewDimensions);
    const remote = useSelector(state => getFilmstrip(state).remoteParticipants);
    const localId = useSelector(state => getLocalParticipant(state)?.id);
    const isSelfHidden = useSelector(getHideSelfView);
    const { clientHeight, clientWidth, safeAreaInsets } = useSelector(state => state['features/base/responsive-ui']);
    const insets = safeAreaInsets ?? NO_INSETS;
    const height = clientHeight - insets.top - insets.bottom;
    const width = clientWidth - insets.left - insets.right;
    // Counts at both ends: alone above the tiles, and with coveredBelow beneath them.
    const bar = useSelector(isToolboxVisible) ? BAR_HEIGHT : 0;
    const below = bar + coveredBelow;
    const size = thumbnailSize?.height ?? 0;
    // The own id must stand first, as 'first' is what useThumbnailList is told below. Nothing is
    // listed before tiles have a size.
    const items = useMemo(
        () => (localId && size > 0 ? (isSelfHidden ? [...remote] : [localId, ...remote]) : []),
        [isSelfHidden, localId, remote, size]
    );
    const grid = { hasScroll, rows: Math.ceil(items.length / columns), side: size };
    const free = placeTiles(grid, height, { above: bar, below });
    // Rows are centred, so only half of the spare width lies on the labels' side, hence twice
    // their width. Two columns of 195 on 844 leave 454, room for labels up to 227 wide. Otherwise
    // the labels' height counts as covered too.
    const isBesideLabels = width - columns * free.side >= 2 * labels.width;
    const { side, top } = isBesideLabels ? free : placeTiles(grid, height, { above: bar + labels.height, below });
    const list = useThumbnailList(items, isSelfHidden ? undefined : 'first');
    const renderItem = useCallback(
        ({ item }: { item: string }) => (
            <Thumbnail height={side - 2 * THUMBNAIL_MARGIN} participantId={item} tileView />
        ),
        [side]
    );

    // The lower inset is not among the edges, so tiles scroll beneath it, and the padding lets the
    // last row come clear. getItemLayout has to agree with paddingTop and side: row 3 of 185 below
    // a top of 56 begins at 611. The key includes the columns because a FlatList refuses another
    // numColumns later on. keyExtractor must follow the spread, which brings one of its own.
    return (
        <Pressable accessible={false} onPress={onClick} style={styles.grid}>
            <SafeAreaView edges={['left', 'right', 'top']} style={styles.grid}>
                <FlatList
                    {...list}
                    contentContainerStyle={[
                        styles.content,
                        { minHeight: height + insets.bottom, paddingBottom: below + insets.bottom, paddingTop: top }
                    ]}
                    data={items}
                    getItemLayout={(_, row) => ({ index: row, length: side, offset: top + side * row })}
                    initialNumToRender={side && Math.ceil(height / side)}
                    // Without the user's own tile, other people stand in the same places: the list has to tell anew who is seen.
                    key={`${columns} ${isSelfHidden}`}
                    keyExtractor={keyOfPlace}
                    numColumns={columns}
                    renderItem={renderItem}
                    testID='tileView'
                />
            </SafeAreaView>
        </Pressable>
    );
}

/**
 * Centring the rows is what splits the spare width evenly, as the test for the labels assumes.
 */
const styles = StyleSheet.create({
    content: {
        alignItems: 'center'
    },
    grid: {
        flex: 1
    }
});
