import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { LoadingIndicator } from '../../../base/ui/components/LoadingIndicator';
import { ScreenContainer } from '../../../base/ui/components/ScreenContainer';
import { useWayOut } from '../hooks';
import { navigationStyles, TEXT_COLOR } from '../styles';

export function ConnectingScreen() {
    const { t } = useTranslation();

    useWayOut();

    return (
        <ScreenContainer style={navigationStyles.connectingScreenContainer}>
            <SafeAreaView style={navigationStyles.connectingScreenContent}>
                <LoadingIndicator color={TEXT_COLOR} size='large' />
                <Text style={navigationStyles.connectingScreenText}>{t('connectingOverlay.joiningRoom')}</Text>
            </SafeAreaView>
        </ScreenContainer>
    );
}
