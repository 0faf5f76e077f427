/** The records that travel over the bridge. */

export interface LightAppConfig {
    _ApiUrl?: string;
    _AdminUrl?: string;
    _Environment?: 'dev' | 'test' | 'release';
    encrypt_login?: boolean | string | number;
    colleagueCircleUrl?: string;
    scheduleUrl?: string;
    shakeUrl?: string;
    _COVID_19?: string;
}

export type ConfigKey = keyof LightAppConfig;

export interface LoginUserInfo {
    login_token: { access_token: string; client_id: string };
    login_user: {
        user_id: string;
        /** The account name; pages use it as the phone number when `phone` is empty. */
        username: string;
        name: string;
        /** Media id, may be empty like `name` and `phone`. */
        avatar: string;
        phone: string;
        domain_id: string;
    };
}

export interface CurrentUserInfo {
    user_id: string;
    username: string;
    name: string;
    avatar: string;
    nickname: string;
}

export interface EmployeeInfo {
    name: string;
    positions: { job_title: string; path?: string }[];
}

export interface DeviceInfo {
    platform: string;
    device_id: string;
    /** Platform domain of the installation, may be empty. */
    domain_id: string;
    product_version: string;
    system_model: string;
    system_version: string;
    channel_id: string;
    channel_vendor: string;
    device_name: string;
    device_system_info: string;
}

export interface AppInfo {
    app_name: string;
    app_icon: string;
}

/** A button that the host draws in the page's title bar. */
export interface HostButton {
    /** An icon number as text, "iconfont://" and an icon name, or "base64:" and a PNG picture. "-1" shows the title. */
    icon: string;
    title: string;
    /** "js": a tap runs `value` in the page's global scope; "list": opens a menu of the group's other buttons. */
    action: 'js' | 'list';
    value: string;
    disable?: boolean;
    /** "theme://" and a colour name. */
    tintColor?: string;
}

export interface ChannelMessage {
    action: string;
}

export interface SearchBarMessage {
    /** "input", "search" or "cancel", in any letter case. */
    action: string;
    /** The text in the search field. */
    content: string;
}

export type SearchBarOptions = { visible: true; hint: string; cancel_mode: string } | { visible: false };

export interface WebViewOptions {
    url: string;
    title?: string;
    /** 1: the new view offers no share entry. */
    hidden_share?: number;
    use_system_webview?: boolean;
    use_android_webview?: boolean;
    display_mode?: string;
    mute_config?: unknown[];
}

export interface ShareOptions {
    url?: string;
    title?: string;
    summary?: string;
    cover_media_id?: string;
    cover_url?: string;
    scope?: unknown;
    /** "q6e_contact" sends straight to a chat, without the share box. */
    directly?: string;
    direct_session?: unknown;
    [extra: string]: unknown;
}

export interface OutsideShareOptions {
    type?: string;
    title?: string;
    description?: string;
    /** 0: a chat, 1: moments or zone. */
    scene?: number;
    data?: { url?: string };
}

export type ShareChannel =
    'Q6E_CONTACT' | 'WX_CONTACT' | 'WX_CIRCLE' | 'QQ_CONTACT' | 'QQ_ZONE' | 'SYSTEM_WEBVIEW' | 'COPY_LINK';

export interface PickedEmployee {
    user_id: string;
    name: string;
    /** Media id. */
    avatar: string;
}

export interface PickedContact extends PickedEmployee {
    id: string;
    username: string;
    mobile: string;
}

export interface ScopeEmployee {
    id: string;
    user_id: string;
    name: string;
    positions: { path: string }[];
}

export interface ScopeOrganization {
    id: string;
    name: string;
    path: string;
}

export interface Scopes {
    employees: ScopeEmployee[];
    organizations: ScopeOrganization[];
}

/** What the host tells an administrator of an app. Only the first two are sure to come. */
export interface ManagedAppInfo {
    name: string;
    icon: string;
    isNew?: boolean;
    range?: 'all' | Scopes;
    category_id?: string;
    shortcut?: boolean;
    pin?: boolean;
}

export interface PhoneContact {
    name: string;
    tel: string;
}

/** The phone's contact book by first letter, "#" for the rest; empty when the app may not read it. */
export type ContactBook = Record<string, PhoneContact | PhoneContact[]>;

export interface UserRemark {
    user_id: string;
    remark: string;
}

export interface UserPageRequest {
    domain_id: string;
    user_id: string;
    username: string;
    mobile: string;
    /** False asks for the page of a number that belongs to no registered user. */
    registered: boolean | string;
    finish_view: boolean;
}

export interface HostUser {
    domain_id: string;
    user_id: string;
    username: string;
    name: string;
    phone: string;
    avatar: string;
    status: string | number;
}

export interface PickedImage {
    /** Local address: it can be shown, and handed to the host's file transfer. */
    imageURL: string;
    key: string;
    /** Set when the host uploaded the picture. */
    mediaId?: string;
    imageInfo: { width: number; height: number; size: number };
}

export interface FileLimit {
    max_select_count: number;
    /** Bytes; -1 is no limit. */
    single_select_size: number;
    total_select_size: number;
}

export interface PickedFile {
    key: string;
    name: string;
    /** Local address for the host's file transfer. */
    fileURL: string;
    size: number;
}

export interface Organization {
    org_code: string;
    name: string;
    en_name: string;
    tw_name: string;
    /** Media id. */
    logo: string;
    owner: string;
    domain_id: string;
}

export interface PreviewFile {
    file_name: string;
    file_id: string;
    /** Extension such as "docx". */
    file_type: string;
    file_download_url: string;
}

export interface NetworkRequest {
    url: string;
    method?: 'GET' | 'POST' | 'PUT' | 'DELETE';
    /** Milliseconds. */
    timeout?: number;
    header?: Record<string, string>;
    data?: unknown;
}

export interface NetworkReply {
    /** The server's reply body, as text or record. */
    data: unknown;
}

export interface AuthorisedAddresses {
    media_ids: string[];
    urls: string[];
}

export interface SignedInSession {
    access_token: string;
    client_id: string;
    username: string;
    /** Light-app address to open after entering, "" for none. */
    next_url?: string;
}

export interface BusinessUser {
    user_id: string;
    name: string;
    mobile: string;
    biz: {
        /** The user id that the feedback server knows. */
        extension_id: string;
        /** "L1" before the user has a business permission. */
        role_level: string;
        /** "disabled" shuts the user out. */
        user_state: string;
        current_org_name: string;
    };
}

export interface PickedMessages {
    delivery_ids: string[];
    session_id: string;
    media_ids: string[];
}

export interface Position {
    latitude: number;
    longitude: number;
    address: string;
}
