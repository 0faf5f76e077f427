/*
 * Draws the phone's start screen: the current user, a form for joining a meeting, and two groups
 * of apps. Tapping the user opens a sheet of links to phones of other people, tapping an app opens
 * its page in a view, and submitting the form opens a meeting. User and language are read from the
 * shared phone state at each render, and nothing is kept in the components themselves.
 */
import { ORGANIZATION, people } from '../../servers/people';
import { apps, ME, type PhoneApp } from '../apps';
import { ask } from '../layers';
import { openMeeting } from '../meetings';
import { currentCode } from '../services/organization';
import { addressOfPhone, phone } from '../state';
import { t } from '../texts';
import { openView } from '../views';
import { Icon } from './icons';
import { Avatar, Sheet } from './parts';

/** All pages of the light apps, put in by the build. */
declare const BUILT_PAGES: string[];

/**
 * Turns a page address into the form used in the build list: the leading /www/, the query and the
 * hash are dropped, and a final slash gets index.html. So '/www/demo/?a=1#b' becomes 'demo/' and
 * then 'demo/index.html'. Apps without a built page are left out of the screen.
 */
const isBuilt = ({ page }: PhoneApp) =>
    BUILT_PAGES.includes(page.replace(/^\/www\/|[?#].*/g, '').replace(/\/$/, '/index.html'));

/**
 * Both Chinese languages share the one Chinese name of an app.
 */
const nameOf = (app: PhoneApp) => (phone.language === 'en' ? app.name : app.zh);

/**
 * The organization and the user in the address are filled in when the button is tapped, not when
 * it is drawn, so they match the state at that moment.
 */
const AppIcon = ({ app }: { app: PhoneApp }) => (
    <button
        type='button'
        class='app'
        onClick={() => openView(app.page.replace(ORGANIZATION, currentCode()).replace(ME, phone.person.user_id))}
    >
        <span style={{ background: app.color }}>
            <Icon name={app.icon} size={28} />
        </span>
        {nameOf(app)}
    </button>
);

/**
 * A person is chosen by following a link, so the sheet never delivers a value and can end just by
 * being cancelled. The catch keeps that from becoming an unhandled rejection. The first link of a
 * row leaves this phone, the second opens another beside it. The current person is found by object
 * identity, so phone.person has to be the very entry of the list.
 */
const chooseUser = () =>
    ask<void>((_done, cancel) => (
        <Sheet onClose={cancel}>
            <h2 class='sheet-title'>{t('switchUser')}</h2>
            <div class='scrolling'>
                {people.map(person => (
                    <div class='row person' key={person.user_id}>
                        <a href={addressOfPhone(person)} aria-current={person === phone.person}>
                            <Avatar name={person.name} />
                            <span class='two-lines'>
                                <b>{person.name}</b>
                                <small>{person.job_title || person.phone}</small>
                            </span>
                        </a>
                        <a
                            href={addressOfPhone(person)}
                            target='_blank'
                            rel='noreferrer'
                            title={`${person.name}: ${t('newWindow')}`}
                            aria-label={`${person.name}: ${t('newWindow')}`}
                        >
                            <Icon name='share' size={20} />
                        </a>
                    </div>
                ))}
            </div>
        </Sheet>
    )).catch(() => undefined);

function MeetingCard() {
    return (
        <form
            class='meeting-card'
            onSubmit={event => {
                // Otherwise the browser would submit the form itself and load the page anew.
                event.preventDefault();
                // The field is read on submit instead of being tracked as state. Left blank, it
                // passes an empty room name on.
                openMeeting(String(new FormData(event.currentTarget).get('room')));
            }}
        >
            <h2>
                <Icon name='video' /> {t('meeting')}
            </h2>
            <div>
                <input name='room' placeholder={t('room')} aria-label={t('room')} autocomplete='off' />
                <button type='submit'>{t('join')}</button>
            </div>
        </form>
    );
}

/**
 * The two group names serve as filter for the apps and as keys of their headings; "as const" keeps
 * them narrow enough for both.
 */
export function Home() {
    const { person } = phone;

    return (
        <main class='home'>
            <button type='button' class='me' onClick={() => void chooseUser()}>
                <Avatar name={person.name} size={48} />
                <span class='two-lines'>
                    <b>{person.name}</b>
                    <small>{person.job_title || person.phone}</small>
                </span>
                <Icon name='more' />
            </button>
            <MeetingCard />
            {(['apps', 'testPages'] as const).map(group => (
                <section key={group}>
                    <h2>{t(group)}</h2>
                    <div class='apps'>
                        {apps
                            .filter(app => app.group === group && isBuilt(app))
                            .map(app => (
                                <AppIcon app={app} key={app.page} />
                            ))}
                    </div>
                </section>
            ))}
        </main>
    );
}
