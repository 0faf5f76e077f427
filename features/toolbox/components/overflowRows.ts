import type { ComponentType } from 'react';

import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { RoomsToolbarButton } from '../../breakout-rooms/components/RoomsToolbarButton';
import { SecurityButton } from '../../security/components/SecurityButton';
import type { MovableButton } from '../functions';
import { AudioOnlyButton } from './AudioOnlyButton';
import { CarModeButton } from './CarModeButton';
import { RaiseHandButton } from './RaiseHandButton';
import { ScreenSharingButton } from './ScreenSharingButton';
import { TileViewButton } from './TileViewButton';

interface Row {
    name: string;
    /** A feature that isn't there yet has its place here and no button. */
    Button?: ComponentType<ToolbarButtonProps>;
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
        { name: 'recording' },
        { name: 'liveStreaming' },
        { name: 'salesforce' },
        { name: 'whiteboard' }
    ],
    [
        { name: 'sharedVideo' },
        { name: 'screenSharing', Button: ScreenSharingButton, movesToBar: 'screensharing' },
        { name: 'speakerStats' },
        { name: 'tileView', Button: TileViewButton, movesToBar: 'tileview' },
        { name: 'breakoutRooms', Button: RoomsToolbarButton }
    ],
    [{ name: 'subtitles' }, { name: 'sharedDocument' }, { name: 'settings' }]
];
