import { useRef } from 'react';
import type { FlatListProps } from 'react-native';

import { useDispatch } from '../base/redux/hooks';
import { setVisibleRemoteParticipants } from './actions';
import { type LocalPosition, toRemoteRange } from './visibleRange';

/** What a list of thumbnails has in common: it draws near the screen only, and tells who is on it. */
export function useThumbnailList(items: readonly string[], local: LocalPosition) {
    const dispatch = useDispatch();
    const latest = useRef({ items, local });

    latest.current = { items, local };

    // A list refuses another function or configuration later on.
    return useRef<Partial<FlatListProps<string>>>({
        bounces: false,
        keyExtractor: id => id,
        onViewableItemsChanged({ viewableItems }) {
            const visible = viewableItems.flatMap(({ index }) => index ?? []);
            const range = toRemoteRange(visible, latest.current.items.length, latest.current.local);

            if (range) {
                dispatch(setVisibleRemoteParticipants(...range));
            }
        },
        showsHorizontalScrollIndicator: false,
        showsVerticalScrollIndicator: false,
        viewabilityConfig: { itemVisiblePercentThreshold: 30, minimumViewTime: 500 },
        windowSize: 2
    }).current;
}
