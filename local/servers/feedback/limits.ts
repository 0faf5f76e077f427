/** How much fits into a report or a feedback. */
export const LIMITS = { text: 200, pictures: 9 };
