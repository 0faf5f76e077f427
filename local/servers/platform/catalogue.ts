/*
 * Keeps the apps of one organization with their settings and installations. An app needs an entry
 * both in the list of apps and in the settings under the same id, which the constructor and
 * acquire() see to, because listing reads the settings without a check. What a person sees follows
 * from comparing an app's scopes with the paths of that person's positions. Installations are kept
 * apart, by bundle and user, and only add marks and counts to the list.
 */
import type { ManagedAppInfo } from '../../../www/foundation/bridge/services';
import { Refusal } from '../answer';
import type { Names, Organization } from './organization';
import { Status } from './status';

export interface AppBundle extends Names {
    bundle_id: string;
    icon: string;
    screenshots: string[];
    upload_time: number;
    hidden: boolean;
    bundle_version: string;
    /** Whether the asking user has installed it. */
    linked?: boolean;
}

export interface Category extends Names {
    id: string;
    domain_id: string;
}

export interface CatalogApp {
    app_id: string;
    app_name: string;
    app_en_name: string;
    app_tw_name: string;
    app_intro: string;
    app_icon: string;
    app_screenshots: string[];
    app_create_time: number;
    app_refresh_time: number;
    app_distribute_mode: 0 | 1;
    app_hide_mode: 0 | 1;
    android_bundle_id: string;
    category_id: string;
    bundles: AppBundle[];
}

/**
 * Its id becomes the app_id once it is acquired, which is how the two are matched.
 */
export interface Solution {
    id: string;
    bundle_id: string;
    name: string;
    intro: string;
    icon: string;
    create_time: number;
    refresh_time: number;
    app_hide_mode: 0 | 1;
    category_id: string;
    vendor_id: string;
    suite_id: string;
}

/** How an organization shows an app. */
interface Setting {
    /** Paths of departments, and paths of positions followed by a user id. */
    scopes: string[];
    shortcut: boolean;
    /**
     * Pinned apps come before the others in a person's list.
     */
    pin: boolean;
}

