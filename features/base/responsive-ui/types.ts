import type { ASPECT_RATIO_NARROW, ASPECT_RATIO_WIDE } from './constants';

type AspectRatio = typeof ASPECT_RATIO_NARROW | typeof ASPECT_RATIO_WIDE;

export interface SafeAreaInsets {
    top: number;
    right: number;
    bottom: number;
    left: number;
}

export interface ResponsiveUIState {
    aspectRatio: AspectRatio;
    /** Size of the meeting area; 0 until it was first laid out. */
    clientWidth: number;
    clientHeight: number;
    /** The area is so small that only the essential is drawn. */
    reducedUI: boolean;
    safeAreaInsets?: SafeAreaInsets;
}

declare module '../redux/types' {
    interface RootState {
        'features/base/responsive-ui': ResponsiveUIState;
    }
    interface Actions {
        CLIENT_RESIZED: { clientWidth: number; clientHeight: number };
        SAFE_AREA_INSETS_CHANGED: { insets: SafeAreaInsets };
        SET_ASPECT_RATIO: { aspectRatio: AspectRatio };
        SET_REDUCED_UI: { reducedUI: boolean };
    }
}
