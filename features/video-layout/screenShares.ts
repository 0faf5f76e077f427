/** Who began to share earlier stays ahead, in whatever order the current ones come. */
export const orderScreenShares = (before: readonly string[], now: readonly string[]): string[] => [
    ...before.filter(id => now.includes(id)),
    ...now.filter(id => !before.includes(id))
];
