/*
 * Draws a search field over two sources: the phone's contacts, filtered while the user types, and
 * the platform's users, asked for on request. Friends and contacts are loaded together first and
 * handed down to both lists of hits. The friends decide whether a contact opens without a lookup
 * and whether a found user can still be added. Typing clears the wanted search, so the screen
 * falls back from the platform's users to the contacts.
 */
import { useState } from 'preact/hooks';

import type { PhoneContact, UserPageRequest } from '../../foundation/bridge/services';
import { type ContactHit, comparableNumber, getContactGroups, searchContacts } from '../../foundation/host/contacts';
import {
    failureText,
    getItem,
    go,
    ICON,
    Loaded,
    makeImagesLinkByMediaid,
    openQRC,
    Refusal,
    SESSION,
    useHere,
    useLoaded,
    useReturn,
    useSettled,
    useTitleBar
} from '../../foundation/kit';
import { Avatar, alert, Button, Empty, eachRow, loading, Rows, SearchBar } from '../../foundation/ui';
import { api, type Friend, type PlatformUser } from '../api';
import { ContactAvatar } from '../parts/ContactAvatar';
import { Marked } from '../parts/Marked';
import { getNaming, jumpInUserPage } from '../people';
import { t } from '../phrases';
import { byNumber } from '../rules/matching';

const PAUSE = 100;

interface Known {
    friends: Friend[];
    contacts: PhoneContact[];
}

async function loadKnown(): Promise<Known> {
    // Both run at the same time. When the friends can't be had, the whole load fails, even if the
    // contacts arrived.
    const [friends, groups] = await Promise.all([
        api.getMyFriends(),
        // Without the phone's contacts there are still the platform's users.
        getContactGroups().catch(() => [])
    ]);

    // The groups are joined in their order, and nothing removes duplicates here.
    return { friends, contacts: groups.flatMap(({ contacts }) => contacts) };
}

/** What the host needs to know of the one whom the number belongs to. */
async function findOwner({ name, tel }: PhoneContact): Promise<Partial<UserPageRequest>> {
    try {
        // The number is sent in its comparable form, as a list of one. An empty answer leaves
        // `user` undefined, which stands for a number without an account.
        const [user] = await api.checkPhoneInQuorvane([comparableNumber(tel)]);

        return user
            ? { domain_id: user.domain_id, user_id: user.user_id, username: user.username, mobile: user.phone }
            : { username: name, mobile: tel, registered: false };
    } catch (error) {
        // A refused lookup is treated like an unregistered number, but without passing on the
        // contact's name. Other errors go on to openContact, which shows them.
        if (error instanceof Refusal) {
            return { mobile: tel, registered: false };
        }
        throw error;
    }
}

/**
 * A friend is found by number in the list at hand and opens without a request. Anybody else is
 * looked up on the platform first, so the host's page gets either an account or an unregistered
 * number.
 */
async function openContact(contact: PhoneContact, friends: Friend[], isHere: () => boolean) {
    const friend = byNumber(friends)(contact.tel);

    if (friend) {
        const { domain_id, user_id, phone } = friend;

        return jumpInUserPage({ domain_id, user_id, username: phone });
    }
    try {
        const owner = await loading(findOwner(contact));

        // The lookup takes a while, and the user may have left by then. Without this check a
        // person's page would open on top of whatever he went to.
        if (isHere()) {
            await jumpInUserPage(owner);
        }
    } catch (error) {
        // This also reports a failing jumpInUserPage from the lines above, because that call is
        // awaited inside the try.
        await alert(failureText(error, t('AddContacts.error.failed')));
    }
}

interface ContactHitsProps {
    hits: ContactHit<PhoneContact>[];
    text: string;
    friends: Friend[];
}

function ContactHits({ hits, text, friends }: ContactHitsProps) {
    // A hook has to run while rendering, so the check is taken here and handed to the click
    // handler, which uses it later.
    const isHere = useHere();

    return (
        <Rows title={t('AddContacts.content.title')}>
            {hits.map(({ contact, found }) => (
                <li key={`${found} ${contact.tel} ${contact.name}`}>
                    <button type='button' class='row link' onClick={() => void openContact(contact, friends, isHere)}>
                        <ContactAvatar {...contact} letters={t.locale() === 'en' ? [...contact.name][0] : undefined} />
                        <span class='row-text'>
                            <span class='row-title'>
                                <Marked text={contact.name} found={found === 'name' ? text : undefined} />
                            </span>
                            <span class='row-detail'>
                                <Marked text={contact.tel} found={found === 'tel' ? text : undefined} />
                            </span>
                        </span>
                    </button>
                </li>
            ))}
        </Rows>
    );
}

