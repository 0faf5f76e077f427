import { useTranslation } from 'react-i18next';
import { Linking, type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { useSelector } from 'react-redux';

import type { RootState } from '../../base/redux/types';
import { SECURITY_URL } from '../constants';

interface Props {
    /** Where the user reads it, which decides what can be done about it. */
    context: 'meeting' | 'prejoin' | 'welcome';
    linkStyle?: StyleProp<TextStyle>;
}

/** That strangers may guess the room's name; a piece of a text. */
export function InsecureRoomWarning({ context, linkStyle }: Props) {
    const { t } = useTranslation();
    const securityURL = useSelector(
        (state: RootState) => state['features/base/config'].legalUrls?.security || SECURITY_URL
    );

    return (
        <Text>
            {t('security.insecureRoomNameWarningNative', {
                recommendAction: t(`security.unsafeRoomActions.${context}`)
            })}
            <Text
                accessibilityRole='link'
                onPress={() => Linking.openURL(securityURL)}
                style={[styles.link, linkStyle]}
            >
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
