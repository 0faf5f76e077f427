/*
 * Lets an administrator set who sees an app, its category and two switches. An app the host
 * manages starts from the settings the host reports; a solution just acquired comes in as options
 * and starts from defaults. `load` turns either into one page record, and the editor keeps its
 * edits apart from the settings first loaded. On submit the host is asked again, the edits are
 * laid over its answer, and each setting is saved by a request of its own, which can be repeated
 * if it fails.
 */
import { useRef, useState } from 'preact/hooks';

import { callHost } from '../../foundation/bridge/call';
import type { ManagedAppInfo, Scopes } from '../../foundation/bridge/services';
import { unescapeObject } from '../../foundation/http/escape';
import {
    Loaded,
    nameIn,
    type OrgDetail,
    type ScreenProps,
    useClose,
    useDone,
    useLoaded,
    useTitleBar
} from '../../foundation/kit';
import { ownText } from '../../foundation/phrases';
import { alert, Button, choose, confirm, loading, Row, Rows, Switch } from '../../foundation/ui';
import { api, type ManagedApp } from '../api';
import { AppIcon } from '../parts';
import { t } from '../phrases';
import type { AppCategory, Solution } from '../records';
import { rebaseSettings, type Settings, scopesOf } from '../rules/scopes';
import { isNew } from '../rules/solutions';

/**
 * `settings` is the state at opening. The editor needs it unchanged until submit, as the base
 * against which edits are told from what others did.
 */
interface Page {
    app: ManagedApp;
    face: { name: string; icon: string; isNew?: boolean };
    organization: OrgDetail;
    categories: AppCategory[];
    settings: Settings;
}

/**
 * One object shared by all who start with nobody, so its lists must be replaced and not changed in
 * place. The chips below do so with `filter`.
 */
const NOBODY: Scopes = { organizations: [], employees: [] };
/** The host may leave out an empty list. */
const listsOf = ({ organizations, employees }: Partial<Scopes>): Scopes => ({
    organizations: organizations ?? [],
    employees: employees ?? []
});

/**
 * Used both at opening and at submit, so that the two answers are unescaped alike and can be
 * compared.
 */
const askHost = (app_id: string) => callHost('Quorvane_AppStore', 'adminQueryApp', { app_id }).then(unescapeObject);

/**
 * A range that is neither missing nor 'all' is an object of lists: { employees: [p] } becomes
 * 'someone' with no departments and one person. A category id not among `categories` leaves the
 * category unset. For the switches only null turns into undefined; false stays a setting of its
 * own.
 */
const settingsOf = ({ range, category_id, shortcut, pin }: ManagedAppInfo, categories: AppCategory[]): Settings => ({
    range: range ? (range === 'all' ? 'all' : 'someone') : undefined,
    chosen: range && range !== 'all' ? listsOf(range) : NOBODY,
    category: categories.find(({ id }) => id === category_id),
    shortcut: shortcut ?? undefined,
    pin: pin ?? undefined
});

/** `acquired` is the solution that the organization has just got: nothing is set for it yet. */
async function load(org: string, appId: string, acquired?: Solution): Promise<Page> {
    // `Promise.all` passes a plain value through, so an acquired solution stands in for the host's
    // answer and the host isn't asked.
    const [organization, categories, known] = await Promise.all([
        api.organization(org),
        api.categories(org),
        acquired ?? askHost(appId)
    ]);
    if (!known || !organization) {
        throw new Error(t('message.error'));
    }
    // `isAgent` records that the app was just acquired; on submit it decides whether there are
    // settings of others to ask for.
    const page = { app: { org, app: appId, isAgent: Boolean(acquired) }, organization, categories };

    if (acquired) {
        // These are all sent on submit, even untouched, since they are set. The exception is the
        // category when there are none to take the first from. Submitting straight away meets the
        // question about an app that nobody sees.
        const settings: Settings = {
            range: 'someone',
            chosen: NOBODY,
            category: categories[0],
            shortcut: true,
            pin: true
        };

        return { ...page, face: { ...acquired, isNew: isNew(acquired) }, settings };
    }
    // The acquired case has returned above, so what is left came from the host.
    const managed = known as ManagedAppInfo;

    return { ...page, face: managed, settings: settingsOf(managed, categories) };
}