/** What a search leaves of a text on its way here. */
const bare = (text: string) => text.replace(/[\s&|\\*^%$#@-]/g, '').toLowerCase();

/** The apps of one organization, and the solutions that it can acquire. */
export class Catalogue {
    /**
     * By app_id. An entry under a solution's id also means that the solution has been acquired.
     */
    readonly settings = new Map<string, Setting>();
    /**
     * User ids by bundle id. As sets they take the same installation twice without counting it
     * twice.
     */
    private readonly installed = new Map<string, Set<string>>();

    constructor(
        private readonly organization: Organization,
        readonly categories: Category[],
        readonly solutionCategories: Category[],
        private readonly apps: CatalogApp[],
        private readonly solutions: Solution[]
    ) {
        for (const { app_id } of apps) {
            // The path of the root is the start of the paths below it, so these apps begin visible
            // to the whole organization.
            this.settings.set(app_id, { scopes: [organization.root.path], shortcut: true, pin: false });
        }
    }

    appsFor(userId: string, { category, query }: { category: string; query: string }) {
        // Query and names are reduced in the same way, so "Time-Sheet" finds "time sheet". If
        // nothing is left of the query, every name contains it and no app is filtered out.
        const wanted = bare(query);
        // filter() makes a new array, so the sort below does not reorder the catalogue itself.
        const visible = this.apps
            .filter(({ app_id }) => this.isVisible(app_id, userId))
            .filter(({ category_id }) => category === '' || category_id === category)
            .filter(app => [app.app_name, app.app_en_name, app.app_tw_name].some(name => bare(name).includes(wanted)));
        const pinned = ({ app_id }: CatalogApp) => Number(this.settings.get(app_id)!.pin);

        // The difference is 1 when only the other app is pinned, which moves that one forward. The
        // sort is stable, so apps that are equal here keep their order in the catalogue.
        return visible
            .sort((one, other) => pinned(other) - pinned(one))
            .map(app => ({
                ...app,
                ...this.namesOf(app),
                bundles: app.bundles.map(bundle => ({
                    ...bundle,
                    linked: this.installed.get(bundle.bundle_id)?.has(userId) ?? false
                }))
            }));
    }

    /** How many people have installed each app. */
    countsOf(apps: CatalogApp[]) {
        // Users are gathered over all bundles of an app before counting: somebody with two bundles
        // of the same app counts once.
        return apps.map(({ app_id, bundles }) => ({
            app_id,
            count: new Set(bundles.flatMap(({ bundle_id }) => [...(this.installed.get(bundle_id) ?? [])])).size
        }));
    }

    /**
     * Only adds: bundles that a later call does not name stay installed. Ids that belong to no app
     * are kept too, but show up nowhere in the lists.
     */
    install(userId: string, bundleIds: string[]) {
        for (const bundleId of bundleIds) {
            this.installed.set(bundleId, (this.installed.get(bundleId) ?? new Set()).add(userId));
        }
    }

    solutionList() {
        // A solution can be installed as long as the settings have no entry under its id.
        return this.solutions.map(solution => ({ ...solution, can_install: !this.settings.has(solution.id) }));
    }

    /** The organization gets the solution as an app that nobody sees until its scopes are set. */
    acquire(agentId: string, categoryId: string) {
        const solution = this.solutions.find(({ id }) => id === agentId);

        // Refusing what is already there keeps app_id unique and the settings made since then
        // untouched.
        if (!solution || this.settings.has(agentId)) {
            throw new Refusal(Status.BAD_REQUEST, 'This solution can not be acquired.');
        }
        const { id, bundle_id, name, intro, icon, create_time, refresh_time } = solution;

        // Without a scope isVisible() is false for everybody. The entry is made together with the
        // app, since appsFor() expects one for each app.
        this.settings.set(id, { scopes: [], shortcut: true, pin: false });
        // A solution has a single name, which serves for all three languages.
        this.apps.push({
            app_id: id,
            app_name: name,
            app_en_name: name,
            app_tw_name: name,
            app_intro: intro,
            app_icon: icon,
            app_screenshots: [],
            app_create_time: create_time,
            app_refresh_time: refresh_time,
            app_distribute_mode: 0,
            app_hide_mode: 0,
            android_bundle_id: bundle_id,
            category_id: categoryId,
            bundles: [
                { bundle_id, name, icon, screenshots: [], upload_time: -1, hidden: false, bundle_version: '1.0.0' }
            ]
        });
    }

    setCategory(appId: string, categoryId: string) {
        const app = this.apps.find(({ app_id }) => app_id === appId);

        // Both must exist before anything is changed, so an app is never moved to an unknown
        // category by this method.
        if (!app || !this.categories.some(({ id }) => id === categoryId)) {
            throw new Refusal(Status.NOT_FOUND, 'There is no such app or category.');
        }
        app.category_id = categoryId;
    }

    change(appId: string, setting: Partial<Setting>) {
        const known = this.settings.get(appId);

        if (!known) {
            throw new Refusal(Status.NOT_FOUND, 'There is no such app.');
        }
        // Only the keys given are replaced: { pin: true } leaves scopes and shortcut as they were.
        Object.assign(known, setting);
    }

    /** What an administrator sees of an app, in the words of the host. */
    managed(appId: string): ManagedAppInfo & Names {
        const setting = this.settings.get(appId);
        const app = this.apps.find(({ app_id }) => app_id === appId);

        if (!setting || !app) {
            throw new Refusal(Status.NOT_FOUND, 'There is no such app.');
        }
        const { scopes, shortcut, pin } = setting;
        const departments = [...this.organization.departments.values()];
        // A scope that does not end in "/" is for a person, whose id is its last part: "a/b/u-ben"
        // gives "u-ben". The set names a person once, even if several positions are listed.
        const people = new Set(scopes.filter(scope => !scope.endsWith('/')).map(scope => scope.split('/').at(-1)!));

        // The root among the scopes makes the range "all", whatever else is listed. Otherwise the
        // departments are those whose path is itself a scope, not those below one.
        return {
            name: app.app_name,
            en_name: app.app_en_name,
            tw_name: app.app_tw_name,
            icon: app.app_icon,
            category_id: app.category_id,
            shortcut,
            pin,
            range: scopes.includes(this.organization.root.path)
                ? 'all'
                : {
                      organizations: departments
                          .filter(({ path }) => scopes.includes(path))
                          .map(({ id, name, path }) => ({ id, name, path })),
                      employees: [...people].flatMap(id => {
                          // A scope can name somebody who is no employee; the empty object then
                          // gives no user_id, and flatMap() drops the entry.
                          const { user_id, name, positions } = this.organization.employees.get(id) ?? {};

                          return user_id
                              ? [
                                    {
                                        id: user_id,
                                        user_id,
                                        name: name!,
                                        positions: positions!.map(({ org_path }) => ({ path: org_path }))
                                    }
                                ]
                              : [];
                      })
                  }
        };
    }

    /**
     * A department's scope covers all that is below it, so "a/" lets in a position at "a/b/". The
     * slash at the end keeps "a/b/" from matching "a/bc/". A person's scope must be exactly the
     * path of a position plus the id, so "a/b/u-ben" no longer fits once u-ben has left "a/b/".
     * Without positions nothing is visible.
     */
    private isVisible(appId: string, userId: string) {
        const positions = this.organization.employees.get(userId)?.positions ?? [];

        return this.settings
            .get(appId)!
            .scopes.some(scope =>
                positions.some(({ org_path }) =>
                    scope.endsWith('/') ? org_path.startsWith(scope) : `${org_path}${userId}` === scope
                )
            );
    }

    private namesOf({ category_id }: CatalogApp) {
        // The category is looked up on each listing, so a change by setCategory() shows at once.
        // An id without a category gives empty names.
        const category = this.categories.find(({ id }) => id === category_id);

        return {
            category_name: category?.name ?? '',
            category_en_name: category?.en_name ?? '',
            category_tw_name: category?.tw_name ?? ''
        };
    }
}
