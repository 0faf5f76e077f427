/*
 * Shows the recent meetings in sections by day and lets the user open one or call up its menu. The
 * entries come from the store and are turned into rows by `toDisplayableList`; a press hands back
 * the row's url, a long press the whole row, from which the stored entry is found again. While
 * `disabled` is set, the surrounding view takes touches itself and reports them to its parent.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { createRecentClickedEvent, createRecentSelectedEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { openSheet } from '../../base/dialog/actions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { getDefaultURL } from '../../base/settings/functions';
import type { ListItem } from '../../base/ui/components/AvatarListRow';
import { SectionedItemList } from '../../base/ui/components/SectionedItemList';
import { meetingListStyles } from '../../base/ui/meetingListStyles';
import { appNavigate } from '../../meeting-entry/actions';
import { toDisplayableList } from '../functions';

interface Props {
    /** The user is typing. */
    disabled: boolean;
    /** A touch beside the entries, while the user is typing. */
    onListContainerPress: () => void;
}

export function RecentMeetingsList({ disabled, onListContainerPress }: Props) {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    const defaultURL = useSelector(getDefaultURL);
    const entries = useSelector(state => state['features/recent-list']);

    // The empty dependency list sends the event once per mount, not whenever the entries change.
    useEffect(() => sendAnalytics(createRecentSelectedEvent()), []);

    const open = (url: string) => {
        sendAnalytics(createRecentClickedEvent('meeting.tile'));
        dispatch(appNavigate(url));
    };
    const openMenu = ({ key, title = '' }: ListItem) => {
        // A row carries no entry, only the key that `toDisplayableList` made from its date, so the
        // date is compared as text.
        const entry = entries.find(({ date }) => String(date) === key);

        // Without a matching entry no menu opens.
        if (entry) {
            dispatch(openSheet('RecentEntryMenu', { entry, title }));
        }
    };

    return (
        <View
            onResponderRelease={onListContainerPress}
            // At other times a touch that is taken here would keep the list from scrolling.
            onStartShouldSetResponder={() => disabled}
            style={[meetingListStyles.list, disabled && meetingListStyles.disabled]}
        >
            <SectionedItemList
                disabled={disabled}
                onLongPress={openMenu}
                onPress={open}
                renderListEmptyComponent={
                    <Text style={meetingListStyles.empty}>{t('welcomepage.recentListEmpty')}</Text>
                }
                sections={toDisplayableList(entries, t, defaultURL)}
            />
        </View>
    );
}
