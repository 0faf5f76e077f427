import { cbc } from '@noble/ciphers/aes.js';
import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** The platform makes the same key from the user's name. */
const keyOf = (username: string) => utf8ToBytes(bytesToHex(md5(utf8ToBytes(username.toLowerCase()))).slice(0, 16));

/** The text in which a password travels where the platform wants it encrypted. */
export function encryptPwd(password: string, username: string) {
    const key = keyOf(username);

    return btoa(String.fromCharCode(...cbc(key, key).encrypt(utf8ToBytes(password))));
}
