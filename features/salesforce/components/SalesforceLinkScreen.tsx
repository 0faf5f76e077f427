/*
 * Lets the user find a record, add a note and link the meeting to it. The outer component holds
 * the chosen record and the search: without a choice it shows the list, with one the details.
 * Records and owner are fetched through thunks whose result and error drive what is drawn. Linking
 * returns to the meeting first and then runs on without this screen, so its outcome is told by
 * notices.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { IconSearch } from '../../base/icons/constants';
import { useDispatch } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { FormWithButtons } from '../../base/ui/components/FormWithButtons';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { LoadingIndicator } from '../../base/ui/components/LoadingIndicator';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { TapShield } from '../../base/ui/components/TapShield';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { useBackKey } from '../../base/ui/hooks';
import { useLatestRequest } from '../../base/util/useLatestRequest';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';
import { findOwner, findRecords, linkMeeting } from '../actions';
import { MIN_SEARCH_LENGTH, NOTES_MAX_LENGTH } from '../constants';
import type { SalesforceRecord } from '../types';
import { RecordItem } from './RecordItem';

/** The screen on which the user chooses the customer record that this meeting belongs to. */
export function SalesforceLinkScreen() {
    // Undefined means that the list is shown; cancelling the details sets it back to that.
    const [selected, setSelected] = useState<SalesforceRecord>();
    // Held here and not in RecordList, which is unmounted while a record is chosen. After a cancel
    // the user finds the same term and results again.
    const search = useSearch();

    return (
        <ScreenContainer>
            {selected ? (
                <Details onCancel={() => setSelected(undefined)} record={selected} />
            ) : (
                <RecordList {...search} onSelect={setSelected} />
            )}
            <TapShield shows={selected} />
        </ScreenContainer>
    );
}

/** First what the user had to do with lately, then what is searched for. */
function useSearch() {
    const dispatch = useDispatch();
    const [searchTerm, setSearchTerm] = useState('');
    // Spaces around the text don't count: ' a ' has a length of 1 and leaves the recent records,
    // whereas 'ab ' searches for 'ab'.
    const text = searchTerm.trim();
    const isSearch = text.length >= MIN_SEARCH_LENGTH;
    // The request function stays in this hook; the rest, such as result, error and isLoading, goes
    // on to the list.
    const { request, ...records } = useLatestRequest((wanted?: string) => dispatch(findRecords(wanted)));

    // Depends on the trimmed text, so a space typed at the end asks for nothing new. Below the
    // minimum length undefined is passed, which findRecords answers with the recent records. What
    // request returns is handed to React as the cleanup of the effect.
    useEffect(() => request(isSearch ? text : undefined), [isSearch, request, text]);

    return { ...records, isSearch, searchTerm, setSearchTerm };
}

/**
 * Taken from the hook, so that a field added to its return value reaches the list without being
 * declared twice.
 */
type ListProps = ReturnType<typeof useSearch> & { onSelect: (record: SalesforceRecord) => void };

/**
 * Draws one of three things below the search field: the indicator, the error or the records. The
 * first render comes before the effect has asked for anything, with neither result nor error; that
 * counts as loading too, or an empty list would show for a moment.
 */
