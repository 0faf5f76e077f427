/*
 * Gathers the parts of the client's features into three tables: an ordered array for middleware
 * and observers, and two objects keyed by slice of the state, for reducers and for what is
 * persisted. Middleware modules are imported as namespaces, so that their exports can be spread
 * into an entry. A reducer module is imported as a namespace where it also exports what is
 * persisted, and by its reducer alone otherwise. A feature need not be in all the tables:
 * 'mobile/proximity' has middleware and no slice, while 'features/base/jwt' has a slice and no
 * place in the chain.
 */
import * as analytics from '../analytics/middleware';
import { reducer as analyticsState } from '../analytics/reducer';
import * as authentication from '../authentication/middleware';
import * as authenticationState from '../authentication/reducer';
import * as avModeration from '../av-moderation/middleware';
import { reducer as avModerationState } from '../av-moderation/reducer';
import { reducer as baseApp } from '../base/app/reducer';
import { reducer as audioOnlyState } from '../base/audio-only/reducer';
import * as conference from '../base/conference/middleware';
import { reducer as conferenceState } from '../base/conference/reducer';
import * as config from '../base/config/middleware';
import { reducer as configState } from '../base/config/reducer';
import { reducer as connectionState } from '../base/connection/reducer';
import { reducer as dialogState } from '../base/dialog/reducer';
import { reducer as flagsState } from '../base/flags/reducer';
import { reducer as jwtState } from '../base/jwt/reducer';
import * as knownDomains from '../base/known-domains/middleware';
import * as knownDomainsState from '../base/known-domains/reducer';
import * as lastN from '../base/lastn/middleware';
import { reducer as lastNState } from '../base/lastn/reducer';
import * as library from '../base/lib-virel-meet/middleware';
import { reducer as libraryState } from '../base/lib-virel-meet/reducer';
import * as logging from '../base/logging/middleware';
import { reducer as loggingState } from '../base/logging/reducer';
import * as media from '../base/media/middleware';
import { reducer as mediaState } from '../base/media/reducer';
import * as netInfo from '../base/net-info/middleware';
import { reducer as netInfoState } from '../base/net-info/reducer';
import * as participants from '../base/participants/middleware';
import { reducer as participantsState } from '../base/participants/reducer';
import type { Middleware, Observer, Reducer, RootState } from '../base/redux/types';
import * as responsiveUI from '../base/responsive-ui/middleware';
import { reducer as responsiveUIState } from '../base/responsive-ui/reducer';
import * as settings from '../base/settings/middleware';
import * as settingsState from '../base/settings/reducer';
import { reducer as soundsState } from '../base/sounds/reducer';
import * as storage from '../base/storage/middleware';
import type { Persisted } from '../base/storage/PersistedStateRegistry';
import * as tracks from '../base/tracks/middleware';
import { reducer as tracksState } from '../base/tracks/reducer';
import * as breakoutRooms from '../breakout-rooms/middleware';
import { reducer as breakoutRoomsState } from '../breakout-rooms/reducer';
import * as calendar from '../calendar-sync/middleware';
import * as calendarState from '../calendar-sync/reducer';
import * as chat from '../chat/middleware';
import { reducer as chatState } from '../chat/reducer';
import * as conferenceScreen from '../conference/middleware';
import * as connectionIndicator from '../connection-indicator/middleware';
import * as displayName from '../display-name/middleware';
import * as dropboxState from '../dropbox/reducer';
import * as dynamicBranding from '../dynamic-branding/middleware';
import { reducer as dynamicBrandingState } from '../dynamic-branding/reducer';
import * as e2ee from '../e2ee/middleware';
import { reducer as e2eeState } from '../e2ee/reducer';
import * as etherpad from '../etherpad/middleware';
import { reducer as etherpadState } from '../etherpad/reducer';
import * as filmstrip from '../filmstrip/middleware';
import { reducer as filmstripState } from '../filmstrip/reducer';
import * as followMe from '../follow-me/middleware';
import { reducer as followMeState } from '../follow-me/reducer';
import * as gifs from '../gifs/middleware';
import { reducer as gifsState } from '../gifs/reducer';
import * as invite from '../invite/middleware';
import { reducer as inviteState } from '../invite/reducer';
import * as largeVideo from '../large-video/middleware';
import { reducer as largeVideoState } from '../large-video/reducer';
import * as lobby from '../lobby/middleware';
import { reducer as lobbyState } from '../lobby/reducer';
import * as audioMode from '../mobile/audio-mode/middleware';
import { reducer as audioModeState } from '../mobile/audio-mode/reducer';
import * as background from '../mobile/background/middleware';
import { reducer as backgroundState } from '../mobile/background/reducer';
import * as externalApi from '../mobile/external-api/middleware';
import { reducer as externalApiState } from '../mobile/external-api/reducer';
import * as fullScreen from '../mobile/full-screen/middleware';
import * as permissions from '../mobile/permissions/middleware';
import * as pictureInPicture from '../mobile/picture-in-picture/middleware';
import { reducer as pictureInPictureState } from '../mobile/picture-in-picture/reducer';
import * as proximity from '../mobile/proximity/middleware';
import * as wakeLock from '../mobile/wake-lock/middleware';
import * as notifications from '../notifications/middleware';
import { reducer as notificationsState } from '../notifications/reducer';
import * as overlay from '../overlay/middleware';
import { reducer as participantsPaneState } from '../participants-pane/reducer';
import * as polls from '../polls/middleware';
import { reducer as pollsState } from '../polls/reducer';
import * as reactions from '../reactions/middleware';
import { reducer as reactionsState } from '../reactions/reducer';
import * as recentList from '../recent-list/middleware';
import * as recentListState from '../recent-list/reducer';
import * as recording from '../recording/middleware';
import { reducer as recordingState } from '../recording/reducer';
import * as roomLock from '../room-lock/middleware';
import * as rtcstats from '../rtcstats/middleware';
import { reducer as shareRoomState } from '../share-room/reducer';
import * as sharedVideo from '../shared-video/middleware';
import { reducer as sharedVideoState } from '../shared-video/reducer';
import * as subtitles from '../subtitles/middleware';
import { reducer as subtitlesState } from '../subtitles/reducer';
import * as testing from '../testing/middleware';
import { reducer as testingState } from '../testing/reducer';
import { reducer as toolboxState } from '../toolbox/reducer';
import * as transcribing from '../transcribing/middleware';
import { reducer as transcribingState } from '../transcribing/reducer';
import * as videoLayout from '../video-layout/middleware';
import { reducer as videoLayoutState } from '../video-layout/reducer';
import * as videoMenu from '../video-menu/middleware';
import * as videoQuality from '../video-quality/middleware';
import * as videoQualityState from '../video-quality/reducer';
import * as videoSipGateway from '../videosipgw/middleware';
import * as visitors from '../visitors/middleware';
import { reducer as visitorsState } from '../visitors/reducer';
import * as whiteboard from '../whiteboard/middleware';
import { reducer as whiteboardState } from '../whiteboard/reducer';
import * as app from './middleware';
import { reducer as appState } from './reducer';

