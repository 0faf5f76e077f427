import { useTranslation } from 'react-i18next';
import { Linking, StyleSheet, Text } from 'react-native';

import { getLegalUrls } from '../../base/config/functions';
import { useSelector } from '../../base/redux/hooks';

/**
 * That strangers may guess the room's name; a piece of a text. Where the user reads it decides what can be done about
 * it.
 */
export function InsecureRoomWarning({ context }: { context: 'meeting' | 'prejoin' | 'welcome' }) {
    const { t } = useTranslation();
    const securityURL = useSelector(state => getLegalUrls(state).security);

    return (
        <Text>
            {t('security.insecureRoomNameWarningNative', {
                recommendAction: t(`security.unsafeRoomActions.${context}`)
            })}
            <Text accessibilityRole='link' onPress={() => Linking.openURL(securityURL)} style={styles.link}>
                here
            </Text>
            .
        </Text>
    );
}

const styles = StyleSheet.create({
    link: {
        fontWeight: 'bold',
        textDecorationLine: 'underline'
    }
});
