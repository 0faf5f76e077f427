import { useEffect, useState } from 'preact/hooks';

import { SERVER } from '../addresses';
import { phone, usePhone } from '../state';
import { Icon } from './icons';

/** Whoever signs in on this phone holds the number that the page was opened for. */
const numberInHand = () => phone.views.map(({ url }) => /[?&]phone=(\d+)/.exec(url)?.[1]).find(Boolean);

/** The last text message to that number; a tap puts it away. */
export function TextMessage() {
    const [message, setMessage] = useState('');

    usePhone();
    const number = numberInHand();

    useEffect(() => {
        if (number) {
            const texts = new EventSource(`${SERVER}/control/texts/${number}`);

            texts.onmessage = ({ data }: MessageEvent<string>) => setMessage(data);

            return () => {
                texts.close();
                setMessage('');
            };
        }
    }, [number]);

    return (
        <div role='status'>
            {message && (
                <button type='button' class='text-message' onClick={() => setMessage('')}>
                    <Icon name='chat' size={20} />
                    <span>{message}</span>
                </button>
            )}
        </div>
    );
}
