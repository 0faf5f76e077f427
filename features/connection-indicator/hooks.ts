/*
 * Copies a remote track's streaming status from the library into the redux state for as long as
 * the component using the hook holds that track.
 */
import type { StreamingStatus, VirelTrack } from 'lib-virel-meet';
import { useEffect } from 'react';

import { VirelTrackEvents } from '../base/lib-virel-meet';
import { useDispatch } from '../base/redux/hooks';
import { trackStreamingStatusChanged } from '../base/tracks/actions';
import type { Track } from '../base/tracks/types';

/** While a remote track is shown, the state knows whether its video arrives. */
export function useTrackStreamingStatus(track?: Track) {
    const dispatch = useDispatch();
    // The effect depends on this object, not on track, so a new track record around the same
    // virelTrack does not subscribe again.
    const remote = track?.local ? undefined : track?.virelTrack;

    useEffect(() => {
        if (!remote) {
            return undefined;
        }
        const store = (virelTrack: VirelTrack, status: StreamingStatus) =>
            dispatch(trackStreamingStatusChanged(virelTrack, status));

        remote.on(VirelTrackEvents.TRACK_STREAMING_STATUS_CHANGED, store);
        // The event tells of changes, so the present status has to be read once by hand.
        store(remote, remote.getTrackStreamingStatus());

        return () => {
            remote.off(VirelTrackEvents.TRACK_STREAMING_STATUS_CHANGED, store);
            // Later changes go unheard here, so the last status is stored once more.
            store(remote, remote.getTrackStreamingStatus());
        };
    }, [dispatch, remote]);
}
