/*
 * Lists the phone's contacts by letter, marks those who are friends, and opens the host's page
 * about the one tapped. Loading reads the book, has the platform check its numbers, and flattens
 * letters and matched contacts into one array. The order of that array and the fixed heights of
 * its items decide both which rows are drawn and where a tapped letter leads. A search goes
 * through the same items without the letters. An empty array leads to a message about the missing
 * permission, after which the app is left.
 */
import { useEffect, useRef } from 'preact/hooks';

import {
    type ContactGroup,
    comparableNumber,
    getContactGroups,
    inBatches,
    searchContacts
} from '../../foundation/host/contacts';
import {
    answerTo,
    getAppInfo,
    getDeviceInfo,
    getDomainsSetting,
    Loaded,
    leaveApp,
    Refusal,
    useLoaded,
    useSettled,
    useTitleBar
} from '../../foundation/kit';
import { alert, Empty, SearchPage } from '../../foundation/ui';
import { api, type PlatformUser } from '../api';
import { ContactAvatar } from '../parts/ContactAvatar';
import { LetterIndex } from '../parts/LetterIndex';
import { LongList, topsOf } from '../parts/LongList';
import { Marked } from '../parts/Marked';
import { jumpInUserPage } from '../people';
import { t } from '../phrases';
import { type KnownContact, matchContacts } from '../rules/matching';

/**
 * The first try counts: a platform that keeps refusing is asked three times with two pauses
 * between, and then the refusal is thrown.
 */
const TRIES = 3;
const PAUSE_MS = 1000;

/** The platform may refuse while it is busy. */
async function askPatiently(numbers: string[], tries = TRIES): Promise<PlatformUser[]> {
    try {
        return await api.checkPhoneInQuorvane(numbers);
    } catch (error) {
        // Waiting helps only against a refusal; any other error goes to the caller at once.
        if (!(error instanceof Refusal) || tries <= 1) {
            throw error;
        }
        await new Promise(resolve => setTimeout(resolve, PAUSE_MS));

        return askPatiently(numbers, tries - 1);
    }
}

/** A letter, or a contact below it. */
type Item = string | KnownContact;

/** The heights in the style sheet. */
const heightOf = (item: Item) => (typeof item === 'string' ? 32 : 72);

async function findUsers(groups: ContactGroup[]) {
    // A number saved twice, say as +86 138-1101-2345 and as 13811012345, is asked about once,
    // since both compare alike.
    const numbers = new Set<string>();

    for (const { contacts } of groups) {
        for (const { tel } of contacts) {
            numbers.add(comparableNumber(tel));
        }
    }
    numbers.delete('');

    return inBatches([...numbers], askPatiently);
}

async function load(): Promise<Item[]> {
    // With relationships not enabled in the domain's settings, friends are not asked for, and
    // nobody in the book gets a friend's mark.
    const friends = getDomainsSetting().then(({ user_settings }) =>
        user_settings?.relationships_enabled ? api.getMyFriends() : []
    );
    // One promise serves both uses, so the book is read once and its numbers are checked as soon
    // as it is there, while the friends may still be loading.
    const book = getContactGroups();
    const [groups, known, users] = await Promise.all([book, friends, book.then(findUsers)]);
    const match = matchContacts(known, users);

    return groups.flatMap(({ letter, contacts }) => [letter, ...contacts.map(match)]);
}

/** An empty book means that the host may not read it. */
function NoAccess() {
    // The app is left once the alert has settled, and also when its words could not be put
    // together, so that nobody stays on a blank screen.
    useEffect(() => {
        getAppInfo()
            .then(({ app_name }) => {
                const isAndroid = answerTo(getDeviceInfo).device_platform?.toUpperCase() === 'ANDROID';

                return alert(t(isAndroid ? 'Contacts.message.android' : 'Contacts.message.iOS', { app_name }), {
                    title: t('Contacts.message.cantAccess'),
                    ok: t('Contacts.message.ok')
                });
            })
            .finally(leaveApp);
    }, []);

    return null;
}

interface ContactRowProps {
    contact: KnownContact;
    /** What was looked for, and where it was found. */
    text?: string;
    found?: 'name' | 'tel';
}

/**
 * The person is the user whom the number belongs to, or else the friend, so someone known from the
 * friends list alone still opens by id, but with registered left empty. With neither, the page
 * gets just the name and the number.
 */
function ContactRow({ contact, text, found }: ContactRowProps) {
    const { name, tel, isFriend, user, person } = contact;

    return (
        <li>
            <button
                type='button'
                class='row contact'
                onClick={() =>
                    void jumpInUserPage({
                        domain_id: person?.domain_id ?? '',
                        user_id: person?.user_id ?? '',
                        username: name,
                        mobile: tel,
                        registered: user ? 'true' : ''
                    })
                }
            >
                <ContactAvatar name={name} tel={tel} avatar={person?.avatar} />
                <span class='row-text'>
                    <span class='row-title'>
                        <span>
                            <Marked text={name} found={found === 'name' ? text : undefined} />
                        </span>
                        {user?.name && <small>{t('Contacts.content.nickname') + user.name}</small>}
                    </span>
                    <span class='row-detail'>
                        <Marked text={tel} found={found === 'tel' ? text : undefined} />
                    </span>
                </span>
                {isFriend && (
                    <span class='friend-mark'>{t(found ? 'Contacts.content.friend' : 'Contacts.content.f')}</span>
                )}
            </button>
        </li>
    );
}

const isContact = (item: Item): item is KnownContact => typeof item !== 'string';

function Found({ items, text }: { items: Item[]; text: string }) {
    // The settled text is both searched for and marked; marking the text still being typed could
    // leave marks that don't fit the hits shown.
    const settled = useSettled(text.trim(), 100);
    const hits = searchContacts(items.filter(isContact), settled);

    return hits.length ? (
        <ul class='list'>
            {hits.map(({ contact, found }) => (
                <ContactRow
                    key={`${found} ${contact.tel} ${contact.name}`}
                    contact={contact}
                    text={settled}
                    found={found}
                />
            ))}
        </ul>
    ) : (
        settled !== '' && <Empty text={t('Contacts.message.noResults', { query: settled })} />
    );
}

function Book({ items }: { items: Item[] }) {
    const scroller = useRef<HTMLDivElement>(null);

    function scrollTo(letter: string) {
        const place = items.indexOf(letter);

        if (place >= 0) {
            // Counted from the heights, as the row may not be drawn yet: with A, two contacts and
            // then B, place is 3 and B lies at 32 + 72 + 72 = 176.
            scroller.current!.scrollTop = topsOf(items.slice(0, place), heightOf)[place];
        }
    }

    return (
        <SearchPage
            placeholder={t('Contacts.placeholder.search')}
            cancel={t('Contacts.button.cancel')}
            results={text => <Found items={items} text={text} />}
            scroller={scroller}
        >
            <LongList items={items} heightOf={heightOf} scroller={scroller}>
                {item =>
                    isContact(item) ? (
                        <ContactRow key={`${item.tel} ${item.name}`} contact={item} />
                    ) : (
                        <li key={item} class='letter'>
                            {item}
                        </li>
                    )
                }
            </LongList>
            <LetterIndex onLetter={scrollTo} />
        </SearchPage>
    );
}

export function ContactList() {
    const items = useLoaded(load);

    useTitleBar({ title: t('Contacts.header.title') });

    return (
        <Loaded of={items} loading={t('Contacts.content.loading')} failed={t('AddContacts.error.failed')}>
            {list => (list.length ? <Book items={list} /> : <NoAccess />)}
        </Loaded>
    );
}
