import type { LocalTrack } from './localTrack';

const EVERY_MS = 250;
const AUDIBLE = 0.02;

/** Reports how loud the microphone is while it is heard, and once more when it falls silent. */
export class LevelMeter {
    private timer: ReturnType<typeof setInterval> | undefined;
    private context: AudioContext | undefined;

    constructor(private readonly report: (level: number) => void) {}

    start(track: LocalTrack): void {
        const stream = track.getOriginalStream();
        if (!stream || typeof AudioContext === 'undefined') return;
        this.stop();
        this.context = new AudioContext();
        const analyser = this.context.createAnalyser();
        this.context.createMediaStreamSource(stream).connect(analyser);
        const samples = new Float32Array(analyser.fftSize);
        let wasHeard = false;
        this.timer = setInterval(() => {
            analyser.getFloatTimeDomainData(samples);
            const level = track.isMuted()
                ? 0
                : Math.min(
                      1,
                      samples.reduce((top, each) => Math.max(top, Math.abs(each)), 0)
                  );
            const isHeard = level >= AUDIBLE;
            if (isHeard || wasHeard) this.report(level);
            wasHeard = isHeard;
        }, EVERY_MS);
    }

    stop(): void {
        clearInterval(this.timer);
        this.context?.close();
        this.context = undefined;
    }
}
