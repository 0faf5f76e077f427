/*
 * Holds two lookup tables that tie a name to the React component drawn for it, one for dialogs and
 * one for sheets. Entries use shorthand, so the key is the imported binding itself: renaming an
 * import here also renames the key under which the component is found. The annotations come from a
 * module imported for its types alone, so the compiler checks both tables against it and nothing
 * of it is loaded at run time. Apart from loading the components' modules, no code runs here.
 */
import { LoginDialog } from '../authentication/components/LoginDialog';
import { LogoutDialog } from '../authentication/components/LogoutDialog';
import { WaitForOwnerDialog } from '../authentication/components/WaitForOwnerDialog';
import { ConfirmationDialog } from '../base/dialog/components/ConfirmationDialog';
import { MessageDialog } from '../base/dialog/components/MessageDialog';
import { TextInputDialog } from '../base/dialog/components/TextInputDialog';
import type { DialogComponents, SheetComponents } from '../base/dialog/types';
import { RoomActionsSheet } from '../breakout-rooms/components/RoomActionsSheet';
import { RoomRenameDialog } from '../breakout-rooms/components/RoomRenameDialog';
import { SendToRoomSheet } from '../breakout-rooms/components/SendToRoomSheet';
import { ChatPrivacyDialog } from '../chat/components/ChatPrivacyDialog';
import { ConnectionStatusSheet } from '../connection-indicator/components/ConnectionStatusSheet';
import { DisplayNamePrompt } from '../display-name/components/DisplayNamePrompt';
import { AudioRoutePicker } from '../mobile/audio-mode/components/AudioRoutePicker';
import { PageReloadDialog } from '../overlay/components/PageReloadDialog';
import { ContextMenuMore } from '../participants-pane/components/ContextMenuMore';
import { ReactionMenuDialog } from '../reactions/components/ReactionMenuDialog';
import { RecentEntryMenu } from '../recent-list/components/RecentEntryMenu';
import { HighlightConfirmSheet } from '../recording/components/HighlightConfirmSheet';
import { RoomLockPrompt } from '../room-lock/components/RoomLockPrompt';
import { SharedVideoDialog } from '../shared-video/components/SharedVideoDialog';
import { SharedVideoMenu } from '../shared-video/components/SharedVideoMenu';
import { HangupMenu } from '../toolbox/components/HangupMenu';
import { OverflowMenu } from '../toolbox/components/OverflowMenu';
import { MuteEveryoneDialog } from '../video-menu/components/MuteEveryoneDialog';
import {
    GrantModeratorDialog,
    KickRemoteParticipantDialog,
    MuteRemoteParticipantsVideoDialog
} from '../video-menu/components/participantDialogs';
import { RemoteParticipantMenu } from '../video-menu/components/RemoteParticipantMenu';
import { WhiteboardLimitDialog } from '../whiteboard/components/WhiteboardLimitDialog';

/** What is drawn for each name. Only the root component imports this file, so a dialog may open others. */
export const dialogs: DialogComponents = {
    ChatPrivacyDialog,
    ConfirmationDialog,
    DisplayNamePrompt,
    GrantModeratorDialog,
    KickRemoteParticipantDialog,
    LoginDialog,
    LogoutDialog,
    MessageDialog,
    MuteEveryoneDialog,
    MuteRemoteParticipantsVideoDialog,
    PageReloadDialog,
    ReactionMenuDialog,
    RoomLockPrompt,
    RoomRenameDialog,
    SharedVideoDialog,
    TextInputDialog,
    WaitForOwnerDialog,
    WhiteboardLimitDialog
};

/**
 * The table in which a component stands decides how it is treated, not the ending of its name:
 * `HangupMenu`, `AudioRoutePicker` and `ContextMenuMore` are sheets as much as `RoomActionsSheet`
 * is. The table has its own type, so moving a component between the two means changing
 * `DialogComponents` and `SheetComponents` as well.
 */
export const sheets: SheetComponents = {
    AudioRoutePicker,
    ConnectionStatusSheet,
    ContextMenuMore,
    HangupMenu,
    OverflowMenu,
    RecentEntryMenu,
    RemoteParticipantMenu,
    RoomActionsSheet,
    SendToRoomSheet,
    HighlightConfirmSheet,
    SharedVideoMenu
};
