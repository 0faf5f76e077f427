/*
 * Shows the languages for subtitles, with "off" among them, and marks the one chosen now. Both the
 * list and the mark work with catalogue keys, which also serve as labels once translated and as
 * ids of the rows. A tap sends the key to chooseSubtitles, which asks for subtitles or ends them.
 */
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet } from 'react-native';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ChoiceRow } from '../../base/ui/components/ChoiceRow';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { goBack } from '../../mobile/navigation/conferenceNavigation';
import { chooseSubtitles } from '../actions';
import { getLanguageKeys, getSelectedKey } from '../functions';

/** A list of languages to read the meeting in. A choice holds at once. */
export function SubtitleLanguageScreen() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const selected = useSelector(getSelectedKey);
    // The keys come from a set, so none occurs twice and each can identify its row.
    const keys = useSelector(getLanguageKeys);

    // There is no button to confirm: the choice is sent, then the screen closes.
    const choose = (key: string) => {
        dispatch(chooseSubtitles(key));
        goBack();
    };

    return (
        <ScreenContainer>
            <FlatList
                contentContainerStyle={styles.list}
                data={keys}
                keyExtractor={key => key}
                renderItem={({ item }) => (
                    <ChoiceRow
                        isChosen={item === selected}
                        label={t(item)}
                        onPress={() => choose(item)}
                        testID={item}
                    />
                )}
            />
        </ScreenContainer>
    );
}

const styles = StyleSheet.create({
    list: {
        paddingBottom: AppTheme.spacing[3]
    }
});
