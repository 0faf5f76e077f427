/*
 * Draws the participants as a scrolling list of thumbnails. The store gives the remote ids, the
 * own id and the room available; from these come the order of the list, its direction and how many
 * items are drawn at first. Each thumbnail then gets just an id and reads the rest itself.
 */
import { FlatList, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { getLocalParticipant } from '../../base/participants/functions';
import { useSelector } from '../../base/redux/hooks';
import { isWide } from '../../base/responsive-ui/functions';
import { getHideSelfView } from '../../base/settings/functions';
import { isToolboxVisible } from '../../toolbox/functions';
import { BAR_HEIGHT, FILMSTRIP_MARGIN } from '../constants';
import { getFilmstrip, getLayoutArea, isFilmstripVisible, shouldRemoteVideosBeVisible } from '../functions';
import { useThumbnailList } from '../hooks';
import { fitFilmstrip, THUMBNAIL_PITCH } from '../tileLayout';
import { Thumbnail } from './Thumbnail';

/**
 * One shared array, because a new one from the selector each time would count as a change and
 * redraw the list.
 */
const NOBODY: readonly string[] = [];

const renderItem = ({ item }: { item: string }) => <Thumbnail participantId={item} />;

/**
 * Spares the list measuring: item 3 starts at three pitches. This holds only while each thumbnail
 * takes exactly one pitch.
 */
const getItemLayout = (_: unknown, index: number) => ({
    index,
    length: THUMBNAIL_PITCH,
    offset: THUMBNAIL_PITCH * index
});

/** Everybody in small: a row along the bottom, or on a wide screen a column along the right edge. */
export function Filmstrip() {
    const visible = useSelector(state => getFilmstrip(state).enabled && isFilmstripVisible(state));
    const remote = useSelector(state =>
        shouldRemoteVideosBeVisible(state) ? getFilmstrip(state).remoteParticipants : NOBODY
    );
    const localId = useSelector(state => (getHideSelfView(state) ? undefined : getLocalParticipant(state)?.id));
    const wide = useSelector(isWide);
    // The room along the scrolling direction. If it holds 3.5 pitches, four items are drawn at
    // first.
    const length = useSelector(state => {
        const { height, width } = fitFilmstrip(getLayoutArea(state));

        return wide ? height : width;
    });
    const isToolboxShown = useSelector(isToolboxVisible);
    const own = localId ? [localId] : [];
    // The own thumbnail leads the column but ends the row; the 'first' or 'last' given to
    // `useThumbnailList` must match this.
    const items = wide ? [...own, ...remote] : [...remote, ...own];
    const list = useThumbnailList(items, localId ? (wide ? 'first' : 'last') : undefined);

    // The `key` changes with the direction, so a turned screen gets a new list instead of one
    // scrolled along the other axis. Touches beside the list go through to what lies behind.
    return visible ? (
        <SafeAreaView
            edges={wide ? ['top', 'bottom', 'right'] : ['left', 'right']}
            pointerEvents='box-none'
            style={wide ? [styles.wide, isToolboxShown && styles.betweenBars] : styles.narrow}
        >
            <FlatList
                {...list}
                data={items}
                getItemLayout={getItemLayout}
                horizontal={!wide}
                initialNumToRender={Math.ceil(length / THUMBNAIL_PITCH)}
                key={String(wide)}
                renderItem={renderItem}
                style={styles.list}
                testID='filmstrip'
            />
        </SafeAreaView>
    ) : null;
}

/**
 * Without `flexGrow: 0` the list would fill the row, and `flex-end` could not push a short one to
 * the right.
 */
const styles = StyleSheet.create({
    betweenBars: {
        bottom: BAR_HEIGHT,
        top: BAR_HEIGHT
    },
    list: {
        flexGrow: 0
    },
    narrow: {
        flexDirection: 'row',
        justifyContent: 'flex-end',
        margin: FILMSTRIP_MARGIN
    },
    wide: {
        bottom: 0,
        position: 'absolute',
        right: 0,
        top: 0
    }
});
