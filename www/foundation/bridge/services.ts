/**
 * Everything that a page can ask of the host: a parameter is a place in the argument list, the result is the reply.
 * The host's side is compiled against the same types. What is "chosen here" has its name from this repository, and the
 * host takes it over.
 */
import type {
    AppInfo,
    AuthorisedAddresses,
    BusinessUser,
    ChannelMessage,
    ConfigKey,
    ContactBook,
    CurrentUserInfo,
    DeviceInfo,
    EmployeeInfo,
    FileLimit,
    HostButton,
    HostUser,
    LightAppConfig,
    LoginUserInfo,
    ManagedAppInfo,
    NetworkReply,
    NetworkRequest,
    Organization,
    OutsideShareOptions,
    PhoneContact,
    PickedContact,
    PickedEmployee,
    PickedFile,
    PickedImage,
    PickedMessages,
    Position,
    PreviewFile,
    ScopeEmployee,
    ScopeOrganization,
    Scopes,
    SearchBarMessage,
    SearchBarOptions,
    ShareChannel,
    ShareOptions,
    SignedInSession,
    UserPageRequest,
    UserRemark,
    WebViewOptions
} from './records';

export type * from './records';

/** The reply of an action that answers again and again, for as long as the page lives. */
export interface Channel<Message> {
    readonly messages: Message;
}

/** The option record of an action that no page fills with agreed fields. */
type Open = Record<string, unknown>;

