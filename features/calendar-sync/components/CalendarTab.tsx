/*
 * Shows the stored appointments as a list by day and starts the readings that fill it. Pressing an
 * entry enters its meeting, and the secondary action leads through a confirmation to a new link.
 * The tab holds no state of its own: it follows the calendar's slice of the store, and an effect
 * requests a reading whenever the permission is unknown while the app is active.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { createCalendarClickedEvent, createCalendarSelectedEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import type { RootState } from '../../base/redux/types';
import { SectionedItemList } from '../../base/ui/components/SectionedItemList';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { meetingListStyles } from '../../base/ui/meetingListStyles';
import { appNavigate } from '../../meeting-entry/actions';
import { openSettings } from '../../mobile/permissions/functions';
import { openUpdateCalendarEventDialog, refreshCalendar } from '../actions';
import { toSections } from '../sections';

/** Nothing is known of the permission, and nothing on its way to find out. */
const isPermissionUnknown = (state: RootState): boolean => {
    const { authorization, error, isLoadingEvents } = state['features/calendar-sync'];

    // A reading sets the loading flag and later an authorization or an error, and each of these
    // makes this false, so the effect doesn't ask in a loop. When the app goes to the background
    // the middleware clears authorization and error, which makes it true again on return.
    return !authorization && !error && !isLoadingEvents && state['features/background'].appState === 'active';
};

/** The phone's appointments by day. One that is no meeting yet can be made one. */
export function CalendarTab({ disabled }: { disabled: boolean }) {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    const events = useSelector(state => state['features/calendar-sync'].events);
    const isDenied = useSelector(state => state['features/calendar-sync'].authorization === 'denied');

    const isUnknown = useSelector(isPermissionUnknown);

    useEffect(() => sendAnalytics(createCalendarSelectedEvent()), []);
    // Whoever comes back from the phone's settings wants to see what they allowed.
    useEffect(() => {
        if (isUnknown) {
            // Permission isn't forced here, so somebody who refused isn't asked again at each
            // return. Only refreshing the list by hand does that.
            dispatch(refreshCalendar());
        }
    }, [dispatch, isUnknown]);

    const open = (url: string) => {
        sendAnalytics(createCalendarClickedEvent('meeting.tile'));
        dispatch(appNavigate(url));
    };

    // An empty list explains itself only after a refusal; while loading, or with no appointments,
    // it stays blank.
    return (
        <View style={[meetingListStyles.list, disabled && meetingListStyles.disabled]}>
            <SectionedItemList
                disabled={disabled}
                onPress={open}
                onRefresh={() => dispatch(refreshCalendar(true))}
                onSecondaryAction={id => id && dispatch(openUpdateCalendarEventDialog(id))}
                renderListEmptyComponent={isDenied ? <PermissionMessage /> : <View />}
                sections={toSections(events, t)}
            />
        </View>
    );
}

/**
 * The button leads to the phone's settings. Coming back makes the permission unknown again, so a
 * fresh reading follows without another press.
 */
function PermissionMessage() {
    const { t } = useTranslation();

    return (
        <View>
            <Text style={meetingListStyles.empty}>{t('calendarSync.permissionMessage')}</Text>
            <ThemedButton
                labelKey='calendarSync.permissionButton'
                onClick={openSettings}
                style={meetingListStyles.button}
                type={BUTTON_TYPES.PRIMARY}
            />
        </View>
    );
}
