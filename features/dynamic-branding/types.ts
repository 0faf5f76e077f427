import type {
    SET_DYNAMIC_BRANDING_DATA,
    SET_DYNAMIC_BRANDING_FAILED,
    SET_DYNAMIC_BRANDING_READY,
    UNSET_DYNAMIC_BRANDING
} from './actionTypes';

export interface DynamicBrandingState {
    avatarBackgrounds: string[];
    backgroundColor: string;
    backgroundImageUrl: string;
    brandedIcons?: Record<string, string>;
    customizationFailed: boolean;
    customizationReady: boolean;
    defaultBranding: boolean;
    didPageUrl: string;
    inviteDomain: string;
    labels: Record<string, string> | null;
    useDynamicBrandingData: boolean;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/dynamic-branding': DynamicBrandingState;
    }
    interface Actions {
        [SET_DYNAMIC_BRANDING_DATA]: { value: Partial<DynamicBrandingState> };
        [SET_DYNAMIC_BRANDING_FAILED]: {};
        [SET_DYNAMIC_BRANDING_READY]: {};
        [UNSET_DYNAMIC_BRANDING]: {};
    }
}