interface RangeProps {
    chosen: Scopes;
    onChange(chosen: Scopes): void;
}

/** The departments and people who see the app. */
function Range({ chosen, onChange }: RangeProps) {
    const end = useRef<HTMLButtonElement>(null);
    const { organizations, employees } = chosen;
    // `left` is the whole choice without this chip, and pressing the button reports it as the new
    // one. The callers filter by identity, so only the very entry that was pressed goes.
    const chip = (name: string, left: Scopes) => (
        <li class='chip'>
            {name}
            <button type='button' aria-label={`× ${name}`} onClick={() => onChange(left)} />
        </li>
    );

    async function add() {
        // The picker starts from the present choice, and its answer replaces that choice instead
        // of adding to it. A failed call becomes undefined and ends in the alert.
        const picked = await callHost('Quorvane_Contact', 'selectScopes', {
            selectedEmployees: employees,
            selectedOrganizations: organizations
        }).catch(() => undefined);

        if (picked) {
            onChange(listsOf(picked));
            // Waits for a frame, so that the new chips are in place before the add button behind
            // them is scrolled to.
            requestAnimationFrame(() => end.current?.scrollIntoView({ block: 'nearest', behavior: 'smooth' }));
        } else {
            await alert(t('message.error'));
        }
    }

    return (
        <ul class='chips'>
            {organizations.map(each =>
                chip(each.name, { employees, organizations: organizations.filter(other => other !== each) })
            )}
            {employees.map(each =>
                chip(each.name, { organizations, employees: employees.filter(other => other !== each) })
            )}
            <li>
                <button
                    ref={end}
                    type='button'
                    class='add-chip'
                    aria-label={t('authority.visibleTips')}
                    onClick={() => add()}
                >
                    <i>+</i>
                    {!organizations.length && !employees.length && t('authority.visibleTips')}
                </button>
            </li>
        </ul>
    );
}

/**
 * The request is kept as a function so that it can be run again; `failure` is the line shown when
 * it didn't succeed.
 */
type Save = [isSet: boolean, run: () => Promise<unknown>, failure: string];

/** Runs them all at once, and those that failed again for as long as the user wants. False when he gave some up. */
async function saveAll(saves: Save[]): Promise<boolean> {
    // A rejected request becomes false, so one failure doesn't hide how the others ended. The
    // answers keep the order of `saves`: [true, false, true] leaves just the second as failed.
    const areSaved = await loading(
        Promise.all(
            saves.map(([, run]) =>
                run().then(
                    () => true,
                    () => false
                )
            )
        )
    );
    const failed = saves.filter((_, at) => !areSaved[at]);

    if (!failed.length) {
        return true;
    }
    // Retry is the confirming answer here, while the button that says OK accepts the failure and
    // cancels.
    const again = await confirm(failed.map(([, , failure]) => failure).join('\n'), {
        cancel: ownText('dialog.ok'),
        ok: ownText('list.retry')
    });

    // Only the failed ones go round again; what is saved isn't sent twice.
    return again ? saveAll(failed) : false;
}

