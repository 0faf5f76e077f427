import { useTranslation } from 'react-i18next';
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';

import { IconView } from '../../base/icons/components/IconView';
import { IconCheck } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { goBack } from '../../mobile/navigation/conferenceNavigation';
import { chooseSubtitles } from '../actions';
import { getLanguageKeys, getSelectedKey } from '../functions';

/** A list of languages to read the meeting in. A choice holds at once. */
export function SubtitleLanguageScreen() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const selected = useSelector(getSelectedKey);
    const keys = useSelector(getLanguageKeys);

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
                    <Pressable
                        accessibilityRole='radio'
                        accessibilityState={{ checked: item === selected }}
                        onPress={() => choose(item)}
                        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
                        testID={item}
                    >
                        <View style={styles.mark}>
                            {item === selected && <IconView color={palette.icon01} size={20} src={IconCheck} />}
                        </View>
                        <Text style={[styles.text, item === selected && styles.selected]}>{t(item)}</Text>
                    </Pressable>
                )}
            />
        </ScreenContainer>
    );
}

const { palette, spacing, typography } = AppTheme;

const styles = StyleSheet.create({
    list: {
        padding: spacing[3]
    },
    mark: {
        width: 32
    },
    pressed: {
        backgroundColor: palette.ui03
    },
    row: {
        alignItems: 'center',
        flexDirection: 'row',
        minHeight: spacing[7]
    },
    selected: {
        ...typography.bodyShortBoldLarge
    },
    text: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01,
        flex: 1
    }
});
