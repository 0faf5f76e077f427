/*
 * Draws the bottom sheet for one entry of the recent list: its title on a single line, a button
 * that deletes it and one that opens the dial-in summary of its address. The entry and title come
 * in as props, so the sheet reads nothing from the store itself. Deleting goes through the store,
 * the summary through the root navigation.
 */
import { StyleSheet, Text } from 'react-native';

import { hideSheet } from '../../base/dialog/actions';
import { BottomSheet } from '../../base/dialog/components/BottomSheet';
import { bottomSheetStyles } from '../../base/dialog/constants';
import { IconInfoCircle, IconTrash } from '../../base/icons/constants';
import { useDispatch } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import { Divider } from '../../base/ui/components/Divider';
import { navigateRoot } from '../../mobile/navigation/rootNavigation';
import { screen } from '../../mobile/navigation/routes';
import { deleteRecentListEntry } from '../actions';
import type { RecentListEntry } from '../types';

const { palette, spacing, typography } = AppTheme;

/** What can be done with a meeting of the list besides opening it. */
export function RecentEntryMenu({ entry, title }: { entry: RecentListEntry; title: string }) {
    const dispatch = useDispatch();
    // Shared by both buttons, so that either one closes the sheet after its click. It is spread
    // last, so a prop added here would win over the same prop set on a button.
    const row = { afterClick: () => dispatch(hideSheet()), showLabel: true, styles: bottomSheetStyles.buttons };
    // The reducer finds the entry by `conference` and `date` together. `address` would not do for
    // the deletion, as it can differ from `conference` in its capitals.
    const { conference, date } = entry;

    return (
        <BottomSheet
            renderHeader={() => (
                <>
                    <Text ellipsizeMode='middle' numberOfLines={1} style={styles.title}>
                        {title}
                    </Text>
                    <Divider />
                </>
            )}
        >
            <ToolbarButton
                icon={IconTrash}
                label='welcomepage.recentListDelete'
                onClick={() => dispatch(deleteRecentListEntry({ date, url: conference }))}
                {...row}
            />
            <ToolbarButton
                icon={IconInfoCircle}
                label='welcomepage.info'
                onClick={() => navigateRoot(screen.dialInSummary, { summaryUrl: conference })}
                {...row}
            />
        </BottomSheet>
    );
}

const styles = StyleSheet.create({
    title: {
        ...typography.bodyShortBoldLarge,
        color: palette.text01,
        paddingHorizontal: spacing[3],
        paddingVertical: spacing[2]
    }
});
