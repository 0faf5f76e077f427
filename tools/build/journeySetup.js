import { build } from './index.js';

/** Journeys run against the built system, as users get it. What isn't built fails in the journeys that need it. */
export default async () => {
    await build({ mode: 'production' }).catch(error => console.error(error.message));
};
