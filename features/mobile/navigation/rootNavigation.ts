import { createNavigation } from './createNavigation';

/** The stack of everything before and around a meeting. */
export const { ref: rootNavigationRef, navigate: navigateRoot, goBack } = createNavigation();
