/*
 * Raises or lowers the local participant's hand. The store says whether it is up, and both the
 * look and the next press follow from that, so the button keeps no state of its own.
 */
import { createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconRaiseHand } from '../../base/icons/constants';
import { raiseHand } from '../../base/participants/actions';
import { getLocalParticipant, hasRaisedHand } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';

export function RaiseHandButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();
    const raised = useSelector(state => hasRaisedHand(getLocalParticipant(state)));

    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.raiseHand'
            icon={IconRaiseHand}
            label='toolbar.raiseYourHand'
            onClick={() => {
                // Both calls get the opposite of the current state: with the hand down, raised is
                // false, so enable is true and the hand goes up.
                sendAnalytics(createToolbarEvent('raise.hand', { enable: !raised }));
                dispatch(raiseHand(!raised));
            }}
            toggled={raised}
            toggledLabel='toolbar.lowerYourHand'
            visible={useSelector(state => getFeatureFlag(state, 'raise-hand.enabled', true))}
            {...props}
        />
    );
}
