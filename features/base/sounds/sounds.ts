/*
 * Holds the table of sounds that the client can play, tying each id to its bundled file and, for
 * some, to a French file or a user's switch. The ids that playSound, stopSound and the sounds
 * slice accept are derived from the table's keys. playSound looks up the switch here before it
 * starts a sound, and SoundCollection then looks up the file.
 */
import type { SettingsState } from '../settings/types';
import askedUnmute from './files/asked-unmute.mp3';
import boo1 from './files/boo1.mp3';
import boo4 from './files/boo4.mp3';
import boo10 from './files/boo10.mp3';
import clap1 from './files/clap1.mp3';
import clap4 from './files/clap4.mp3';
import clap10 from './files/clap10.mp3';
import e2eeOff from './files/e2eeOff.mp3';
import e2eeOn from './files/e2eeOn.mp3';
import incomingMessage from './files/incomingMessage.mp3';
import joined from './files/joined.mp3';
import knock from './files/knock.mp3';
import laugh1 from './files/laugh1.mp3';
import laugh4 from './files/laugh4.mp3';
import laugh10 from './files/laugh10.mp3';
import left from './files/left.mp3';
import like1 from './files/like1.mp3';
import like4 from './files/like4.mp3';
import like10 from './files/like10.mp3';
import liveStreamingOff from './files/liveStreamingOff.mp3';
import liveStreamingOffFrench from './files/liveStreamingOffFrench.mp3';
import liveStreamingOn from './files/liveStreamingOn.mp3';
import liveStreamingOnFrench from './files/liveStreamingOnFrench.mp3';
import raiseHand from './files/raiseHand.mp3';
import recordingOff from './files/recordingOff.mp3';
import recordingOffFrench from './files/recordingOffFrench.mp3';
import recordingOn from './files/recordingOn.mp3';
import recordingOnFrench from './files/recordingOnFrench.mp3';
import silence1 from './files/silence1.mp3';
import silence4 from './files/silence4.mp3';
import silence10 from './files/silence10.mp3';
import surprised1 from './files/surprised1.mp3';
import surprised4 from './files/surprised4.mp3';
import surprised10 from './files/surprised10.mp3';
import type { SoundFile } from './types';

/**
 * Only file is required. Without a setting, playSound asks just the interval and disabledSounds;
 * without french, SoundCollection falls back to file. A switch that is undefined silences like
 * false, so a setting named here needs a true default in the settings reducer, as those used below
 * have.
 */
interface Sound {
    /** Made by tools/sounds.js. */
    file: SoundFile;
    /** In its place for who reads French. */
    french?: SoundFile;
    /** Plays again and again until it is stopped. */
    loop?: boolean;
    /** The user's switch that silences it. A deployment silences a sound by its name here. */
    setting?: keyof SettingsState;
}

/**
 * The check by satisfies leaves the table its own keys; an annotation as Record<string, Sound>
 * would widen SoundId to string. The keys are also what a deployment lists in disabledSounds, so
 * after a rename an old entry there no longer silences the sound. One switch, soundsReactions,
 * covers all eighteen reaction sounds.
 */
const table = {
    ASKED_TO_UNMUTE_SOUND: { file: askedUnmute },
    E2EE_OFF_SOUND: { file: e2eeOff },
    E2EE_ON_SOUND: { file: e2eeOn },
    INCOMING_MSG_SOUND: { file: incomingMessage, setting: 'soundsIncomingMessage' },
    KNOCKING_PARTICIPANT_SOUND: { file: knock, setting: 'soundsParticipantKnocking' },
    LIVE_STREAMING_OFF_SOUND: { file: liveStreamingOff, french: liveStreamingOffFrench },
    LIVE_STREAMING_ON_SOUND: { file: liveStreamingOn, french: liveStreamingOnFrench },
    PARTICIPANT_JOINED_SOUND: { file: joined, setting: 'soundsParticipantJoined' },
    PARTICIPANT_LEFT_SOUND: { file: left, setting: 'soundsParticipantLeft' },
    RAISE_HAND_SOUND: { file: raiseHand },
    REACTION_SOUND_BOO_1: { file: boo1, setting: 'soundsReactions' },
    REACTION_SOUND_BOO_4: { file: boo4, setting: 'soundsReactions' },
    REACTION_SOUND_BOO_10: { file: boo10, setting: 'soundsReactions' },
    REACTION_SOUND_CLAP_1: { file: clap1, setting: 'soundsReactions' },
    REACTION_SOUND_CLAP_4: { file: clap4, setting: 'soundsReactions' },
    REACTION_SOUND_CLAP_10: { file: clap10, setting: 'soundsReactions' },
    REACTION_SOUND_LAUGH_1: { file: laugh1, setting: 'soundsReactions' },
    REACTION_SOUND_LAUGH_4: { file: laugh4, setting: 'soundsReactions' },
    REACTION_SOUND_LAUGH_10: { file: laugh10, setting: 'soundsReactions' },
    REACTION_SOUND_LIKE_1: { file: like1, setting: 'soundsReactions' },
    REACTION_SOUND_LIKE_4: { file: like4, setting: 'soundsReactions' },
    REACTION_SOUND_LIKE_10: { file: like10, setting: 'soundsReactions' },
    REACTION_SOUND_SILENCE_1: { file: silence1, setting: 'soundsReactions' },
    REACTION_SOUND_SILENCE_4: { file: silence4, setting: 'soundsReactions' },
    REACTION_SOUND_SILENCE_10: { file: silence10, setting: 'soundsReactions' },
    REACTION_SOUND_SURPRISE_1: { file: surprised1, setting: 'soundsReactions' },
    REACTION_SOUND_SURPRISE_4: { file: surprised4, setting: 'soundsReactions' },
    REACTION_SOUND_SURPRISE_10: { file: surprised10, setting: 'soundsReactions' },
    RECORDING_OFF_SOUND: { file: recordingOff, french: recordingOffFrench },
    RECORDING_ON_SOUND: { file: recordingOn, french: recordingOnFrench }
} satisfies Record<string, Sound>;

/**
 * A union of the table's keys, so a mistyped id fails to compile.
 */
export type SoundId = keyof typeof table;

/**
 * The same object under a wider type. In table an entry such as RAISE_HAND_SOUND has no setting
 * property, so reading setting for an arbitrary id would not compile; seen as Sound, the optional
 * fields can be read from each entry.
 */
export const sounds: Record<SoundId, Sound> = table;
