import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** The digest that hosts check. */
const digest = sha256;

/** How the page proves to the host that it knows the secret, without telling it. */
export const getSignature = (secret: string, nonce: string, timestamp: string) =>
    bytesToHex(digest(utf8ToBytes([secret, nonce, timestamp].sort().join(''))));

export const getRandomStr = (length: number) => Math.random().toFixed(length).slice(-length);
