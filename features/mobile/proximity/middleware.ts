import { getCurrentConference } from '../../base/conference/functions';
import { host } from '../../base/host/modules';
import { observe } from '../../base/redux/functions';

/** Held to the ear, the phone turns its screen off. */
export const observers = [
    observe(
        state =>
            Boolean(getCurrentConference(state)) &&
            state['features/mobile/audio-mode'].devices.find(({ selected }) => selected)?.type === 'EARPIECE',
        enabled => host.Proximity?.setEnabled(enabled)
    )
];
