import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { openDialog } from '../../dialog/actions';
import { useDispatch } from '../../redux/hooks';
import { AppTheme } from '../../theme/constants';
import { LoadingIndicator } from '../../ui/components/LoadingIndicator';
import { safeJsonParse, sanitizeUrl } from '../../util/uri';
import { WebView } from './WebView';

const { palette, spacing, typography } = AppTheme;

interface Props {
    /** http and https only. Nothing is drawn without one. */
    address?: string;
    /** The text to show when the page can't be loaded. */
    errorKey?: string;
    /** With it the page stays where it is, and where its links lead is told here. */
    onLink?: (address: string) => void;
    /** Gets what the page posts as JSON, unchecked. */
    onMessage?: (message: unknown) => void;
}

/** The cookies and the storage of these pages stay apart from those of the host app. */
const PROFILE = 'quorvane-meet';

/** Unless told so, a web view asks only about http and https, and looks for an app for every other link. */
const ALL_LINKS = ['*'];

/** A page of the deployment that fills its place on the screen. */
export function WebPage({ address, errorKey, onLink, onMessage }: Props) {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    const [isLoading, setLoading] = useState(true);
    const page = sanitizeUrl(address)?.href;
    const fail = () => {
        setLoading(false);
        if (errorKey) {
            dispatch(openDialog('MessageDialog', { contentKey: errorKey }));
        }
    };

    if (!page) {
        return null;
    }

    return (
        <View style={styles.page}>
            <WebView
                // Not `incognito`: where a phone's web views have no profiles, it deletes the host's cookies.
                cacheEnabled={false}
                hideKeyboardAccessoryView
                javaScriptEnabled
                nestedScrollEnabled
                onError={fail}
                onHttpError={fail}
                onLoadEnd={() => setLoading(false)}
                onMessage={({ nativeEvent }) => onMessage?.(parse(nativeEvent.data))}
                onShouldStartLoadWithRequest={({ url }) => {
                    const target = sanitizeUrl(url)?.href;
                    // A server may send the first request on to another address.
                    const stays = !onLink || target === page || (isLoading && Boolean(target));

                    if (!stays) {
                        onLink(url);
                    }

                    return stays;
                }}
                originWhitelist={onLink && ALL_LINKS}
                profile={PROFILE}
                renderError={() => (
                    <View style={styles.cover}>
                        <Text style={styles.error}>{t(errorKey ?? 'info.genericError')}</Text>
                    </View>
                )}
                setSupportMultipleWindows={false}
                source={{ uri: page }}
                style={styles.page}
            />
            {isLoading && (
                <View style={styles.cover}>
                    <LoadingIndicator color={palette.ui07} size='large' />
                </View>
            )}
        </View>
    );
}

function parse(text: string): unknown {
    try {
        return safeJsonParse(text);
    } catch {
        return undefined;
    }
}

const styles = StyleSheet.create({
    cover: {
        ...StyleSheet.absoluteFill,
        alignItems: 'center',
        backgroundColor: palette.ui10,
        justifyContent: 'center',
        padding: spacing[4]
    },
    error: {
        ...typography.bodyLongRegularLarge,
        color: palette.text04,
        textAlign: 'center'
    },
    page: {
        flex: 1
    }
});
