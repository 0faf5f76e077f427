/** The host's switches, by the names it gives them. Each reader brings its own default. */
export interface FlagsState {
    'add-people.enabled'?: boolean;
    'android.screensharing.enabled'?: boolean;
    'audio-mute.enabled'?: boolean;
    'audio-only.enabled'?: boolean;
    'breakout-rooms.enabled'?: boolean;
    'calendar.enabled'?: boolean;
    'call-integration.enabled'?: boolean;
    'car-mode.enabled'?: boolean;
    'chat.enabled'?: boolean;
    'close-captions.enabled'?: boolean;
    'conference-timer.enabled'?: boolean;
    /** Invitations are handed to the host instead of the share sheet. */
    externalInvitation?: boolean;
    'filmstrip.enabled'?: boolean;
    'fullscreen.enabled'?: boolean;
    'invite-dial-in.enabled'?: boolean;
    'invite.enabled'?: boolean;
    'kick-out.enabled'?: boolean;
    'live-streaming.enabled'?: boolean;
    'lobby-mode.enabled'?: boolean;
    'meeting-name.enabled'?: boolean;
    'meeting-password.enabled'?: boolean;
    'notifications.enabled'?: boolean;
    'overflow-menu.enabled'?: boolean;
    'participants.enabled'?: boolean;
    'pip.enabled'?: boolean;
    'pip-while-screen-sharing.enabled'?: boolean;
    'prejoinpage.enabled'?: boolean;
    'prejoinpage.hideDisplayName'?: boolean;
    'raise-hand.enabled'?: boolean;
    'reactions.enabled'?: boolean;
    'recording.enabled'?: boolean;
    /**
     * Comes as a number or as text, so a reader has to cope with both before it calculates or
     * compares.
     */
    resolution?: number | string;
    'security-options.enabled'?: boolean;
    'server-url-change.enabled'?: boolean;
    'settings.enabled'?: boolean;
    'speakerstats.enabled'?: boolean;
    'tile-view.enabled'?: boolean;
    'toolbox.alwaysVisible'?: boolean;
    'toolbox.enabled'?: boolean;
    'unsaferoomwarning.enabled'?: boolean;
    'video-mute.enabled'?: boolean;
    'video-share.enabled'?: boolean;
    'welcomepage.enabled'?: boolean;
}

/**
 * Merges the flags into the store's own types, so that selectors and the reducer are checked
 * against the names above. This exists for the type checker only and leaves nothing at run time.
 */
declare module '../redux/types' {
    // The key under which `getFeatureFlag` looks; the two have to stay the same.
    interface RootState {
        'features/base/flags': FlagsState;
    }
    interface Actions {
        /**
         * May carry just some of the flags, as each is optional. The reducer merges them: after
         * `chat.enabled` was set to false, an update with only `pip.enabled` leaves chat at false.
         */
        UPDATE_FLAGS: { flags: FlagsState };
    }
}
