import { SystemBars } from 'react-native-edge-to-edge';

/** Both bars; a swipe from the edge shows them for a moment. */
export const hideSystemBars = (hidden: boolean) => SystemBars.setHidden(hidden);
