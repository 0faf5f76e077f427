import { getStrLength } from '../../foundation/kit/text';

export interface Names {
    name: string;
    en_name: string;
    tw_name: string;
}

/** The longest names, in widths: a Chinese character counts two. */
const CHINESE = 50;
const ENGLISH = 100;

/** The phrase that tells what is wrong with the names, if anything. */
export function complaintAbout({ name, en_name, tw_name }: Names) {
    if (!name) {
        return 'OrgName.message.nameCantEmpty';
    }
    if (getStrLength(name) > CHINESE) {
        return 'OrgName.message.tooLonger';
    }
    if (getStrLength(en_name) > ENGLISH) {
        return 'OrgName.message.enNameTooLonger';
    }

    return getStrLength(tw_name) > CHINESE ? 'OrgName.message.twNameTooLonger' : undefined;
}

export const sameNames = (one: Names, other: Names) =>
    one.name === other.name && one.en_name === other.en_name && one.tw_name === other.tw_name;