function UserRow({ user, isFriend }: { user: PlatformUser; isFriend: boolean }) {
    const { domain_id, user_id, username, name, phone, avatar } = user;

    // The row and the add button stand side by side, since HTML allows no button inside another.
    // Adding hands the whole user to the send screen as its options, which that screen falls back
    // on when the host knows nothing more.
    return (
        <li class='person'>
            <button
                type='button'
                class='row'
                onClick={() => void jumpInUserPage({ domain_id, user_id, username, mobile: phone })}
            >
                <Avatar name={name} src={makeImagesLinkByMediaid(avatar)} />
                <span class='row-text'>
                    <span class='row-title'>{name}</span>
                    <span class='row-detail'>{phone}</span>
                </span>
            </button>
            {isFriend ? (
                <span class='row-mark'>{t('AddContacts.button.added')}</span>
            ) : (
                <Button kind='plain' class='small' onClick={() => go('send', {}, user)}>
                    {t('AddContacts.button.add')}
                </Button>
            )}
        </li>
    );
}

interface Search {
    /**
     * Trimmed. An empty text means that no platform search is wanted and the contacts are shown.
     */
    text: string;
    /** The same text may be looked for again. */
    turn: number;
}

function Users({ search, friends }: { search: Search; friends: Friend[] }) {
    // Depends on the identity of `search`, not on its text, so a new object with the same text
    // asks the platform again.
    const users = useLoaded(async () => {
        // The naming function is fetched along with the hits and then applied to each of them, so
        // no row appears under a name that changes a moment later.
        const [found, named] = await Promise.all([api.searchFriends(search.text), getNaming()]);

        return found.map(named);
    }, [search]);
    // The user's own id counts as known, so he gets no button for adding himself.
    const known = [getItem(SESSION.USER_ID), ...friends.map(({ user_id }) => user_id)];

    return (
        <Loaded of={users} loading={t('AddContacts.message.searching')} failed={t('AddContacts.error.searchFailed')}>
            {found =>
                found.length ? (
                    <Rows title={t('AddContacts.content.results')}>
                        {eachRow(found, user => (
                            <UserRow key={user.user_id} user={user} isFriend={known.includes(user.user_id)} />
                        ))}
                    </Rows>
                ) : (
                    <Empty text={t('AddContacts.message.nothing')} />
                )
            }
        </Loaded>
    );
}

/** Looks among the phone's contacts while the user types, and among the platform's users when he asks for it. */
export function SearchResults() {
    const known = useLoaded(loadKnown);
    const [text, setText] = useState('');
    const [wanted, setWanted] = useState<Search>({ text: '', turn: 0 });
    const settled = useSettled(text.trim(), PAUSE);
    // Makes a new object on every call. Pressing search twice for "anna" gives, say, turn 2 and
    // then turn 3, and Users loads both times.
    const search = (typed: string) => setWanted(({ turn }) => ({ text: typed.trim(), turn: turn + 1 }));

    // On the host's page about a person the user may have made or lost a friend.
    useReturn(known.reload);

    useTitleBar({
        title: t('AddContacts.header.title'),
        right: [{ icon: ICON.qrcode, hook: 'cordovaEvents.openQRC', onTap: openQRC }]
    });

    return (
        <>
            <SearchBar
                value={text}
                placeholder={t('AddContacts.placeholder.search')}
                autofocus
                onChange={typed => {
                    setText(typed);
                    // Clears the platform search with each change of the text. Otherwise the users
                    // found for "anna" would stay on screen while the field already reads "annab".
                    search('');
                }}
                onSearch={() => search(text)}
            >
                {text.trim() && (
                    <button type='button' onClick={() => search(text)}>
                        {t('AddContacts.button.search')}
                    </button>
                )}
            </SearchBar>
            <Loaded of={known} failed={t('AddContacts.error.getListFailed')}>
                {({ friends, contacts }) => {
                    // A platform search takes precedence, and the contacts aren't searched while
                    // its results are shown.
                    if (wanted.text) {
                        return <Users search={wanted} friends={friends} />;
                    }
                    // The settled text lags behind the field. While it is still "ann" and the
                    // field reads "anna", there are no hits, rather than hits for the older text.
                    const hits = settled === text.trim() ? searchContacts(contacts, settled) : [];

                    // Without hits nothing is drawn, not even a message, because the user can
                    // still ask the platform.
                    return hits.length > 0 && <ContactHits hits={hits} text={settled} friends={friends} />;
                }}
            </Loaded>
        </>
    );
}
