import type { Thunk } from '../base/redux/types';
import { navigate } from '../mobile/navigation/conferenceNavigation';
import { screen } from '../mobile/navigation/routes';

/** The screen itself tells the state that it is there. */
export const openParticipantsPane = (): Thunk => () => navigate(screen.conference.participants);
