import type { NamedInLanguages } from '../foundation/phrases';

/** One installable entry of an app. */
export interface AppBundle extends NamedInLanguages {
    bundle_id: string;
    /** Media id or address, like all pictures here. */
    icon: string;
    screenshots?: string[] | null;
    /** Milliseconds, -1 for none. */
    upload_time: number;
    hidden?: boolean;
    bundle_version?: string;
    /** The user has it already. */
    linked?: boolean;
    install_count?: number;
}

export interface CatalogApp {
    app_id: string;
    app_name: string;
    app_en_name?: string;
    app_tw_name?: string;
    app_intro?: string;
    app_icon: string;
    app_screenshots?: string[] | null;
    app_refresh_time: number;
    /** Not 0: everybody has it. */
    app_distribute_mode?: number;
    /** 1: not for showing. */
    app_hide_mode?: number;
    category_name?: string;
    category_en_name?: string;
    category_tw_name?: string;
    bundles?: AppBundle[] | null;
    /** Such as "android_bundle_id": which bundle is the app's own on that platform. */
    [platformBundle: `${string}_bundle_id`]: string | undefined;
}

export interface AppPage {
    access_list?: CatalogApp[] | null;
    counts?: Record<string, unknown>;
    /** How many users have installed each app. */
    subscribed_count?: { app_id: string; count: number }[] | null;
}

export interface AppCategory extends NamedInLanguages {
    id: string;
    domain_id: string;
}

/** An industry solution, which an administrator acquires for the organization. */
export interface Solution {
    /** As an app of the organization it keeps this id. */
    id: string;
    bundle_id: string;
    name: string;
    intro?: string;
    icon: string;
    create_time: number;
    refresh_time: number;
    /** False once the organization has it. */
    can_install: boolean;
    app_hide_mode?: number;
    category_id: string;
    vendor_id: string;
    suite_id: string;
}
