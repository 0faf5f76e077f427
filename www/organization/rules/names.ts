/*
 * Checks an organization's three names before they are saved, fills the gaps in stored ones and
 * compares two sets. complaintAbout returns a phrase key rather than text, so the caller
 * translates it.
 */
import { getStrLength } from '../../foundation/kit/text';
import type { NamedInLanguages } from '../../foundation/phrases';
import { LIMITS } from '../limits';

export interface Names {
    name: string;
    en_name: string;
    tw_name: string;
}

/** The phrase that tells what is wrong with the names, if anything. */
export function complaintAbout({ name, en_name, tw_name }: Names) {
    // Just this name is required. The first complaint wins, so an empty name hides an English one
    // that is too long.
    if (!name) {
        return 'OrgName.message.nameCantEmpty';
    }
    if (getStrLength(name) > LIMITS.orgName.cn) {
        return 'OrgName.message.tooLonger';
    }
    if (getStrLength(en_name) > LIMITS.orgName.en) {
        return 'OrgName.message.enNameTooLonger';
    }

    return getStrLength(tw_name) > LIMITS.orgName.tw ? 'OrgName.message.twNameTooLonger' : undefined;
}

/** The stored ones; not every organization has all. */
export const namesOf = ({ name, en_name, tw_name }: NamedInLanguages): Names => ({
    name: name ?? '',
    en_name: en_name ?? '',
    tw_name: tw_name ?? ''
});

/**
 * Compares field by field, since the same letters may sit in different names.
 */
export const sameNames = (one: Names, other: Names) =>
    one.name === other.name && one.en_name === other.en_name && one.tw_name === other.tw_name;