/**
 * An entry is mostly made by spreading a module, so the module's exports must be called exactly
 * `middleware` and `observers` to land in these fields. The compiler does not object to surplus
 * properties that come from a spread: an export under another name compiles, and the feature then
 * has no such part. Modules with a second middleware are therefore taken apart by hand.
 * `tracks.phoneMiddleware`, for example, becomes the `middleware` of the entry
 * 'base/tracks:phone'.
 */
interface Feature {
    /** The feature's folder; a second part of it in the chain has its own name after a colon. */
    name: string;
    /**
     * There is room for one middleware, so a feature that has to act at two places in the chain
     * needs two entries. The external API does this: its main part stands before
     * 'mobile/full-screen', and its callbacks come after permissions, picture-in-picture and
     * proximity. Position counts in both directions. An earlier middleware gets an action first,
     * but whatever it does after passing the action on runs once the later ones have finished with
     * it. Moving an entry thus changes what its code finds in the state on both sides of that
     * step.
     */
    middleware?: Middleware;
    /**
     * An array, as one feature may watch several things. Where a feature has two entries, the
     * observers go with the first alone, as with 'base/tracks' and 'base/tracks:phone'; giving
     * them to both would put the same observers in the list twice. The field may be missing, as
     * may the middleware, so code that joins the entries has to allow for undefined.
     */
    observers?: Observer[];
}

/**
 * The one place where features join the client. An action passes through the middleware in the order of this list and
 * observers run in it, and both are behaviour: moderation comes before tracks, the host's events near the outside,
 * reloading last. So no `reducer.ts` or `middleware.ts` is imported anywhere else. The test beside this file holds those
 * in their places.
 */
