import { makeImagesLinkByMediaid } from '../../foundation/kit';
import { Avatar } from '../../foundation/ui';

/** By the last digit of the number. */
const COLORS = [
    '#fd9348',
    '#6199f3',
    '#f35f61',
    '#5d6dbd',
    '#63caf4',
    '#43c1b4',
    '#f4608e',
    '#c5ca6a',
    '#5d6dbd',
    '#fd9348'
];

/** The only one on which white letters are easier to read. */
const DEEP = '#5d6dbd';

interface ContactAvatarProps {
    name: string;
    tel: string;
    /** Media id. */
    avatar?: string;
    /** What stands for the name, if not its end, by which Chinese names are known. */
    letters?: string;
}

export function ContactAvatar({ name, tel, avatar, letters }: ContactAvatarProps) {
    const color = COLORS[Number.parseInt(tel.slice(-1), 10)] ?? '#8a94a3';

    return (
        <Avatar
            name={name}
            src={makeImagesLinkByMediaid(avatar)}
            letters={letters ?? [...name.trim()].slice(-2).join('')}
            color={color}
            ink={color === DEEP ? undefined : 'var(--text)'}
        />
    );
}
