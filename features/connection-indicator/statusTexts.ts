/*
 * Folds partial connection records into the set of texts that the status sheet shows. Each call
 * reads what the record holds, falls back on the previous text where a part is missing, and
 * returns a new object, so the caller has to pass the last result back in.
 */
import type { StreamingStatus } from 'lib-virel-meet';

import { VirelTrackStreamingStatus } from '../base/lib-virel-meet';
import { POOR_QUALITY } from './quality';
import type { ParticipantStats } from './statsEmitter';

interface Directions {
    download?: number;
    upload?: number;
}

const UNKNOWN = 'N/A';

/**
 * The texts to start from; quality stays a number so that a later record without a rating can be
 * judged by the last one.
 */
export const NO_STATUS_TEXTS = {
    codecs: UNKNOWN,
    /** A catalogue key, once it is known. */
    connection: UNKNOWN,
    download: UNKNOWN,
    lostDownload: UNKNOWN,
    lostUpload: UNKNOWN,
    quality: undefined as number | undefined,
    resolution: UNKNOWN,
    upload: UNKNOWN
};

type StatusTexts = typeof NO_STATUS_TEXTS;

/** Takes over what a record tells; it may tell only a part. */
export function updateStatusTexts(
    texts: StatusTexts,
    stats: ParticipantStats,
    streamingStatus?: StreamingStatus
): StatusTexts {
    const bitrate = (stats.bitrate ?? {}) as Directions;
    const packetLoss = (stats.packetLoss ?? {}) as Directions;
    // Keyed by stream; the keys are dropped, and null entries with them, which the destructuring
    // below could not take.
    const codecs = valuesOf<{ audio?: string; video?: string }>(stats.codec);
    const names = [...codecs.map(({ audio }) => audio), ...codecs.map(({ video }) => video)].filter(Boolean);
    const sizes = valuesOf<{ height: number; width: number }>(stats.resolution).map(
        ({ height, width }) => `${width}x${height}`
    );
    const rates = valuesOf<number>(stats.framerate);
    // Not every report tells it.
    const quality = stats.connectionQuality ?? texts.quality;
    // Compares with undefined because no loss at all is a result too: 0 gives '0%'.
    const percent = (value?: number) => (value === undefined ? undefined : `${value}%`);

    // Codecs need || because joining no names gives '', which ?? would let through. A resolution
    // needs both parts: 1280x720 and 30 give '1280x720@30fps', while one alone keeps the old text.
    return {
        codecs: [...new Set(names)].join(', ') || texts.codecs,
        connection: `connectionindicator.quality.${judge(quality, streamingStatus)}`,
        download: bitrate.download?.toString() ?? texts.download,
        lostDownload: percent(packetLoss.download) ?? texts.lostDownload,
        lostUpload: percent(packetLoss.upload) ?? texts.lostUpload,
        quality,
        resolution: sizes.length && rates.length ? `${sizes.join(', ')}@${rates.join(', ')}fps` : texts.resolution,
        upload: bitrate.upload?.toString() ?? texts.upload
    };
}

/** Everybody tells of their own connection, in whatever form their client likes. */
const valuesOf = <Value>(byStream: unknown): Value[] =>
    Object.values((byStream ?? {}) as Record<string, Value>).filter(value => value !== null);

/**
 * The streaming status goes before the rating, so an INACTIVE video reads 'inactive' even at 90.
 * Otherwise 30 is good, 10 nonoptimal and 9 poor, and an unknown rating counts as 100.
 */
function judge(quality = 100, streamingStatus?: StreamingStatus): string {
    switch (streamingStatus) {
        case VirelTrackStreamingStatus.INACTIVE:
            return 'inactive';
        case VirelTrackStreamingStatus.INTERRUPTED:
            return 'lost';
        default:
            return quality >= POOR_QUALITY ? 'good' : quality >= 10 ? 'nonoptimal' : 'poor';
    }
}
