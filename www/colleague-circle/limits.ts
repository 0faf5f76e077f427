/** How much fits. The server checks it as well. */
export const LIMITS = {
    pictures: 9,
    mentions: 10,
    /** In widths: a Chinese character counts two. */
    aliasName: 20,
    aliasWords: 50
};
