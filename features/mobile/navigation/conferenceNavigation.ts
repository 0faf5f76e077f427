import { createNavigation } from './createNavigation';

/** The meeting and the screens that open over it. */
export const {
    ref: conferenceNavigationRef,
    attach: attachConference,
    navigate,
    goBack,
    setParams
} = createNavigation();
