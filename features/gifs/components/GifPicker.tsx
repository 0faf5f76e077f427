/*
 * Wraps the GIPHY SDK: setUpPicker hands it the key, and GifPicker shows its grid and passes on
 * the chosen media.
 */
import { GiphyContent, GiphyGridView, GiphySDK } from '@giphy/react-native-sdk';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';

import type { GifPickerProps } from '../types';

export const setUpPicker = (apiKey: string) => GiphySDK.configure({ apiKey });

/** The service's own grid: what is popular, or what fits the search. */
export function GifPicker({ onSelect, query, rating }: GifPickerProps) {
    // Kept until the query or rating changes, so that other renders don't hand the grid a new
    // request.
    const content = useMemo(() => {
        // The cast only satisfies the SDK's type; the configured rating is not checked at run
        // time.
        const options = { mediaType: 'gif', rating: rating as 'g' } as const;

        return query ? GiphyContent.search({ ...options, searchQuery: query }) : GiphyContent.trending(options);
    }, [query, rating]);

    return (
        <GiphyGridView
            cellPadding={5}
            content={content}
            onMediaSelect={({ nativeEvent }) => onSelect(nativeEvent.media)}
            style={styles.grid}
        />
    );
}

const styles = StyleSheet.create({
    grid: {
        flex: 1
    }
});
