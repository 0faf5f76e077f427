/*
 * Draws an avatar from its props alone, without the store. The url is sorted into an icon or a
 * picture, and the initials count only without a url. Until a picture has loaded, the person icon
 * stands in for it. A failed load is only reported through onAvatarLoadError, so the caller has to
 * pass another url or none to get something else shown.
 */
import { useState } from 'react';
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { IconView } from '../../icons/components/IconView';
import { IconUser } from '../../icons/constants';
import type { Icon } from '../../icons/types';
import { ColorPalette } from '../../theme/constants';
import { getRGBAFormat } from '../../theme/functions';
import { isIcon } from '../functions';

/**
 * In React Native's density-independent pixels, like each size given here.
 */
export const DEFAULT_SIZE = 65;

/**
 * A status that is not listed still gets a badge, but one without a colour.
 */
const PRESENCE_COLORS: Record<string, string | undefined> = {
    available: 'rgb(110, 176, 5)',
    away: 'rgb(250, 201, 20)',
    busy: 'rgb(233, 0, 27)',
    idle: 'rgb(172, 172, 172)'
};

export interface StatelessAvatarProps {
    /** Behind the initials or the icon. */
    color?: string;
    initials?: string;
    onAvatarLoadError?: () => void;
    size?: number;
    /** A presence ("available", "busy"), shown as a badge. */
    status?: string;
    style?: StyleProp<ViewStyle>;
    testID?: string;
    /** A picture's address, or an icon. */
    url?: Icon | string;
}

/** A circle with a picture, else initials, else nobody in particular. */
export function StatelessAvatar({
    color,
    initials,
    onAvatarLoadError,
    size = DEFAULT_SIZE,
    status,
    style,
    testID,
    url
}: StatelessAvatarProps) {
    // Half the side as radius makes the square a circle: 32.5 for the default of 65.
    const circle = { borderRadius: size / 2, height: size, width: size };
    const badge = size * 0.3;
    // At most one of icon and picture is set, and neither without a url.
    const icon = isIcon(url) ? url : undefined;
    const picture = isIcon(url) ? undefined : url;
    // The initials stay hidden even while a picture is loading or after it failed, as long as
    // there is a url.
    const text = url ? '' : initials;
    // Holds the address that loaded and not a mere flag, so that a new picture counts as not
    // loaded from its first render and the icon returns without a reset.
    const [loaded, setLoaded] = useState<string>();

    return (
        <View testID={testID}>
            <View
                style={[
                    styles.avatar,
                    circle,
                    { backgroundColor: icon || text ? color : getRGBAFormat(ColorPalette.lightGrey, 0.4) },
                    style
                ]}
            >
                {text ? (
                    <Text
                        allowFontScaling={false}
                        numberOfLines={1}
                        style={[styles.initials, { fontSize: size * 0.45 }]}
                    >
                        {text}
                    </Text>
                ) : (
                    // Not behind a picture, which may be transparent in places.
                    (!picture || picture !== loaded) && (
                        <IconView color={ColorPalette.white} size={size * 0.45} src={icon ?? IconUser} />
                    )
                )}
                {picture && (
                    <Image
                        onError={onAvatarLoadError}
                        onLoad={() => setLoaded(picture)}
                        resizeMode='cover'
                        source={{ uri: picture }}
                        style={[StyleSheet.absoluteFill, circle]}
                    />
                )}
            </View>
            {status && (
                <View
                    style={[
                        styles.badge,
                        {
                            backgroundColor: PRESENCE_COLORS[status],
                            borderRadius: badge / 2,
                            height: badge,
                            width: badge
                        }
                    ]}
                />
            )}
        </View>
    );
}

/**
 * The avatar clips its content to the circle. The badge sits in the outer view, next to the avatar
 * and not inside it, because it would otherwise be cut off at the corner.
 */
const styles = StyleSheet.create({
    avatar: {
        alignItems: 'center',
        justifyContent: 'center',
        overflow: 'hidden'
    },
    badge: {
        bottom: 0,
        position: 'absolute',
        right: 0
    },
    initials: {
        color: ColorPalette.white,
        fontWeight: '100'
    }
});
