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

/** What features register by name. The files are made by tools/sounds.js. */
const files: Record<string, SoundFile | undefined> = {
    'asked-unmute.mp3': askedUnmute,
    'e2eeOff.mp3': e2eeOff,
    'e2eeOn.mp3': e2eeOn,
    'incomingMessage.mp3': incomingMessage,
    'joined.mp3': joined,
    'knock.mp3': knock,
    'left.mp3': left,
    'liveStreamingOff.mp3': liveStreamingOff,
    'liveStreamingOn.mp3': liveStreamingOn,
    'raiseHand.mp3': raiseHand,
    'recordingOff.mp3': recordingOff,
    'recordingOn.mp3': recordingOn
};

/** Tones are the same in all languages, unless a file says otherwise. */
export const getSoundFile = (name: string): SoundFile | undefined =>
    files[name] ?? files[name.replace(/_\w+(?=\.)/, '')];
