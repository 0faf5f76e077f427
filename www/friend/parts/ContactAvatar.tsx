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

interface ContactAvatarProps {
    name: string;
    tel: string;
    /** Media id. */
    avatar?: string;
    /** What stands for the name, if not its end, by which Chinese names are known. */
    letters?: string;
}

export const ContactAvatar = ({ name, tel, avatar, letters }: ContactAvatarProps) => (
    <Avatar
        name={name}
        src={makeImagesLinkByMediaid(avatar)}
        letters={letters ?? [...name.trim()].slice(-2).join('')}
        color={COLORS[Number.parseInt(tel.slice(-1), 10)] ?? '#8a94a3'}
    />
);
