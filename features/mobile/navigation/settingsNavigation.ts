import { createNavigation } from './createNavigation';

/** The settings' own stack, over a meeting or on the start page. */
export const { ref: settingsNavigationContainerRef, navigate, goBack } = createNavigation();
