/*
 * Offers the same two exports as the picker built on the GIPHY SDK, but fetches the pictures
 * itself. A change of query, rating or proxy starts a request, its answer goes into local state,
 * and the list draws that in two columns.
 */
import { useEffect, useState } from 'react';
import { FlatList, Image, Pressable, StyleSheet } from 'react-native';

import { useSelector } from '../../base/redux/hooks';
import { askService } from '../../base/util/serviceClient';
import { type GifMedia, getGifConfig } from '../functions';
import { logger } from '../logger';
import type { GifPickerProps } from '../types';

/**
 * Nothing needs a key here; the function exists so that callers can use either picker alike.
 */
export const setUpPicker = () => undefined;

const MOST = 20;

/** In a browser there is no picker of the service's: this one shows what the deployment's proxy finds. */
export function GifPicker({ onSelect, query, rating }: GifPickerProps) {
    // The path is appended directly, so the configured address has to end with a slash.
    const proxyUrl = useSelector(state => getGifConfig(state).proxyUrl ?? '');
    const [found, setFound] = useState<GifMedia[]>([]);

    useEffect(() => {
        // Belongs to one run of the effect. If the answer for 'ca' comes after the user has typed
        // 'cat', the cleanup has already set it to false and the late answer is dropped.
        let isCurrent = true;

        // When a request fails, the pictures found before stay on screen and only a warning is
        // logged.
        askService(`${proxyUrl}gifs/search`, { query: { q: query, limit: `${MOST}`, rating } }).then(
            media => isCurrent && setFound(media),
            error => logger.warn('No pictures found', error)
        );

        return () => {
            isCurrent = false;
        };
    }, [proxyUrl, query, rating]);

    return (
        <FlatList
            data={found}
            keyExtractor={({ embed_url = '' }) => embed_url}
            numColumns={2}
            renderItem={({ item }) => (
                <Pressable accessibilityRole='button' onPress={() => onSelect(item)} style={styles.cell} testID='gif'>
                    <Image source={{ uri: item.embed_url }} style={styles.picture} />
                </Pressable>
            )}
        />
    );
}

const styles = StyleSheet.create({
    cell: {
        flex: 1,
        padding: 2.5
    },
    picture: {
        aspectRatio: 4 / 3,
        width: '100%'
    }
});
