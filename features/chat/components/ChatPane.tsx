import { useEffect } from 'react';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import { setChatVisible } from '../actions';
import { getChat } from '../functions';
import { ChatComposer } from './ChatComposer';
import { ChatMessageList } from './ChatMessageList';
import { ChatRecipientBar } from './ChatRecipientBar';

/** The messages, and below them what the user writes and to whom. */
export function ChatPane({ isVisible }: { isVisible: boolean }) {
    const dispatch = useDispatch();
    const messages = useSelector(state => getChat(state).messages);

    // What comes while the user sees the chat is read.
    useEffect(() => {
        if (!isVisible) {
            return undefined;
        }
        dispatch(setChatVisible(true));

        return () => dispatch(setChatVisible(false));
    }, [dispatch, isVisible]);

    return (
        <>
            <ChatMessageList messages={messages} />
            <ChatRecipientBar />
            <ChatComposer />
        </>
    );
}
