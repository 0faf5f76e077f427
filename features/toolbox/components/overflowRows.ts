/*
 * Lists what the overflow sheet offers, as groups of rows that pair a name with the component to
 * draw. Rows that can also stand in the bar carry the key that getMovableButtons gives for the
 * toolbar's width, which ties both places together: an action belongs to the bar or to the sheet.
 * At a width of 500 the set holds raisehand and tileview, so these two rows go and screenSharing
 * stays. The keys chat and togglecamera have no row here.
 */
import type { ComponentType } from 'react';

import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { RoomsToolbarButton } from '../../breakout-rooms/components/RoomsToolbarButton';
import { SharedDocumentButton } from '../../etherpad/components/SharedDocumentButton';
import { LiveStreamToggleButton } from '../../recording/components/LiveStreamToggleButton';
import { RecordMenuButton } from '../../recording/components/RecordMenuButton';
import { SalesforceLinkButton } from '../../salesforce/components/SalesforceLinkButton';
import { SecurityButton } from '../../security/components/SecurityButton';
import { SettingsToolbarButton } from '../../settings/components/SettingsToolbarButton';
import { SharedVideoButton } from '../../shared-video/components/SharedVideoButton';
import { SpeakerStatsButton } from '../../speaker-stats/components/SpeakerStatsButton';
import { ClosedCaptionButton } from '../../subtitles/components/ClosedCaptionButton';
import { WhiteboardButton } from '../../whiteboard/components/WhiteboardButton';
import type { MovableButton } from '../functions';
import { AudioOnlyButton } from './AudioOnlyButton';
import { CarModeButton } from './CarModeButton';
import { RaiseHandButton } from './RaiseHandButton';
import { ScreenSharingButton } from './ScreenSharingButton';
import { TileViewButton } from './TileViewButton';

/**
 * A new movable button needs its key in MOVABLE_BUTTONS as well as movesToBar here, or it would
 * stand in both places or in neither.
 */
interface Row {
    /**
     * Not the same text as movesToBar: the row is 'tileView' and its key 'tileview', so one can't
     * be compared with the other.
     */
    name: string;
    /**
     * One props type for all rows lets the list be drawn in a loop, without a case for single
     * buttons.
     */
    Button: ComponentType<ToolbarButtonProps>;
    /** The row is gone while this button stands in the bar. */
    movesToBar?: MovableButton;
}

/** The rows of the overflow sheet in their order, by group. */
export const overflowRows: Row[][] = [
    [
        { name: 'carMode', Button: CarModeButton },
        { name: 'audioOnly', Button: AudioOnlyButton },
        { name: 'raiseHand', Button: RaiseHandButton, movesToBar: 'raisehand' }
    ],
    [
        { name: 'security', Button: SecurityButton },
        { name: 'recording', Button: RecordMenuButton },
        { name: 'liveStreaming', Button: LiveStreamToggleButton },
        { name: 'salesforce', Button: SalesforceLinkButton },
        { name: 'whiteboard', Button: WhiteboardButton }
    ],
    [
        { name: 'sharedVideo', Button: SharedVideoButton },
        { name: 'screenSharing', Button: ScreenSharingButton, movesToBar: 'screensharing' },
        { name: 'speakerStats', Button: SpeakerStatsButton },
        { name: 'tileView', Button: TileViewButton, movesToBar: 'tileview' },
        { name: 'breakoutRooms', Button: RoomsToolbarButton }
    ],
    [
        { name: 'subtitles', Button: ClosedCaptionButton },
        { name: 'sharedDocument', Button: SharedDocumentButton },
        { name: 'settings', Button: SettingsToolbarButton }
    ]
];
