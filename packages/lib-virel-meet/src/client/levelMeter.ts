/*
 * Samples a microphone through Web Audio four times a second and reports its peak, from 0 to 1.
 * Each start replaces the run before it, and stop ends the timer and closes the audio context.
 */
import type { LocalTrack } from './localTrack';

const EVERY_MS = 250;
const AUDIBLE = 0.02;
/** A pause for breath is no silence. */
const PAUSE_MS = 2000;

/** Reports how loud the microphone is while it is heard, and once more when it falls silent. */
export class LevelMeter {
    private timer: ReturnType<typeof setInterval> | undefined;
    private context: AudioContext | undefined;

    constructor(private readonly report: (level: number) => void) {}

    start(track: LocalTrack): void {
        const stream = track.getOriginalStream();
        if (!stream || typeof AudioContext === 'undefined') {
            return;
        }
        // Otherwise the timer and context of an earlier start would run on beside the new ones.
        this.stop();
        this.context = new AudioContext();
        const analyser = this.context.createAnalyser();
        this.context.createMediaStreamSource(stream).connect(analyser);
        const samples = new Float32Array(analyser.fftSize);
        let heardAt = 0;
        this.timer = setInterval(() => {
            analyser.getFloatTimeDomainData(samples);
            const level = track.isMuted()
                ? 0
                : Math.min(
                      1,
                      samples.reduce((top, each) => Math.max(top, Math.abs(each)), 0)
                  );
            const isHeard = level >= AUDIBLE;
            // A muted track counts as level 0 and falls silent the same way. Heard last at 10000,
            // it isn't silent yet at 12000, as 2000 isn't more than the pause; the tick near 12250
            // reports once, and heardAt = 0 keeps later ticks quiet.
            const fellSilent = heardAt > 0 && Date.now() - heardAt > PAUSE_MS;
            if (isHeard || fellSilent) {
                this.report(level);
            }
            if (isHeard) {
                heardAt = Date.now();
            } else if (fellSilent) {
                heardAt = 0;
            }
        }, EVERY_MS);
    }

    stop(): void {
        clearInterval(this.timer);
        this.context?.close();
        this.context = undefined;
    }
}
