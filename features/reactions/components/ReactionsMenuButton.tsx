/*
 * Opens the reaction menu as a dialog from the toolbar. The button shows as toggled while the
 * dialog is open or the user's own hand is up, so a raised hand stays noticeable once the menu is
 * closed. By default it is hidden only when the raise-hand.enabled flag is off.
 */
import { openDialog } from '../../base/dialog/actions';
import { isDialogOpen } from '../../base/dialog/functions';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconRaiseHand } from '../../base/icons/constants';
import { getLocalParticipant, hasRaisedHand } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';

export function ReactionsMenuButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();

    // The caller's props come last, so they win over the values set here.
    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.reactionsMenu'
            icon={IconRaiseHand}
            label='toolbar.openReactionsMenu'
            onClick={() => dispatch(openDialog('ReactionMenuDialog'))}
            toggled={useSelector(
                state => isDialogOpen(state, 'ReactionMenuDialog') || hasRaisedHand(getLocalParticipant(state))
            )}
            toggledLabel='toolbar.closeReactionsMenu'
            visible={useSelector(state => getFeatureFlag(state, 'raise-hand.enabled', true))}
            {...props}
        />
    );
}
