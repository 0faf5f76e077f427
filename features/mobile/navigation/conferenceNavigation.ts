import { createNavigation } from './createNavigation';
import { screen } from './routes';

/** The meeting and the screens that open over it. */
export const {
    ref: conferenceNavigationRef,
    attach: attachConference,
    navigate,
    goBack,
    setParams
} = createNavigation();

/** The screen itself tells the state that it is there. */
export const openParticipantsPane = () => navigate(screen.conference.participants);