function Editor({ app, face, organization, categories, settings: first }: Page) {
    const [settings, setSettings] = useState(first);
    const { range, chosen, category, shortcut, pin } = settings;
    // Builds on the latest state rather than the one drawn, so that two changes in quick
    // succession both stay.
    const set = (changes: Partial<Settings>) => setSettings(now => ({ ...now, ...changes }));
    const close = useClose();
    const done = useDone();

    async function pickCategory() {
        const picked = await choose(
            categories.map(each => ({ text: nameIn(each), value: each })),
            t('authority.category')
        );

        if (picked) {
            set({ category: picked });
        }
    }

    /** Others may have changed the app since this page was opened. One that was just acquired has no settings yet. */
    async function withTheirs() {
        const now = app.isAgent ? undefined : await askHost(app.app);

        // `first` is the base, `settings` the user's version, and the host's answer the others'
        // version. If another administrator turned `pin` on while this user touched only
        // `shortcut`, both changes go out. The answer is read with the same `categories`, so an
        // unchanged category is the same object in all three.
        return now ? rebaseSettings(first, settings, settingsOf(now, categories)) : settings;
    }

    async function submit() {
        // These names hide those of the component: from here on the merged values count, not the
        // ones on the screen.
        const { range, chosen, category, shortcut, pin } = await loading(withTheirs());
        // Everybody is expressed as the path of the organization itself. A chosen person adds a
        // path per position, so one with two positions gives two, and one without positions none.
        const scopes = range === 'all' ? [organization.path] : scopesOf(chosen);

        // An unset range also leads to no scopes, but it isn't sent, so nothing is asked then.
        if (range && !scopes.length && !(await confirm(t('message.nobody'), { danger: true }))) {
            return;
        }
        // Set means not undefined, so a switch turned off is sent as well. The filter below is
        // what makes the `!` in these requests hold.
        const saves: Save[] = [
            [range !== undefined, () => api.setRange(app, scopes), t('authority.message.errorForRange')],
            [category !== undefined, () => api.setCategory(app, category!), t('authority.message.errorForCategory')],
            [shortcut !== undefined, () => api.setShortcut(app, shortcut!), t('authority.message.errorForShorcut')],
            [pin !== undefined, () => api.setPin(app, pin!), t('authority.message.errorForTop')]
        ];
        const isSaved = await saveAll(saves.filter(([isSet]) => isSet));

        // Told also when some saves were given up, because others may have gone through. The page
        // doesn't wait for it.
        callHost('Quorvane_AppStore', 'adminRefreshApps').catch(() => undefined);
        if (isSaved) {
            await done(t('authority.message.success'));
        } else {
            close();
        }
    }

    // With an unset range neither pill is pressed. Choosing 'all' hides the list but keeps
    // `chosen`, so it is back when the user returns to 'someone'.
    return (
        <div class='screen'>
            <div class='scroller'>
                <header class='app-head brief'>
                    <AppIcon icon={face.icon} isNew={face.isNew} />
                    <h1>{face.name}</h1>
                </header>
                <section class='about'>
                    <h2>{t('authority.visibleRange')}</h2>
                    {(['all', 'someone'] as const).map(each => (
                        <button
                            type='button'
                            key={each}
                            class={`pill ${range === each ? 'chosen' : ''}`}
                            aria-pressed={range === each}
                            onClick={() => set({ range: each })}
                        >
                            {t(each === 'all' ? 'authority.visibleForAll' : 'authority.visibleForSomeone')}
                        </button>
                    ))}
                    {range === 'someone' && <Range chosen={chosen} onChange={changed => set({ chosen: changed })} />}
                </section>
                <Rows>
                    <Row
                        title={t('authority.category')}
                        value={category ? nameIn(category) : '—'}
                        onClick={categories.length ? pickCategory : undefined}
                    />
                    <li>
                        <Switch
                            label={t('authority.visibleInAppTab')}
                            checked={shortcut}
                            onChange={checked => set({ shortcut: checked })}
                        />
                    </li>
                    <li>
                        <Switch label={t('authority.top')} checked={pin} onChange={checked => set({ pin: checked })} />
                    </li>
                </Rows>
            </div>
            <footer class='bottom-buttons'>
                <Button onClick={submit}>{t('authority.submit')}</Button>
            </footer>
        </div>
    );
}

/**
 * `options` is the solution when the purchase page leads here; without it `load` asks the host
 * about `appid`.
 */
export function Authority({ params: { orgid = '', appid = '' }, options }: ScreenProps) {
    const page = useLoaded(() => load(orgid, appid, options), [orgid, appid]);

    useTitleBar({ title: t('title.authority'), showBack: true });

    return (
        <Loaded of={page} failed={t('message.error')}>
            {loaded => <Editor {...loaded} />}
        </Loaded>
    );
}
