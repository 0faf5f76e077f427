import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { settingsStyles } from '../styles';

interface Props {
    children: ReactNode;
    isInWelcomePage?: boolean;
}

/** Holds the settings' screens. On the start page the tabs keep them off the phone's lower edge. */
export const SettingsScreen = ({ children, isInWelcomePage = false }: Props) => (
    <ScreenContainer
        disableForcedKeyboardDismiss
        safeAreaInsets={isInWelcomePage ? ['left', 'right'] : undefined}
        style={settingsStyles.screen}
    >
        <ScrollView
            bounces={isInWelcomePage}
            contentContainerStyle={settingsStyles.content}
            keyboardShouldPersistTaps='handled'
        >
            {children}
        </ScrollView>
    </ScreenContainer>
);
