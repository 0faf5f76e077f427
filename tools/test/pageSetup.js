import { options } from 'preact';
import { afterAll } from 'vitest';

// Effects come right after the drawing. A frame later the page of a test may be gone already.
options.requestAnimationFrame = queueMicrotask;

// So does what watches the page: it hears of its end while there still is one.
afterAll(() => document.body.replaceChildren());
