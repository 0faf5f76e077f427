/*
 * Lists the people of the meeting with their speaking times and lets the user search among them by
 * name. The times live in the conference object rather than in the store, so a timer redraws the
 * screen and each drawing reads them afresh. The rows come sorted from getSpeakerRows, are
 * narrowed by the search text and are then drawn one by one by Speaker.
 */
import { useEffect, useReducer, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, Text, View } from 'react-native';

import { ParticipantAvatar } from '../../base/avatar/components/ParticipantAvatar';
import { StatelessAvatar } from '../../base/avatar/components/StatelessAvatar';
import { getInitials } from '../../base/avatar/functions';
import { IconSearch } from '../../base/icons/constants';
import { useGetState, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import {
    createLocalizedTime,
    getSpeakerRows,
    isSpeakerStatsSearchDisabled,
    matchesSearch,
    type SpeakerRow
} from '../functions';

const { palette, spacing, typography } = AppTheme;

/**
 * In milliseconds. Times are shown in whole seconds, so redrawing more often would hardly show
 * anything new.
 */
const RELOAD_INTERVAL = 1000;

/** Who has been in the meeting, and how long each has spoken. */
export function SpeakerStatsScreen() {
    const { t } = useTranslation();
    // Gives the state at the time of drawing. A selector alone wouldn't do, as a growing speaking
    // time changes nothing in the store.
    const getState = useGetState();
    // Without the field the search text stays empty, and an empty search matches everybody.
    const hasSearch = !useSelector(isSpeakerStatsSearchDisabled);
    const [search, setSearch] = useState('');
    // The count itself is of no use; raising it is what makes React draw the screen again.
    const [, reload] = useReducer(count => count + 1, 0);

    // The library counts, and tells nobody when it has.
    useEffect(() => {
        // Runs from the first drawing until the screen goes away. Without the cleanup it would go
        // on ticking for a screen that is no longer there.
        const timer = setInterval(reload, RELOAD_INTERVAL);

        return () => clearInterval(timer);
    }, []);

    // Sorting and filtering are done anew at each drawing, so a new name or somebody's leaving
    // shows within a second. The search text is trimmed for the comparison only; the field keeps
    // the blanks that the user types.
    return (
        <ScreenContainer style={styles.screen}>
            {hasSearch && (
                <LabeledTextField
                    accessibilityLabel={t('speakerStats.searchHint')}
                    clearable
                    customStyles={{ container: styles.search }}
                    icon={IconSearch}
                    onChange={setSearch}
                    placeholder={t('speakerStats.search')}
                    testID='speakerStats.search'
                    value={search}
                />
            )}
            <FlatList
                ListEmptyComponent={<Text style={[styles.text, styles.empty]}>{t('addPeople.noResults')}</Text>}
                data={getSpeakerRows(getState(), t).filter(row => matchesSearch(row, search.trim()))}
                keyboardShouldPersistTaps='handled'
                keyExtractor={({ id }) => id}
                renderItem={({ item }) => <Speaker row={item} time={createLocalizedTime(item.total, t)} />}
            />
        </ScreenContainer>
    );
}

/**
 * Gets the time as finished text, so it needs no translation of its own. For somebody who has
 * left, the avatar is made of the initials in the row's name, without asking for a participant by
 * id.
 */
function Speaker({ row: { hasLeft, id, isSpeaking, name }, time }: { row: SpeakerRow; time: string }) {
    return (
        <View style={styles.row} testID='speaker'>
            {hasLeft ? (
                <StatelessAvatar color={palette.ui05} initials={getInitials(name)} size={32} />
            ) : (
                <ParticipantAvatar displayName={name} participantId={id} size={32} />
            )}
            <Text numberOfLines={1} style={[styles.text, styles.name, hasLeft && styles.left]}>
                {name}
            </Text>
            <Text style={[styles.text, styles.time, hasLeft && styles.left, isSpeaking && styles.speaking]}>
                {time}
            </Text>
        </View>
    );
}

/**
 * The time has its padding and rounded corners whether or not the person speaks. Speaking adds
 * just the background, so nothing shifts when the speaker changes.
 */
const styles = StyleSheet.create({
    empty: {
        color: palette.text03,
        marginTop: spacing[4],
        textAlign: 'center'
    },
    left: {
        color: palette.text03
    },
    name: {
        flex: 1
    },
    row: {
        alignItems: 'center',
        flexDirection: 'row',
        gap: spacing[3],
        height: spacing[8]
    },
    screen: {
        backgroundColor: palette.ui01,
        paddingHorizontal: spacing[3]
    },
    search: {
        marginBottom: spacing[2],
        marginTop: spacing[3]
    },
    speaking: {
        backgroundColor: palette.success02
    },
    text: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01
    },
    time: {
        borderRadius: 4,
        overflow: 'hidden',
        paddingHorizontal: 4,
        paddingVertical: 2
    }
});
