import { createNavigation } from './createNavigation';

/** The meeting and the screens that open over it. */
export const { ref: conferenceNavigationRef, navigate, goBack, setParams } = createNavigation();
