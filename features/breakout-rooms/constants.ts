export const FEATURE_KEY = 'features/breakout-rooms';
