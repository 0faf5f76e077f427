import { useEffect, useRef, useState } from 'react';

import { useDispatch, useSelector } from '../base/redux/hooks';
import { reportPlayback } from './actions';
import { getExpectedTime, getSharedVideo, isVideoOwner } from './functions';
import type { Player, PlayerProps } from './types';

/** A player that is further off goes where the owner's is. */
const TOLERANCE = 5;
/** How often the owner's player tells where it is. */
const REPORT_INTERVAL = 5000;

/** Keeps a player in step with the owner's, or the others in step with this one when the user is the owner. */
export function usePlayback(): Pick<PlayerProps, 'onMoved' | 'onPlaying' | 'onReady' | 'paused'> & {
    ref: React.RefObject<Player | null>;
} {
    const dispatch = useDispatch();
    const report = useSelector(getSharedVideo);
    const isOwner = useSelector(isVideoOwner);
    const ref = useRef<Player>(null);
    const [paused, setPaused] = useState(report.status === 'pause');
    const latest = useRef({ isOwner, paused, report });
    /** The player has been where the video is; one that has just been drawn begins at the start. */
    const hasArrived = useRef(false);
    /** The player that has read its video: before that it can't be moved. */
    const ready = useRef<Player>(null);

    latest.current = { isOwner, paused, report };

    const isAway = (time: number) => Math.abs(getExpectedTime(latest.current.report) - time) > TOLERANCE;

    /** Only a report moves a player: whatever else changes, it plays on. */
    const follow = async () => {
        const time = await ref.current?.getTime();
        const { report: newest } = latest.current;

        if (ready.current === ref.current && time !== undefined && isAway(time)) {
            ref.current?.seek(getExpectedTime(newest));
        }
        setPaused(newest.status === 'pause');
    };

    const tell = async () => {
        const { videoUrl = '' } = latest.current.report;
        const time = await ref.current?.getTime();

        if (time !== undefined && (hasArrived.current || !isAway(time))) {
            hasArrived.current = true;
            dispatch(reportPlayback(videoUrl, latest.current.paused ? 'pause' : 'playing', time));
        }
    };

    // biome-ignore lint/correctness/useExhaustiveDependencies: each report counts once
    useEffect(() => {
        if (!isOwner) {
            follow();
        }
    }, [isOwner, report]);

    // biome-ignore lint/correctness/useExhaustiveDependencies: it reads what is current
    useEffect(() => {
        const timer = isOwner ? setInterval(() => latest.current.paused || tell(), REPORT_INTERVAL) : undefined;

        return () => clearInterval(timer);
    }, [isOwner]);

    return {
        onMoved: () => latest.current.isOwner && tell(),
        onPlaying(isPlaying) {
            if (latest.current.isOwner) {
                latest.current.paused = !isPlaying;
                setPaused(!isPlaying);
                tell();
            }
        },
        // Whoever comes late, or comes back to the large view, goes on where the others are.
        onReady() {
            ready.current = ref.current;
            follow();
        },
        paused,
        ref
    };
}
