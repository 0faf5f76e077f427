/*
 * Keeps open dialogs, open sheets and playback volumes in step with the meeting. The middleware
 * reacts to participants who leave and to tracks that are added, while the observer waits for the
 * local user to lose the moderator role.
 */
import { hideDialog, hideSheet } from '../base/dialog/actions';
import type { DialogName, SheetName } from '../base/dialog/types';
import { MEDIA_TYPE } from '../base/media/constants';
import { isLocalParticipantModerator } from '../base/participants/functions';
import { observe } from '../base/redux/functions';
import type { ActionOf, Middleware, Store } from '../base/redux/types';

/** What only moderators can answer, or choose from. */
const DIALOGS_OF_MODERATORS: DialogName[] = [
    'GrantModeratorDialog',
    'KickRemoteParticipantDialog',
    'MuteEveryoneDialog',
    'MuteRemoteParticipantsVideoDialog',
    'RoomRenameDialog'
];
/**
 * The type admits undefined so that the sheet in the state can be looked up directly, even when
 * none is open.
 */
const SHEETS_OF_MODERATORS: (SheetName | undefined)[] = ['ContextMenuMore', 'SendToRoomSheet'];

export const middleware: Middleware = store => next => action => {
    // The reducers run first, so the handlers below read the state as the action has left it.
    const result = next(action);

    switch (action.type) {
        case 'PARTICIPANT_LEFT':
            closeWhatIsAbout(store, action.participant.id);
            break;
        case 'TRACK_ADDED':
            keepVolume(store, action);
            break;
    }

    return result;
};

/** Questions and menus about somebody go when they do. */
function closeWhatIsAbout({ dispatch, getState }: Store, id: string) {
    const { componentProps, sheetProps } = getState()['features/base/dialog'];
    // The empty default covers the case that nothing is open. Being in exclude counts too: a
    // dialog that spares Ben closes when Ben leaves.
    const isAbout = ({ exclude, participantId }: { exclude?: string[]; participantId?: string } = {}) =>
        participantId === id || exclude?.includes(id);

    if (isAbout(componentProps)) {
        dispatch(hideDialog());
    }
    if (isAbout(sheetProps)) {
        dispatch(hideSheet());
    }
}

/** Somebody's sound may come anew, and is then as loud as the user has set it. */
function keepVolume({ getState }: Store, { track }: ActionOf<'TRACK_ADDED'>) {
    if (!track.local && track.mediaType === MEDIA_TYPE.AUDIO) {
        const volume = getState()['features/filmstrip'].participantsVolume[track.participantId ?? ''];

        // Compared with undefined because 0 is a volume the user can have chosen and must be
        // applied.
        if (volume !== undefined) {
            track.virelTrack?.setVolume(volume);
        }
    }
}

export const observers = [
    observe(isLocalParticipantModerator, (isModerator, { dispatch, getState }) => {
        if (isModerator) {
            return;
        }
        for (const dialog of DIALOGS_OF_MODERATORS) {
            dispatch(hideDialog(dialog));
        }
        // hideSheet takes no name, so without this check it would also close sheets that need no
        // moderator role.
        if (SHEETS_OF_MODERATORS.includes(getState()['features/base/dialog'].sheet)) {
            dispatch(hideSheet());
        }
    })
];
