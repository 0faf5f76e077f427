import { useWayOut } from '../mobile/navigation/hooks';
import { useScreenHeader } from '../mobile/navigation/useScreenHeader';

/** Header and back key of the screens before a meeting. */
export function usePreJoinHeader() {
    useScreenHeader({ onClose: useWayOut(), titleKey: 'prejoin.joinMeeting' });
}
