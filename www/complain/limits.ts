/** How much fits. The servers check it as well. */
export const LIMITS = {
    /** Characters. */
    text: 200,
    pictures: 9,
    /** Bytes; only pictures below it are taken. */
    pictureSize: 5 * 1024 * 1024
};