export const features: Feature[] = [
    { name: 'dynamic-branding', ...dynamicBranding },
    { name: 'gifs', ...gifs },
    { name: 'mobile/audio-mode', ...audioMode },
    { name: 'mobile/background', ...background },
    { name: 'mobile/external-api', middleware: externalApi.middleware, observers: externalApi.observers },
    { name: 'mobile/full-screen', ...fullScreen },
    { name: 'mobile/permissions', ...permissions },
    { name: 'mobile/picture-in-picture', ...pictureInPicture },
    { name: 'mobile/proximity', ...proximity },
    { name: 'mobile/external-api:callbacks', middleware: externalApi.callbacksMiddleware },
    { name: 'mobile/wake-lock', ...wakeLock },
    { name: 'shared-video', ...sharedVideo },
    { name: 'whiteboard', ...whiteboard },
    { name: 'analytics', ...analytics },
    { name: 'authentication', ...authentication },
    { name: 'av-moderation', ...avModeration },
    { name: 'base/conference', ...conference },
    { name: 'base/config', ...config },
    { name: 'base/known-domains', ...knownDomains },
    { name: 'base/lastn', ...lastN },
    { name: 'base/lib-virel-meet', ...library },
    { name: 'base/logging', ...logging },
    { name: 'base/media', ...media },
    { name: 'base/net-info', ...netInfo },
    { name: 'base/participants', ...participants },
    { name: 'base/responsive-ui', ...responsiveUI },
    { name: 'base/storage', ...storage },
    { name: 'base/settings', ...settings },
    { name: 'testing', ...testing },
    { name: 'base/tracks', middleware: tracks.middleware, observers: tracks.observers },
    { name: 'base/tracks:phone', middleware: tracks.phoneMiddleware },
    { name: 'breakout-rooms', ...breakoutRooms },
    { name: 'calendar-sync', ...calendar },
    { name: 'chat', ...chat },
    { name: 'conference', ...conferenceScreen },
    { name: 'connection-indicator', ...connectionIndicator },
    { name: 'display-name', ...displayName },
    { name: 'e2ee', ...e2ee },
    { name: 'etherpad', ...etherpad },
    { name: 'filmstrip', ...filmstrip },
    { name: 'follow-me', ...followMe },
    { name: 'invite', ...invite },
    { name: 'large-video', ...largeVideo },
    { name: 'lobby', ...lobby },
    { name: 'notifications', ...notifications },
    { name: 'room-lock', ...roomLock },
    { name: 'overlay', ...overlay },
    { name: 'polls', ...polls },
    { name: 'reactions', ...reactions },
    { name: 'recent-list', ...recentList },
    { name: 'recording', ...recording },
    { name: 'rtcstats', ...rtcstats },
    { name: 'subtitles', ...subtitles },
    { name: 'transcribing', ...transcribing },
    { name: 'video-layout', middleware: videoLayout.middleware, observers: videoLayout.observers },
    { name: 'video-layout:phone', middleware: videoLayout.phoneMiddleware },
    { name: 'video-menu', ...videoMenu },
    { name: 'video-quality', ...videoQuality },
    { name: 'videosipgw', ...videoSipGateway },
    { name: 'visitors', ...visitors },
    { name: 'app', ...app }
];

/** The type makes every slice of the state have its reducer here. */
export const reducers: { [K in keyof RootState]: Reducer<RootState[K]> } = {
    'features/analytics': analyticsState,
    'features/app': appState,
    'features/authentication': authenticationState.reducer,
    'features/av-moderation': avModerationState,
    'features/background': backgroundState,
    'features/base/app': baseApp,
    'features/base/audio-only': audioOnlyState,
    'features/base/conference': conferenceState,
    'features/base/config': configState,
    'features/base/connection': connectionState,
    'features/base/dialog': dialogState,
    'features/base/flags': flagsState,
    'features/base/jwt': jwtState,
    'features/base/known-domains': knownDomainsState.reducer,
    'features/base/lastn': lastNState,
    'features/base/lib-virel-meet': libraryState,
    'features/base/logging': loggingState,
    'features/base/media': mediaState,
    'features/base/net-info': netInfoState,
    'features/base/participants': participantsState,
    'features/base/responsive-ui': responsiveUIState,
    'features/base/settings': settingsState.reducer,
    'features/base/sounds': soundsState,
    'features/base/tracks': tracksState,
    'features/breakout-rooms': breakoutRoomsState,
    'features/calendar-sync': calendarState.reducer,
    'features/chat': chatState,
    'features/dropbox': dropboxState.reducer,
    'features/dynamic-branding': dynamicBrandingState,
    'features/e2ee': e2eeState,
    'features/etherpad': etherpadState,
    'features/filmstrip': filmstripState,
    'features/follow-me': followMeState,
    'features/gifs': gifsState,
    'features/invite': inviteState,
    'features/large-video': largeVideoState,
    'features/lobby': lobbyState,
    'features/mobile/audio-mode': audioModeState,
    'features/mobile/external-api': externalApiState,
    'features/mobile/picture-in-picture': pictureInPictureState,
    'features/notifications': notificationsState,
    'features/participants-pane': participantsPaneState,
    'features/polls': pollsState,
    'features/reactions': reactionsState,
    'features/recent-list': recentListState.reducer,
    'features/recording': recordingState,
    'features/share-room': shareRoomState,
    'features/shared-video': sharedVideoState,
    'features/subtitles': subtitlesState,
    'features/testing': testingState,
    'features/toolbox': toolboxState,
    'features/transcribing': transcribingState,
    'features/video-layout': videoLayoutState,
    'features/video-quality': videoQualityState.reducer,
    'features/video-quality-persistent-storage': videoQualityState.persistentReducer,
    'features/visitors': visitorsState,
    'features/whiteboard': whiteboardState
};

/** The slices that the phone keeps from one run of the client to the next. */
export const persisted: { [K in keyof RootState]?: Persisted<RootState[K]> } = {
    'features/authentication': authenticationState.persisted,
    'features/base/known-domains': knownDomainsState.persisted,
    'features/base/settings': settingsState.persisted,
    'features/calendar-sync': calendarState.persisted,
    'features/dropbox': dropboxState.persisted,
    'features/recent-list': recentListState.persisted,
    'features/video-quality-persistent-storage': videoQualityState.persisted
};