export interface HostServices {
    Quorvane_WebView: {
        title(text: string): void;
        visibleLeftButton(options: { showBack: boolean; showClose: boolean }): void;
        changeLeftButton(buttons: HostButton[]): void;
        /** Script text that runs in the page when the left button is tapped. */
        leftButton(script: string): void;
        clearLeftButton(): void;
        rightButtons(...groups: HostButton[][]): void;
        clearRightButtons(): void;
        navigation(state: 'Lock' | 'lock' | 'unLock' | 'unlock'): void;
        /** With `visible` false it hides the bar and answers once. */
        searchBar(options: SearchBarOptions): Channel<SearchBarMessage>;
        openWebView(options: WebViewOptions): void;
        exit(): void;
        /** Fails when the share did not happen. One test page sends a plain word. */
        share(options: ShareOptions | string): void;
        wxShare(options: OutsideShareOptions & { app_id?: string; thumb?: string }): void;
        qqShare(options: OutsideShareOptions & { thumb_media_id?: string }): void;
        getShareItems(): { items?: { type: ShareChannel }[] };
        copyText(options: { text: string }): void;
        messageChannel(): Channel<ChannelMessage>;
        overrideBack(on: true): void;
        voiceToText(): { text: string };
        addWaterMask(options: Open): void;
        removeWaterMask(): void;
        changeOrientation(options: Open): void;
        /** From here on a shake arrives on the message channel as the action "shake"; that name was chosen here. */
        registerShakeListener(): void;
        unregisterShakeListener(): void;
        toActivity(options: { activity: string; next_url: string; access_token: string; username: string }): void;
    };
    Quorvane_Auth: {
        getLoginUserInfo(): LoginUserInfo;
        /** Accepted once by the schedule server's login. */
        getUserTicket(): { user_ticket: string };
        getUserToken(): string;
        onAccessTokenOverdue(): void;
        /** Chosen here: hands a new session to the host, which enters the app. */
        jumpInApp(session: SignedInSession): void;
    };
    Quorvane_Contact: {
        getCurrentUserInfo(options?: { needEmpInfo: boolean }): CurrentUserInfo;
        getCurrentEmployeeInfo(options: { orgCode: string }): EmployeeInfo;
        getUserInfo(): CurrentUserInfo;
        getEmployeesFromCurrentOrg(options: {
            hideMe: boolean | 'true';
            selectedEmpList?: unknown[];
            filterSenior?: number;
        }): PickedEmployee[];
        getContacts(options?: { selectedContacts: unknown[]; hideMe: boolean; filterSenior: number }): PickedContact[];
        selectScopes(options: {
            selectedEmployees: ScopeEmployee[];
            selectedOrganizations: ScopeOrganization[];
        }): Scopes;
        getMobileContacts(): ContactBook;
        showUserChatViewByUser(options: { userId: string; domainId: string }): void;
        fetchUserRemarks(options: { all: true }): { code: number; result: UserRemark[] };
        getContact(options: { hideMe: boolean; filterSenior: number }): PickedContact;
        selectContacts(options: {
            filterSenior: number;
            maxCount: number;
            selectedUsers: unknown[];
            selectedEmployees: unknown[];
        }): PickedContact[];
        showUserInfoByUsername(options: Open): void;
        getUserInfoByUserId(options: { user_id?: string; domain_id?: string; [extra: string]: unknown }): HostUser;
        searchInApp(): void;
        showAppChatView(options: {
            app_id?: string;
            domain_id?: string;
            org_id?: string;
            session_type?: unknown;
        }): void;
        openDiscussionById(options: Open): void;
        createDiscussionChat(): void;
        selectDiscussionMembers(options: { discussion_id?: string; members_selected: unknown[] }): PickedContact[];
        /** Chosen here: opens the host's profile page. */
        jumpInUserPage(request: UserPageRequest): void;
        /** Chosen here: whether the signed-in user may add friends. */
        isFriendOperationEnabled(): boolean | { enabled: boolean };
    };
    Quorvane_Image: {
        /** Answers the whole new choice, the pictures of `imageKeys` included. */
        selectImages(options?: { imageKeys: string[] }): PickedImage[];
        takePhoto(): PickedImage;
        selectImage(): PickedImage;
        selectImageWithEdit(): PickedImage;
        takePhotoWithEdit(): PickedImage;
        saveImages(options: { mediaId?: string; url?: string }): void;
        showImages(options: { urls?: string[]; mediaIds?: string[]; position?: number }): void;
        cleanCompressImage(): void;
        chooseImages(options: {
            multiple?: boolean;
            imageKeys?: string[];
            auto_upload?: boolean;
            file_limit?: FileLimit;
            /** Sent by a test page. */
            selected?: unknown[];
            editable?: boolean;
        }): PickedImage[];
        takePicture(options: { editable?: boolean; auto_upload?: boolean }): PickedImage;
        takePhotoAndAddWaterMark(options: {
            content?: string;
            font_size?: number;
            color?: string;
            mark_disable?: boolean;
            time_enable?: boolean;
            location_enable?: boolean;
        }): PickedImage;
        actionForLongPressImage(options: Open): void;
    };
    Quorvane_LightApp: {
        /** Keys that the host does not know are missing in the reply. */
        getConfig(...keys: ConfigKey[]): LightAppConfig;
        routeBiometricAuthenticationLock(): { success: boolean };
    };
    Quorvane_DeviceInfo: {
        getDeviceInfo(): DeviceInfo;
        getIpAddress(): { ipAddress: string };
        getPedometerData(): { steps: number };
        getKeyboardInfo(): { visible: boolean; height: number };
        setKeyboardInfoListener(): Channel<{ visible: boolean; height: number }>;
    };
    Quorvane_PublicClound: { getAppInfo(): AppInfo };
    Quorvane_Org: {
        getCurrentOrg(): Organization;
        popSwitchOrg(): Organization;
        /** Chosen here: the host enters that organization. */
        jumpInOrg(options: { org_code: string }): void;
        /** Chosen here: the host draws itself in the organization's colours. */
        setOrgColorsTheme(options: { org_code: string; theme: string }): void;
    };
    Quorvane_AppStore: {
        installApp(options: { app_entries: { app_id: string; entries: string[] }[] }): { status: number };
        adminQueryApp(options: { app_id: string }): ManagedAppInfo;
        adminRefreshApps(): void;
        route(options: { scheme_url?: string }): void;
        showAppListById(options: { org_id?: string }): void;
    };
    Quorvane_Files: {
        /** The file that the host asks the preview page to show. */
        filePreviewOnline(): PreviewFile;
        chooseFiles(options: { multiple: boolean; file_keys: string[]; file_limit: FileLimit }): PickedFile[];
        isFileExist(options: Open): { exist: boolean };
        showFile(options: Open): void;
        readFile(options: Open): void;
        getUserFilePath(options: Open): { path: string };
    };
    Quorvane_Network: {
        request(request: NetworkRequest): NetworkReply;
        /** With the signed-in user's credentials. */
        authRequest(request: NetworkRequest): NetworkReply;
        assembleAuthUrl(options: { media_ids?: string[]; urls?: string[] }): { result: AuthorisedAddresses };
    };
    Quorvane_Dialog: {
        showLoading(options: { title?: string; block?: boolean }): void;
        hideLoading(): void;
        showToast(options: { title: string; duration?: number }): void;
        showModal(options: {
            title?: string;
            content?: string;
            show_cancel?: boolean;
            cancel_text?: string;
            confirm_text?: string;
        }): { confirm: boolean };
        /** The field names were chosen here. Fails when the user picks nothing. */
        showActionSheet(options: { title?: string; items?: string[] }): { index: number };
    };
    Quorvane_EventLog: {
        log(options: { log: string; real_time: number }): void;
        getEventLogs(options: Open): { logs: string[] };
        getTodayUseDuration(): { duration: number };
    };
    Quorvane_Log: { writeLog(options: { tag: string; msg: string }): void };
    /** Pages also use it where they only open the scanner and expect nothing back. */
    Quorvane_BarcodeScanner: { scanner(options?: { type: 'native' }): string };
    Quorvane_Config: {
        config(options: {
            access_key: string;
            nonce: string;
            timestamp: number | string;
            signature: string;
            debug?: boolean;
        }): { code: number; message: string };
        ready(): Channel<{ code: number; message: string }>;
        checkApi(options: Open): Record<string, unknown>;
    };
    Quorvane_Location: { getLocation(): Position };
    Quorvane_NetInfo: { getWifiInfo(): { ssid: string; bssid: string } };
    Quorvane_Email: { openEmail(): void; writeEmail(options: Open): void };
    Quorvane_Login: {
        getLoginStatus(): { login: boolean };
        /** Starts the host's sign-in when nobody is signed in. */
        checkLogin(): { login: boolean };
        watchStatusChanged(): Channel<{ login: boolean }>;
        unwatchStatusChanged(): void;
    };
    Quorvane_Message: {
        selectMessages(options: { delivery_ids?: string[]; session_id?: string }): { result: PickedMessages };
        showMultipartMessage(options: { multipart_message?: string }): void;
    };
    Quorvane_Ploxen: {
        checkBizIntegrity(): { complete: boolean };
        okBizIntegrity(options: Open): void;
        /** Chosen here: the signed-in user with what the feedback service knows of them. */
        getUserInfo(): { result: BusinessUser };
    };
    Quorvane_BehaviorLog: { commonEvent(options: Open): void };
    Quorvane_Pay: Record<never, never>;
    CoreAndroid: {
        overrideBackbutton(on: true): void;
        messageChannel(): Channel<ChannelMessage>;
    };

