/*
 * Registers the operations on apps: people list and install them, administrators acquire solutions
 * and change how an app is shown. The caller's role in the organization is checked first, and what
 * that check returns selects the catalogue, which holds the state and does the work. The code here
 * only reads parameters, pages the list and shapes the answers.
 */
import { bodyOf, count, Refusal, records, text, texts } from '../answer';
import type { Add } from './administration';
import type { Catalogue } from './catalogue';
import type { Platform } from './platform';
import { Status } from './status';

/** The apps that people install, and what administrators set for them. */
export function addAppstore(add: Add, platform: Platform) {
    add('GET', '/users/:user/apps', request => {
        // The user in the path is checked against the caller, and its id is used from here on, for
        // the visibility of apps.
        const { user_id } = platform.self(request, request.params.user);
        const { org_id, category_id, kw, skip, limit } = request.query;
        const catalogue = platform.catalogue(platform.asMember(request, text(org_id)));
        const first = count(skip);
        const apps = catalogue
            .appsFor(user_id, { category: text(category_id), query: text(kw) })
            .slice(first, first + count(limit, 20));

        // Counted after the cut, so the counts are for the apps of this page only and stand in the
        // same order.
        return { access_list: apps, subscribed_count: catalogue.countsOf(apps) };
    });

    /** The host tells what it has installed. */
    add('POST', '/users/:user/apps', request => {
        const { user_id } = platform.self(request, request.params.user);
        const { org_id, bundle_ids } = bodyOf(request);

        platform.catalogue(platform.asMember(request, text(org_id))).install(user_id, texts(bundle_ids));

        // Gives back the value as it was sent, not the list that texts() made of it.
        return { bundle_ids };
    });

    add('GET', '/categories', request => ({
        records: platform.catalogue(platform.asMember(request, text(request.query.org_id))).categories
    }));

    add(
        'GET',
        '/organizations/:org/isv-categories',
        request => platform.catalogue(platform.asMember(request, request.params.org)).solutionCategories
    );

    add('GET', '/organizations/:org/isv-apps', request => {
        const records = platform.catalogue(platform.asMember(request, request.params.org)).solutionList();

        // The list is not paged, so the total is simply its length.
        return { records, total_count: records.length };
    });

    add('POST', '/organizations/:org/suite-apps', request => {
        const catalogue = platform.catalogue(platform.asAdministrator(request, request.params.org));
        // Takes the first entry of the list; an empty list is refused below.
        const [app] = records(bodyOf(request).apps);

        if (!app) {
            throw new Refusal(Status.BAD_REQUEST, 'Name the solution to acquire.');
        }
        catalogue.acquire(text(app.agent_id), text(app.catalog_id));
    });

    /** The host tells its pages how an app is set. */
    add('GET', '/organizations/:org/apps/:app', request =>
        platform.catalogue(platform.asAdministrator(request, request.params.org)).managed(request.params.app)
    );

    // One operation each, so that each can be made to fail on its own.
    const addSetting = (
        name: string,
        change: (catalogue: Catalogue, app: string, body: Record<string, unknown>) => void
    ) =>
        add('POST', `/organizations/:org/apps/:app/${name}`, request => {
            const { org, app } = request.params;

            // The administrator check runs before the change, so a setting added with this helper
            // needs no check of its own.
            change(platform.catalogue(platform.asAdministrator(request, org)), app, bodyOf(request));
        });

    // The list sent replaces the scopes as a whole; to add one, a caller sends the present ones
    // too.
    addSetting('scopes', (catalogue, app, { scopes }) => catalogue.change(app, { scopes: texts(scopes) }));
    addSetting('catalog', (catalogue, app, { catalog_id }) => catalogue.setCategory(app, text(catalog_id)));
    // Only the boolean true switches it on; the string "true" or a missing value switches it off.
    addSetting('shortcut', (catalogue, app, { shortcut }) => catalogue.change(app, { shortcut: shortcut === true }));
    // The path alone says what to do; the body is not used, here and for "unpin".
    addSetting('pin', (catalogue, app) => catalogue.change(app, { pin: true }));
    addSetting('unpin', (catalogue, app) => catalogue.change(app, { pin: false }));
}
