/**
 * Guesses the host from its user agent, which counts as empty without a navigator.
 */
function agent(): string {
    return typeof navigator === 'undefined' ? '' : (navigator.userAgent ?? '');
}

export const browser = {
    isChromiumBased: () => /Chrom(e|ium)\//.test(agent()),
    isElectron: () => /Electron\//.test(agent()),
    isUserInteractionRequiredForUnmute: () => false
};
