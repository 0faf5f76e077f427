/*
 * Shows how long ago the meeting began, and nothing while no start is known. An effect reckons the
 * time anew each second from the shared start, so late ticks don't add up to an error, and clears
 * its interval when the start changes or the component goes.
 */
import { useEffect, useState } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';

import { getConferenceTimestamp } from '../../base/conference/functions';
import { getLocalizedDurationFormatter } from '../../base/i18n/dateUtil';
import { useSelector } from '../../base/redux/hooks';

/** How long the meeting has run, for everybody the same. */
export function ConferenceTimer({ textStyle }: { textStyle?: StyleProp<TextStyle> }) {
    const startedAt = useSelector(getConferenceTimestamp);
    const [elapsed, setElapsed] = useState(0);

    useEffect(() => {
        if (!startedAt) {
            return undefined;
        }
        // This phone's clock may be behind the server's.
        const update = () => setElapsed(Math.max(0, Date.now() - startedAt));
        const timer = setInterval(update, 1000);

        // The interval fires first after a second; until then the old value would stand.
        update();

        return () => clearInterval(timer);
    }, [startedAt]);

    return startedAt ? (
        <Text numberOfLines={1} style={textStyle}>
            {getLocalizedDurationFormatter(elapsed)}
        </Text>
    ) : null;
}
