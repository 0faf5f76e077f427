/** How many characters fit. */
export const LIMITS = { subject: 10, location: 26 };
