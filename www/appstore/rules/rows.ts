import { type Language, nameIn } from '../../foundation/phrases';
import type { AppBundle, AppPage, CatalogApp } from '../records';

/** What stands in one row of the store, and on the page behind it. */
export interface AppRow {
    app_id: string;
    bundle_id: string;
    name: string;
    intro: string;
    icon: string;
    screenshots: string[];
    /** Milliseconds. */
    updated: number;
    version: string;
    category: string;
    /** How many people have it; nothing where that isn't told. */
    installs?: number;
    /** The organization has installed it for everybody. */
    isMandatory: boolean;
    isAdded: boolean;
    /** Stands for an app that has several entries, and can't be installed itself. */
    isHead: boolean;
}

/** One app with its rows; none are left of a hidden one. Pages are counted in apps. */
export interface AppGroup {
    app_id: string;
    rows: AppRow[];
}

/** The name in the page's language, of fields that all begin alike. */
const named = (record: object, prefix: 'app_' | 'category_', language: Language) => {
    const texts = record as Record<string, string | undefined>;

    return nameIn(
        { name: texts[`${prefix}name`] ?? '', en_name: texts[`${prefix}en_name`], tw_name: texts[`${prefix}tw_name`] },
        language
    );
};

interface Reader {
    /** Of the device, in lower case, if it tells one. */
    platform?: string;
    language: Language;
}

function groupOf(app: CatalogApp, { counts, subscribed_count }: AppPage, { platform, language }: Reader): AppGroup {
    const { app_id, app_refresh_time, bundles } = app;
    const entries = (bundles ?? []).filter(Boolean);
    const count = subscribed_count?.find(each => each?.app_id === app_id)?.count;
    const isMandatory = Boolean(app.app_distribute_mode);
    const shared = {
        app_id,
        intro: app.app_intro ?? '',
        category: named(app, 'category_', language),
        isMandatory
    };
    const head = (): AppRow => ({
        ...shared,
        bundle_id: `${app_id} head`,
        name: named(app, 'app_', language),
        icon: app.app_icon,
        screenshots: app.app_screenshots ?? [],
        updated: app_refresh_time,
        version: '',
        installs: isMandatory || !counts || !Object.keys(counts).length ? undefined : (count ?? 0),
        isAdded: false,
        isHead: true
    });
    const row = (bundle: AppBundle): AppRow => ({
        ...shared,
        bundle_id: bundle.bundle_id,
        name: nameIn(bundle, language),
        icon: bundle.icon,
        screenshots: bundle.screenshots ?? [],
        updated: bundle.upload_time === -1 ? app_refresh_time : bundle.upload_time,
        version: bundle.bundle_version ?? '',
        installs: isMandatory ? undefined : (count ?? (subscribed_count && bundle.install_count) ?? 0),
        isAdded: isMandatory || Boolean(bundle.linked),
        isHead: false
    });
    const hasMain = entries.some(({ bundle_id }) => bundle_id === app[`${platform || 'pc'}_bundle_id`]);

    return {
        app_id,
        rows:
            app.app_hide_mode === 1
                ? []
                : [...(counts || !hasMain ? [head()] : []), ...entries.filter(({ hidden }) => !hidden).map(row)]
    };
}

export const readApps = (page: AppPage, reader: Reader) =>
    (page.access_list ?? []).map((app): AppGroup => {
        try {
            return groupOf(app, page, reader);
        } catch (error) {
            console.error(error);

            // One that can't be read shows nothing, but counts for its page.
            return { app_id: '', rows: [] };
        }
    });

/** After the user has installed an entry, wherever that was. */
export const withInstalled = (groups: AppGroup[], bundle_id: string) =>
    groups.map(group =>
        group.rows.some(row => row.bundle_id === bundle_id)
            ? { ...group, rows: group.rows.map(row => (row.bundle_id === bundle_id ? installed(row) : row)) }
            : group
    );

/** The server may have told it already. */
export const installed = (row: AppRow): AppRow =>
    row.isAdded ? row : { ...row, isAdded: true, installs: (row.installs ?? 0) + 1 };

/** What a search takes no notice of. */
export const cleanKeyword = (text: string) => text.replace(/[\s&|\\*^%$#@-]/g, '');
