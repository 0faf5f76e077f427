import { build } from '../build/index.js';

/** Journeys run against the built system, as users get it. */
export default async () => {
    await build();
};
