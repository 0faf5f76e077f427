/*
 * Lists, group by group, the actions that the bar doesn't show, and puts the reactions in the
 * sheet's footer when their button has no room in the bar. Rows get hide as afterClick, so the
 * sheet closes once they have acted.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { hideSheet } from '../../base/dialog/actions';
import { BottomSheet } from '../../base/dialog/components/BottomSheet';
import { bottomSheetStyles } from '../../base/dialog/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { getClientWidth } from '../../base/responsive-ui/functions';
import { Divider } from '../../base/ui/components/Divider';
import { ReactionMenu } from '../../reactions/components/ReactionMenu';
import { shouldDisplayReactionsButtons } from '../../reactions/functions';
import { getMovableButtons } from '../functions';
import { overflowRows } from './overflowRows';

/** Everything that the bar has no room for. A press starts its action and closes the sheet. */
export function OverflowMenu() {
    const dispatch = useDispatch();
    // The same function and width as in the bar, so that a movable button stands in one of the two
    // places and not in both.
    const movable = getMovableButtons(useSelector(getClientWidth));
    const hasReactions = useSelector(shouldDisplayReactionsButtons);
    const hide = () => dispatch(hideSheet());

    // With reactions on, the raise-hand row is left out, as the bar's reactions button or this
    // footer stands in for it.
    return (
        <BottomSheet renderFooter={() => hasReactions && !movable.has('raisehand') && <ReactionMenu onCancel={hide} />}>
            {overflowRows.map((group, index) => (
                <Group key={group[0].name} divided={index > 0}>
                    {group.map(
                        ({ Button, movesToBar, name }) =>
                            !(movesToBar && movable.has(movesToBar)) &&
                            !(name === 'raiseHand' && hasReactions) && (
                                <Button afterClick={hide} key={name} showLabel styles={bottomSheetStyles.buttons} />
                            )
                    )}
                </Group>
            ))}
        </BottomSheet>
    );
}

/** Rows that belong together. Each decides whether it shows, so only the layout tells whether any did. */
function Group({ children, divided }: { children: ReactNode; divided: boolean }) {
    // Starts at 0, so no divider shows until a row has been laid out. The divider stays outside
    // the measured view, or its own height would count as a row's.
    const [height, setHeight] = useState(0);

    return (
        <>
            {divided && height > 0 && <Divider />}
            <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>{children}</View>
        </>
    );
}
