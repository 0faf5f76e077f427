import { LoginDialog } from '../authentication/components/LoginDialog';
import { LogoutDialog } from '../authentication/components/LogoutDialog';
import { WaitForOwnerDialog } from '../authentication/components/WaitForOwnerDialog';
import { ConfirmationDialog } from '../base/dialog/components/ConfirmationDialog';
import { MessageDialog } from '../base/dialog/components/MessageDialog';
import { TextInputDialog } from '../base/dialog/components/TextInputDialog';
import type { DialogComponents, SheetComponents } from '../base/dialog/types';
import { ConnectionStatusSheet } from '../connection-indicator/components/ConnectionStatusSheet';
import { DisplayNamePrompt } from '../display-name/components/DisplayNamePrompt';
import { AudioRoutePicker } from '../mobile/audio-mode/components/AudioRoutePicker';
import { PageReloadDialog } from '../overlay/components/PageReloadDialog';
import { RoomLockPrompt } from '../room-lock/components/RoomLockPrompt';
import { HangupMenu } from '../toolbox/components/HangupMenu';
import { OverflowMenu } from '../toolbox/components/OverflowMenu';

/** What is drawn for each name. Only the root component imports this file, so a dialog may open others. */
export const dialogs: DialogComponents = {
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

export const sheets: SheetComponents = {
    AudioRoutePicker,
    ConnectionStatusSheet,
    HangupMenu,
    OverflowMenu
};
