/*
 * Holds the branding in force and the address it belongs to. A reset notes the address first; data
 * or a failure then counts only if it carries that same address.
 */
import { assign } from '../base/redux/functions';
import type { Action } from '../base/redux/types';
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
    labels: null
};

export function reducer(state = INITIAL_STATE, action: Action): DynamicBrandingState {
    switch (action.type) {
        // The new value replaces the old state whole, so `defaultBranding` and icons of an earlier
        // answer go with it.
        case 'SET_DYNAMIC_BRANDING_DATA':
            // A late answer must not dress this deployment in another one's look.
            return action.address === state.address
                ? {
                      ...action.value,
                      address: action.address,
                      customizationFailed: false,
                      customizationReady: true
                  }
                : state;
        // The look already stored is kept; a failure also counts as ready.
        case 'SET_DYNAMIC_BRANDING_FAILED':
            return action.address === state.address
                ? assign(state, { customizationFailed: true, customizationReady: true })
                : state;
        case 'SET_DYNAMIC_BRANDING_READY':
            return assign(state, { customizationReady: true });
        // Starts from the initial state, so nothing of the former deployment is left.
        case 'UNSET_DYNAMIC_BRANDING':
            return assign(INITIAL_STATE, { address: action.address });
        default:
            return state;
    }
}
