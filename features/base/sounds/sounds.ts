import type { SettingsState } from '../settings/types';
import askedUnmute from './files/asked-unmute.mp3';
import e2eeOff from './files/e2eeOff.mp3';
import e2eeOn from './files/e2eeOn.mp3';
import incomingMessage from './files/incomingMessage.mp3';
import joined from './files/joined.mp3';
import knock from './files/knock.mp3';
import left from './files/left.mp3';
import liveStreamingOff from './files/liveStreamingOff.mp3';
import liveStreamingOn from './files/liveStreamingOn.mp3';
import raiseHand from './files/raiseHand.mp3';
import recordingOff from './files/recordingOff.mp3';
import recordingOn from './files/recordingOn.mp3';
import type { SoundFile } from './types';

interface Sound {
    /** Made by tools/sounds.js. */
    file: SoundFile;
    /** Plays again and again until it is stopped. */
    loop?: boolean;
    /** The user's switch that silences it. A deployment silences a sound by its name here. */
    setting?: keyof SettingsState;
}

const table = {
    ASKED_TO_UNMUTE_SOUND: { file: askedUnmute },
    E2EE_OFF_SOUND: { file: e2eeOff },
    E2EE_ON_SOUND: { file: e2eeOn },
    INCOMING_MSG_SOUND: { file: incomingMessage, setting: 'soundsIncomingMessage' },
    KNOCKING_PARTICIPANT_SOUND: { file: knock, setting: 'soundsParticipantKnocking' },
    LIVE_STREAMING_OFF_SOUND: { file: liveStreamingOff },
    LIVE_STREAMING_ON_SOUND: { file: liveStreamingOn },
    PARTICIPANT_JOINED_SOUND: { file: joined, setting: 'soundsParticipantJoined' },
    PARTICIPANT_LEFT_SOUND: { file: left, setting: 'soundsParticipantLeft' },
    RAISE_HAND_SOUND: { file: raiseHand },
    RECORDING_OFF_SOUND: { file: recordingOff },
    RECORDING_ON_SOUND: { file: recordingOn }
} satisfies Record<string, Sound>;

export type SoundId = keyof typeof table;

export const sounds: Record<SoundId, Sound> = table;
