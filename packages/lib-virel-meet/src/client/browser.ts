function agent(): string {
    return typeof navigator === 'undefined' ? '' : (navigator.userAgent ?? '');
}

export const browser = {
    isChromiumBased: () => /Chrom(e|ium)\//.test(agent()),
    isElectron: () => /Electron\//.test(agent()),
    isReactNative: () => typeof navigator !== 'undefined' && (navigator as any).product === 'ReactNative',
    isUserInteractionRequiredForUnmute: () => false
};
