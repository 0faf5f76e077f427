/**
 * Names the action that adds hosts to the known ones.
 */
export const ADD_KNOWN_DOMAINS = 'ADD_KNOWN_DOMAINS' as const;