    // The older names, which only the schedule's sign-out and a test page use.
    evmire: {
        getUserInfo(): LoginUserInfo;
        getConfig(): LightAppConfig;
        getUserToken(): string;
        getAccessToken(): string;
        accessTokenFail(): void;
    };
    location: { getLocation(): Position };
    contact: { getContactList(): PhoneContact[]; showUserInfoByUsername(options: { username: string }): void };
    appStore: { exit(): void };
    userAvatar: { changeAvatarByTakePhoto(): void; changeAvatarByPhotoAlbum(): void };
    Images: { getImages(): PickedImage[] };
    environment: { getMarketUrl(): string };
    AppStorePlugin_New: {
        installApp(options: { domain_id: string; org_code: string; app_id: string }): { status: number };
    };
}

export type ServiceName = keyof HostServices;
export type ActionName<S extends ServiceName> = keyof HostServices[S] & string;

type Action = (...args: never[]) => unknown;

export type Arguments<S extends ServiceName, A extends ActionName<S>> = HostServices[S][A] extends (
    ...args: infer P
) => unknown
    ? P
    : never;

type Result<F> = F extends Action ? ReturnType<F> : never;

/** What one call answers; for a channel its first message. */
export type Reply<S extends ServiceName, A extends ActionName<S>> =
    Result<HostServices[S][A]> extends Channel<infer Message> ? Message : Result<HostServices[S][A]>;

/** The actions of a service that answer again and again. */
export type ChannelName<S extends ServiceName> = {
    [A in ActionName<S>]: Result<HostServices[S][A]> extends Channel<unknown> ? A : never;
}[ActionName<S>];
