import { createNavigation } from './createNavigation';

/** The stack of everything before and around a meeting. */
export const { ref: rootNavigationRef, attach: attachRoot, navigate: navigateRoot, goBack } = createNavigation();
