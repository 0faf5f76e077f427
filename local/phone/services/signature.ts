/** The access keys with which pages may present themselves to this phone, each with the secret behind it. */
const SECRETS: Record<string, string> = {
    c0ffee00c0ffee00c0ffee00c0ffee00: '5eed5eed5eed5eed5eed5eed5eed5eed',
    c0ffee01c0ffee01c0ffee01c0ffee01: '5eed5eed5eed5eed5eed5eed5eed5eee',
    c0ffee02c0ffee02c0ffee02c0ffee02: '5eed5eed5eed5eed5eed5eed5eed5eef'
};

/**
 * The length of the signature picks the digest: 20 bytes of SHA-1 make 40 hex digits, 32 bytes of
 * SHA-256 make 64.
 */
const DIGESTS: Record<number, string> = { 40: 'SHA-1', 64: 'SHA-256' };

export async function acceptSignature(access: {
    access_key: string;
    nonce: string;
    timestamp: number | string;
    signature: string;
}) {
    const secret = SECRETS[access.access_key];
    const algorithm = DIGESTS[access.signature?.length];

    if (!secret || !algorithm) {
        return false;
    }
    // Sorting as text makes the result independent of the order of the three: 'b', 'a' and '1' are
    // joined to '1ab'.
    const signed = [secret, String(access.nonce), String(access.timestamp)].sort().join('');
    const digest = new Uint8Array(await crypto.subtle.digest(algorithm, new TextEncoder().encode(signed)));

    // Padding keeps two digits for each byte, so 10 becomes '0a'. The comparison is with
    // lower-case hex.
    return [...digest].map(byte => byte.toString(16).padStart(2, '0')).join('') === access.signature;
}
