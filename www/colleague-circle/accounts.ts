/** The user's identities here: the main account, and perhaps an alias. The storage is read by pages to come. */
import { useReducer } from 'preact/hooks';

import { announcer } from '../foundation/nav';
import { local } from '../foundation/page/storage';
import type { CircleAccount } from './api/records';

const ALL = 'ALL_ACCOUNT';
const IN_USE = 'USER_INFO';
const NAME = 'accountName';

const [tellChange, useChanges] = announcer();

interface Accounts {
    all: CircleAccount[];
    /** The account that the server acts with for this user. */
    me: CircleAccount;
    /** So often the user has changed a portrait. Its address alone may also change with a new session. */
    portraits: number;
}

let known: Accounts | undefined;

function store() {
    local.set(NAME, myName());
    local.set(ALL, known!.all);
    local.set(IN_USE, known!.me);
}

function keep(accounts: Accounts) {
    known = accounts;
    // A page's first look into its storage takes a while, in which the feed can be on its way.
    setTimeout(store);
    tellChange();
}

/** The account with which a new session begins. */
export const usedLast = (all: CircleAccount[]) => all.find(({ isUsedLastTime }) => isUsedLastTime) ?? all[0];

/** The accounts of a new session. */
export const startWith = (all: CircleAccount[], me = usedLast(all)) =>
    keep({ all, me, portraits: known?.portraits ?? 0 });

export const me = () => known!.me;
export const mainAccount = () => known!.all.find(({ isMajia }) => !isMajia) ?? me();
export const aliasAccount = () => known!.all.find(({ isMajia }) => isMajia);

/** By this name the server marks what is the user's own, under whichever account. */
export const myName = () => known!.all[0].username;

/** Only for a switch that the server has confirmed. */
export const use = (id: string) => keep({ ...known!, me: known!.all.find(({ _id }) => _id === id) ?? me() });

export function add(account: CircleAccount) {
    keep({ ...known!, all: [...known!.all, account] });
}

export function edit(id: string, changes: Partial<CircleAccount>) {
    const changed = (account: CircleAccount) => (account._id === id ? { ...account, ...changes } : account);

    keep({
        all: known!.all.map(changed),
        me: changed(known!.me),
        portraits: known!.portraits + Number('avatar' in changes)
    });
}

/** Draws the component again when an account changes. */
export function useAccounts() {
    const [, draw] = useReducer((count: number) => count + 1, 0);

    useChanges(() => draw(undefined));

    return known!;
}
