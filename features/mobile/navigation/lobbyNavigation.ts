import { createNavigation } from './createNavigation';

/** The lobby's own stack, inside the meeting's. */
export const { ref: lobbyNavigationContainerRef, navigate, goBack } = createNavigation();
