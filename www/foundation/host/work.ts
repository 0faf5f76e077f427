import { hasOpenedHostPage } from '../bridge/call';
import { DOUBLE_TAP } from '../page/taps';

/** Whether a button that was tapped then is still at work, as long as its promise is pending. */
export const isAtWork = (since: number) => performance.now() - since < DOUBLE_TAP || !hasOpenedHostPage(since);
