import type { Reducer } from '../base/redux/types';
import { UNSET_DYNAMIC_BRANDING } from './actionTypes';
import type { DynamicBrandingState } from './types';

const INITIAL_STATE: DynamicBrandingState = {
    avatarBackgrounds: [],
    backgroundColor: '',
    backgroundImageUrl: '',
    customizationFailed: false,
    customizationReady: false,
    defaultBranding: true,
    didPageUrl: '',
    inviteDomain: '',
    labels: null,
    useDynamicBrandingData: false
};

export const reducer: Reducer<DynamicBrandingState> = (state = INITIAL_STATE, action) =>
    action.type === UNSET_DYNAMIC_BRANDING ? INITIAL_STATE : state;
