/*
 * Offers the chat in the toolbar and opens it on a tap. Unread messages and unread polls are added
 * up, so a single new poll (0 + 1) already shows the unread icon. Unless the flag says otherwise,
 * the button is visible.
 */
import { getFeatureFlag } from '../../base/flags/functions';
import { IconChatUnread, IconMessage } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { getUnreadPollCount } from '../../polls/functions';
import { showChat } from '../actions';
import { getUnreadCount } from '../functions';

export function ChatButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();

    // The caller's props are spread last and so replace any value set here, visibility included.
    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.chat'
            icon={IconMessage}
            label='toolbar.chat'
            onClick={() => dispatch(showChat())}
            toggled={useSelector(state => getUnreadCount(state) + getUnreadPollCount(state) > 0)}
            toggledIcon={IconChatUnread}
            visible={useSelector(state => getFeatureFlag(state, 'chat.enabled', true))}
            {...props}
        />
    );
}