function RecordList({ error, isLoading, isSearch, onSelect, result, searchTerm, setSearchTerm }: ListProps) {
    const { t } = useTranslation();

    // The hints that nothing was found belong to a search; without recent records the heading
    // stands alone. Taps are 'handled' by the rows while the keyboard is open, so the first tap
    // chooses a record and doesn't just close the keyboard.
    return (
        <View style={styles.screen}>
            <LabeledTextField
                clearable
                icon={IconSearch}
                maxLength={NOTES_MAX_LENGTH}
                onChange={setSearchTerm}
                placeholder={t('dialog.searchInSalesforce')}
                testID='salesforce.search'
                value={searchTerm}
            />
            {isLoading || (!result && !error) ? (
                <View style={styles.middle}>
                    <LoadingIndicator />
                </View>
            ) : error ? (
                <Text style={[styles.middle, styles.text]}>{t('dialog.searchResultsError')}</Text>
            ) : (
                <>
                    <Text style={styles.heading}>
                        {isSearch
                            ? t('dialog.searchResults', { count: result?.length })
                            : t('dialog.recentlyUsedObjects')}
                    </Text>
                    {isSearch && result?.length === 0 && (
                        <View style={styles.middle}>
                            <Text style={styles.text}>{t('dialog.searchResultsNotFound')}</Text>
                            <Text style={styles.text}>{t('dialog.searchResultsTryAgain')}</Text>
                        </View>
                    )}
                    <ScrollView keyboardShouldPersistTaps='handled'>
                        {result?.map(record => (
                            <RecordItem {...record} key={record.id} onClick={() => onSelect(record)} />
                        ))}
                    </ScrollView>
                </>
            )}
        </View>
    );
}

/** The chosen record with its owner, and a note to go with the link. */
function Details({ onCancel, record }: { onCancel: () => void; record: SalesforceRecord }) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    // Choosing another record leads through the list, which unmounts this component, so a note
    // never carries over to the next record.
    const [notes, setNotes] = useState('');
    // The owner is an extra: until it arrives, or if it fails, the record and the form stay usable
    // and the link can be made.
    const { error, request, result: owner } = useLatestRequest(() => dispatch(findOwner(record)));
    const { isFocused } = useNavigation();

    // Runs again whenever request changes, so it must stay the same function between renders or
    // the owner would be fetched over and over.
    useEffect(() => request(), [request]);
    // Gets the same handler as the Cancel button, which goes back to the list and not out of the
    // screen.
    useBackKey(onCancel);

    // After the first tap the screen is no longer focused, so a second tap while it goes away
    // doesn't link the meeting again.
    const link = () => {
        // The screen takes a moment to go.
        if (isFocused()) {
            navigate(screen.conference.main);
            // Not awaited, as this component may be gone before the answer comes. linkMeeting
            // catches a failed request itself and shows it as a notice, so there is no error to
            // handle here.
            dispatch(linkMeeting(record, notes));
        }
    };

    return (
        <FormWithButtons
            buttons={
                <>
                    <ThemedButton
                        labelKey='dialog.Cancel'
                        onClick={onCancel}
                        style={styles.button}
                        type={BUTTON_TYPES.SECONDARY}
                    />
                    <ThemedButton
                        labelKey='dialog.linkMeeting'
                        onClick={link}
                        style={styles.button}
                        type={BUTTON_TYPES.PRIMARY}
                    />
                </>
            }
        >
            <View style={styles.box}>
                <RecordItem {...record} />
                {owner && <RecordItem {...owner} />}
                {Boolean(error) && <Text style={styles.text}>{t('dialog.searchResultsDetailsError')}</Text>}
            </View>
            <LabeledTextField
                label={t('dialog.addOptionalNote')}
                maxLength={NOTES_MAX_LENGTH}
                minHeight={NOTES_HEIGHT}
                multiline
                numberOfLines={4}
                onChange={setNotes}
                placeholder={t('dialog.addMeetingNote')}
                testID='salesforce.notes'
                value={notes}
            />
        </FormWithButtons>
    );
}

/**
 * This and the styles below are set after the components were declared. That is fine as long as
 * they are read while rendering; code that runs when the module loads would have to stand below
 * them.
 */
const NOTES_HEIGHT = 100;

const { palette, shape, spacing, typography } = AppTheme;

const styles = StyleSheet.create({
    box: {
        backgroundColor: palette.ui02,
        borderRadius: shape.borderRadius,
        paddingHorizontal: spacing[3],
        paddingVertical: spacing[2]
    },
    button: {
        flex: 1
    },
    heading: {
        ...typography.bodyShortBoldLarge,
        color: palette.text01
    },
    middle: {
        paddingVertical: spacing[6]
    },
    screen: {
        flex: 1,
        gap: spacing[3],
        padding: spacing[3]
    },
    text: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01,
        textAlign: 'center'
    }
});
