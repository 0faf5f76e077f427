import { makeImagesLinkByMediaid } from '../../foundation/kit';
import { Avatar } from '../../foundation/ui';
import { t } from '../phrases';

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

/** A Chinese name is known by its end, any other by its beginning. */
function lettersOf(name: string) {
    const letters = [...name.trim()];

    return t.locale() !== 'en' && /\p{Script=Han}$/u.test(name.trim()) ? letters.slice(-2).join('') : letters[0];
}

interface ContactAvatarProps {
    name: string;
    tel: string;
    /** Media id. */
    avatar?: string;
}

export const ContactAvatar = ({ name, tel, avatar }: ContactAvatarProps) => (
    <Avatar
        name={name}
        src={makeImagesLinkByMediaid(avatar)}
        letters={lettersOf(name)}
        color={COLORS[Number(tel.slice(-1))] ?? '#8a94a3'}
    />
);
