import VirelMeetJS from '../base/lib-virel-meet';
import type { Thunk } from '../base/redux/types';

/** Properties that go with every later event. */
export const setPermanentProperty =
    (properties: Record<string, unknown>): Thunk =>
    () =>
        VirelMeetJS.analytics.addPermanentProperties(properties);
