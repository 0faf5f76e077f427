import type { RootState } from '../base/redux/types';

export const shouldDisplayTileView = (state: RootState): boolean =>
    state['features/video-layout'].tileViewEnabled ?? false;
