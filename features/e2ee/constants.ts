/** With so many participants, encryption costs more than phones can give. */
export const MAX_MODE_LIMIT = 20;
/** How far above the limit a meeting that already encrypts may grow. */
export const MAX_MODE_THRESHOLD = 5;

export const MAX_MODE = {
    ENABLED: 'max-mode-enabled',
    THRESHOLD_EXCEEDED: 'max-mode-threshold-exceeded',
    DISABLED: 'max-mode-disabled'
} as const;
