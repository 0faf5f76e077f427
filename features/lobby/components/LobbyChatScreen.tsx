import { useIsFocused } from '@react-navigation/native';

import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { ChatPane } from '../../chat/components/ChatPane';

/** Where who waits talks with a moderator. */
export const LobbyChatScreen = () => (
    <ScreenContainer disableForcedKeyboardDismiss hasBottomTextInput safeAreaInsets={['bottom', 'left', 'right']}>
        <ChatPane isVisible={useIsFocused()} />
    </ScreenContainer>
);
