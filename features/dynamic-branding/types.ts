/** What the phone uses of a deployment's branding. Every field may be missing. */
export interface BrandingData {
    avatarBackgrounds: string[];
    backgroundColor: string;
    backgroundImageUrl: string;
    /** Icon name to the text of an SVG drawing. */
    brandedIcons?: Record<string, string>;
    /** The dial-in page. */
    didPageUrl: string;
    inviteDomain: string;
    /** Language code to the address of texts that are laid over the built-in ones. */
    labels: Record<string, string> | null;
    /** False takes the moving pictures away. */
    showGiphyIntegration?: boolean;
}

export interface DynamicBrandingState extends Partial<BrandingData> {
    /** Where the branding in force comes from. */
    address?: string;
    customizationFailed: boolean;
    /** Settled for this configuration: stored, failed, or there is none. */
    customizationReady: boolean;
    defaultBranding?: boolean;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/dynamic-branding': DynamicBrandingState;
    }
    interface Actions {
        SET_DYNAMIC_BRANDING_DATA: { address: string; value: Partial<BrandingData> };
        SET_DYNAMIC_BRANDING_FAILED: { address: string };
        SET_DYNAMIC_BRANDING_READY: {};
        /** Back to the default look; with an address until what it gives is here. */
        UNSET_DYNAMIC_BRANDING: { address?: string };
    }
}
