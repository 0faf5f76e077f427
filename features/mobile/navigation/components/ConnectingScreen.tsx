/*
 * Fills the screen with a loading indicator and a text while the user is on the way into a
 * meeting. It has no button, so the way out is the back key.
 */
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { LoadingIndicator } from '../../../base/ui/components/LoadingIndicator';
import { ScreenContainer } from '../../../base/ui/components/ScreenContainer';
import { useWayOut } from '../hooks';
import { navigationStyles, TEXT_COLOR } from '../styles';

export function ConnectingScreen() {
    const { t } = useTranslation();

    // While this screen has the focus, the back key dispatches appNavigate(). The returned
    // function is for screens with a button.
    useWayOut();

    return (
        <ScreenContainer
            safeAreaInsets={['bottom', 'left', 'right', 'top']}
            style={navigationStyles.connectingScreenContainer}
        >
            <View style={navigationStyles.connectingScreenContent}>
                <LoadingIndicator color={TEXT_COLOR} size='large' />
                <Text style={navigationStyles.connectingScreenText}>{t('connectingOverlay.joiningRoom')}</Text>
            </View>
        </ScreenContainer>
    );
}
