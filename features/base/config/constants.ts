/** Before the address of a deployment: where its configuration is stored. */
export const _CONFIG_STORE_PREFIX = 'config.js';

export const PREMEETING_BUTTONS = ['microphone', 'camera', 'select-background', 'invite', 'settings'];
export const THIRD_PARTY_PREJOIN_BUTTONS = ['microphone', 'camera', 'select-background'];

/** Names in the configuration's `flags`. */
export const FEATURE_FLAGS = { SSRC_REWRITING: 'ssrcRewritingEnabled' } as const;
