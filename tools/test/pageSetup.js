import { options } from 'preact';

// Effects come right after the drawing. A frame later the page of a test may be gone already.
options.requestAnimationFrame = queueMicrotask;
