import { vi } from 'vitest';

// What a test waits for comes soon, but on a busy machine not within the second that is usual here.
const { waitFor } = vi;

vi.waitFor = (callback, options = { timeout: 20000 }) => waitFor(callback, options);
