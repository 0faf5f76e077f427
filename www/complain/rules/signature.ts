import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** How the page proves to the host that it knows the secret, without telling it. */
export const getSignature = (secret: string, nonce: string, timestamp: string) =>
    bytesToHex(sha256(utf8ToBytes([secret, nonce, timestamp].sort().join(''))));

export const getRandomStr = (length: number) => Math.random().toFixed(length).slice(-length);
