import { activateKeepAwake, deactivateKeepAwake } from '@sayem314/react-native-keep-awake';

import { getCurrentConference } from '../../base/conference/functions';
import { observe } from '../../base/redux/functions';

/** A phone that shows videos doesn't go to sleep. */
export const observers = [
    observe(
        state => Boolean(getCurrentConference(state)) && !state['features/base/audio-only'].enabled,
        awake => (awake ? activateKeepAwake() : deactivateKeepAwake())
    )
];
