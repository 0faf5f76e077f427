/*
 * Ties the names that `openDialog` and `openSheet` put in the store to the components drawn for
 * them. The mapped types demand a component for each name and check that it accepts the properties
 * declared for it, so a new dialog or sheet needs an entry both in the types and here. With the
 * shorthand entries a component's identifier is also its name in the store.
 */
import type { ComponentType } from 'react';

import { LoginDialog } from '../../../authentication/components/LoginDialog';
import { LogoutDialog } from '../../../authentication/components/LogoutDialog';
import { WaitForOwnerDialog } from '../../../authentication/components/WaitForOwnerDialog';
import { ConnectionStatusSheet } from '../../../connection-indicator/components/ConnectionStatusSheet';
import { DisplayNamePrompt } from '../../../display-name/components/DisplayNamePrompt';
import { AudioRoutePicker } from '../../../mobile/audio-mode/components/AudioRoutePicker';
import { PageReloadDialog } from '../../../overlay/components/PageReloadDialog';
import { RoomLockPrompt } from '../../../room-lock/components/RoomLockPrompt';
import { HangupMenu } from '../../../toolbox/components/HangupMenu';
import { OverflowMenu } from '../../../toolbox/components/OverflowMenu';
import type { Dialogs, Sheets } from '../types';
import { ConfirmationDialog } from './ConfirmationDialog';
import { MessageDialog } from './MessageDialog';
import { TextInputDialog } from './TextInputDialog';

/** What the hosts draw for each name. Only they import this file, so a dialog may open others. */
export const dialogs: { [K in keyof Dialogs]: ComponentType<Dialogs[K]> } = {
    ConfirmationDialog,
    DisplayNamePrompt,
    LoginDialog,
    LogoutDialog,
    MessageDialog,
    PageReloadDialog,
    RoomLockPrompt,
    TextInputDialog,
    WaitForOwnerDialog
};

/**
 * `SheetHost` goes on drawing a closed sheet until its slide is over, so these components must
 * bear being rendered after their closing.
 */
export const sheets: { [K in keyof Sheets]: ComponentType<Sheets[K]> } = {
    AudioRoutePicker,
    ConnectionStatusSheet,
    HangupMenu,
    OverflowMenu
};
