/** The key of the conference's metadata under which participants find each other's board. */
export const WHITEBOARD_ID = 'whiteboard';
