/*
 * A bottom sheet with a header for the shared video and the button that controls it, which also
 * closes the sheet after a press. `participantId` serves the header alone; the button takes the
 * running video from the store.
 */
import { hideSheet } from '../../base/dialog/actions';
import { BottomSheet } from '../../base/dialog/components/BottomSheet';
import { bottomSheetStyles } from '../../base/dialog/constants';
import { ParticipantMenuHeader } from '../../base/participants/components/ParticipantMenuHeader';
import { useDispatch } from '../../base/redux/hooks';
import { SharedVideoButton } from './SharedVideoButton';

/** What its owner can do with the shared video. */
export function SharedVideoMenu({ participantId }: { participantId: string }) {
    const dispatch = useDispatch();

    return (
        <BottomSheet renderHeader={() => <ParticipantMenuHeader displayName='Video' participantId={participantId} />}>
            <SharedVideoButton afterClick={() => dispatch(hideSheet())} showLabel styles={bottomSheetStyles.buttons} />
        </BottomSheet>
    );
}
