/*
 * Draws the participants screen as one FlatList, with visitors, lobby, heading and search field in
 * its header, so that everything scrolls together. The search text is kept here: it goes down to
 * ListHeading, comes back through onSearch, and picks the ids that listParticipants returns. Rows
 * get an id each and read the rest from the store themselves. While something is looked for,
 * requests, invite buttons and footer make room for what is found. Gaining and losing focus tells
 * the store whether the pane is open.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { getParticipantCountWithFake, isLocalParticipantModerator } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { TapShield } from '../../base/ui/components/TapShield';
import { getCurrentRoom } from '../../breakout-rooms/functions';
import { LobbyParticipantList } from '../../lobby/components/LobbyParticipantList';
import { getKnockingParticipants } from '../../lobby/functions';
import { VisitorsSection } from '../../visitors/components/VisitorsSection';
import { getPromotionRequests } from '../../visitors/functions';
import { listParticipants } from '../functions';
import { InviteButtons } from './InviteButtons';
import { MeetingParticipantRow } from './MeetingParticipantRow';
import { PaneModeratorFooter } from './PaneModeratorFooter';

/**
 * Outside the component, so that the list gets the same function at every redraw.
 */
const renderRow = ({ item }: { item: string }) => <MeetingParticipantRow id={item} />;

/** Everybody who is in the meeting, or wants to be. */
export function ParticipantsPaneScreen() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const [search, setSearch] = useState('');
    // listParticipants makes a new selector at each call, so it is kept until the search text
    // changes. shallowEqual then compares the ids one by one, and a change that leaves the same
    // people in the same order doesn't redraw the screen.
    const ids = useSelector(
        useMemo(() => listParticipants(search), [search]),
        shallowEqual
    );
    const isModerator = useSelector(isLocalParticipantModerator);
    // What is found needs the room, of which a small phone has little.
    const isSearching = search !== '';

    // Bound to focus and not to mounting, since a screen may stay mounted below another one. The
    // callback must keep its identity: a new one at each redraw would close and open the pane in
    // the store every time.
    useFocusEffect(
        useCallback(() => {
            dispatch({ type: 'PARTICIPANTS_PANE_OPEN' });

            return () => {
                dispatch({ type: 'PARTICIPANTS_PANE_CLOSE' });
            };
        }, [dispatch])
    );

    // The footer is drawn for moderators only, and not during a search.
    return (
        <ScreenContainer footerComponent={() => isModerator && !isSearching && <PaneModeratorFooter />}>
            <FlatList
                contentContainerStyle={styles.list}
                data={ids}
                initialNumToRender={12}
                keyboardShouldPersistTaps='handled'
                keyExtractor={id => id}
                ListEmptyComponent={<Text style={styles.empty}>{t('addPeople.noResults')}</Text>}
                // An element, not a component: the search field must outlive what is typed into it.
                ListHeaderComponent={
                    <>
                        {!isSearching && <VisitorsSection />}
                        {!isSearching && <LobbyParticipantList />}
                        <ListHeading onSearch={setSearch} search={search} />
                    </>
                }
                renderItem={renderRow}
                windowSize={5}
            />
        </ScreenContainer>
    );
}

/**
 * Holds no text of its own; the field shows what the screen passes down, so clearing it also
 * brings back what a search hides.
 */
function ListHeading({ onSearch, search }: { onSearch: (text: string) => void; search: string }) {
    const { t } = useTranslation();
    // Counts everybody and not those found, so the number stays while the user types.
    const count = useSelector(getParticipantCountWithFake);
    // Set when the current room has a name, as in "Room 1 (4)"; otherwise the translated heading
    // carries the count.
    const roomName = useSelector(state => getCurrentRoom(state)?.name);
    const wide = useSelector(isWide);
    // Both lists stand above this heading, so a change in either moves it. With two people
    // knocking and one asking for promotion the shield gets 3, and 2 once one is let in. During a
    // search the lists aren't drawn and it gets 0.
    const requests = useSelector(state => getKnockingParticipants(state).length + getPromotionRequests(state).length);

    return (
        <View style={styles.heading}>
            <Text accessibilityRole='header' style={styles.title}>
                {roomName ? `${roomName} (${count})` : t('participantsPane.headings.participantsList', { count })}
            </Text>
            <View style={wide ? styles.controlsWide : styles.controls}>
                {search === '' && <InviteButtons />}
                <LabeledTextField
                    accessibilityLabel={t('participantsPane.search')}
                    clearable
                    customStyles={{ container: wide && styles.searchWide, input: styles.search }}
                    onChange={onSearch}
                    placeholder={t('participantsPane.search')}
                    testID='participants.search'
                    value={search}
                />
            </View>
            {/* It moves up when somebody above it is let in. */}
            <TapShield shows={search === '' ? requests : 0} />
        </View>
    );
}

const { palette, spacing, typography } = AppTheme;

/**
 * On a wide screen the controls form a row, in which `searchWide` gives the field the width that
 * the invite buttons leave. In the narrow column the field doesn't get that style.
 */
const styles = StyleSheet.create({
    controls: {
        gap: spacing[3]
    },
    controlsWide: {
        flexDirection: 'row',
        gap: spacing[3]
    },
    empty: {
        ...typography.bodyLongRegular,
        color: palette.text02,
        padding: spacing[4],
        textAlign: 'center'
    },
    heading: {
        gap: spacing[3],
        paddingBottom: spacing[2],
        paddingHorizontal: spacing[3]
    },
    list: {
        paddingVertical: spacing[3]
    },
    search: {
        paddingLeft: spacing[6],
        textAlign: 'center'
    },
    searchWide: {
        flex: 1
    },
    title: {
        ...typography.heading6,
        alignSelf: 'flex-start',
        color: palette.text02
    }
});
