/** How much fits. The server checks it as well. */
export const LIMITS = {
    departmentName: { least: 2, most: 100 },
    /** In widths: a Chinese character counts two. */
    orgName: { cn: 50, en: 100, tw: 50 },
    positions: 3
};
