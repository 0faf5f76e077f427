import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { settingsStyles } from '../styles';

interface Props {
    children: ReactNode;
    isInWelcomePage?: boolean;
}

/** Holds the settings' screens. The start page keeps them off the phone's bars itself. */
export const SettingsScreen = ({ children, isInWelcomePage = false }: Props) => (
    <ScreenContainer
        disableForcedKeyboardDismiss
        safeAreaInsets={isInWelcomePage ? [] : undefined}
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
