import { sha256 } from 'js-sha256';

/** How the page proves to the host that it knows the secret, without telling it. */
export const getSignature = (secret: string, nonce: string, timestamp: string) =>
    sha256([secret, nonce, timestamp].sort().join(''));

export const getRandomStr = (length: number) => Math.random().toFixed(length).slice(-length);
