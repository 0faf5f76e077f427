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
import { Thumbnail } from './Thumbnail';

/** A smaller tile has no room for an avatar and a name. */
const MIN_SIDE = 104;

/** Whoever speaks changes places with somebody: the tiles stay, with other people in them. */
const keyOfPlace = (_: string, index: number) => String(index);

interface Props {
    /** What covers its upper and lower end besides the bars. */
    coveredAbove: number;
    coveredBelow: number;
    onClick: () => void;
}

/** Everybody in equal tiles. */
export function TileView({ coveredAbove, coveredBelow, onClick }: Props) {
    const columns = useSelector(state => getFilmstrip(state).tileViewDimensions.columns ?? 1);
    const remote = useSelector(state => getFilmstrip(state).remoteParticipants);
    const localId = useSelector(state => getLocalParticipant(state)?.id);
    const isSelfHidden = useSelector(getHideSelfView);
    const { clientHeight, safeAreaInsets } = useSelector(state => state['features/base/responsive-ui']);
    const height = clientHeight - (safeAreaInsets?.top ?? 0);
    // What lies over the tiles pushes them aside, so that every one of them can be seen.
    const bar = useSelector(isToolboxVisible) ? BAR_HEIGHT : 0;
    const above = bar + coveredAbove;
    const below = bar + coveredBelow;
    const size = useSelector(state => getFilmstrip(state).tileViewDimensions.thumbnailSize?.height ?? 0);
    const items = useMemo(
        () => (localId && size > 0 ? (isSelfHidden ? [...remote] : [localId, ...remote]) : []),
        [isSelfHidden, localId, remote, size]
    );
    const room = Math.floor((height - above - below) / (items.length > columns ? 2 : 1));
    const side = Math.min(size, Math.max(room, MIN_SIDE));
    const list = useThumbnailList(items, isSelfHidden ? undefined : 'first');
    const renderItem = useCallback(
        ({ item }: { item: string }) => (
            <Thumbnail height={side - 2 * THUMBNAIL_MARGIN} participantId={item} tileView />
        ),
        [side]
    );

    return (
        <Pressable accessible={false} onPress={onClick} style={styles.grid}>
            <SafeAreaView edges={['left', 'right', 'top']} style={styles.grid}>
                <FlatList
                    {...list}
                    contentContainerStyle={[
                        styles.content,
                        { minHeight: height, paddingBottom: below + (safeAreaInsets?.bottom ?? 0), paddingTop: above }
                    ]}
                    data={items}
                    getItemLayout={(_, row) => ({ index: row, length: side, offset: above + side * row })}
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

const styles = StyleSheet.create({
    content: {
        alignItems: 'center',
        justifyContent: 'center'
    },
    grid: {
        flex: 1
    }
});
