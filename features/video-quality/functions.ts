/*
 * Reads the current height table from the state and passes on the functions that use one.
 */
import type { RootState } from '../base/redux/types';
import type { QualityByHeight } from './types';

export { getReceiverVideoQualityLevel, validateMinHeightForQualityLvl } from './qualityLevels';

export const getMinHeightForQualityLvlMap = (state: RootState): QualityByHeight =>
    state['features/video-quality'].minHeightForQualityLvl;
