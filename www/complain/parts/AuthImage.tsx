/*
 * Asks the host for an address whenever `mediaId` or `url` changes, and draws nothing until a
 * first one has come.
 */
import { useEffect, useState } from 'preact/hooks';

import { authorisedAddress } from '../host';

interface AuthImageProps {
    mediaId?: string;
    url?: string;
}

/** A stored picture that only an address from the host can show. */
export function AuthImage({ mediaId, url }: AuthImageProps) {
    const [imageUrl, setImageUrl] = useState<string>();

    useEffect(() => {
        // Cleared by the cleanup, so that a slow answer for an earlier picture can't replace that
        // of a later one.
        let wanted = true;

        authorisedAddress({ mediaId, url }).then(
            address => wanted && setImageUrl(address),
            () => undefined
        );

        return () => {
            wanted = false;
        };
    }, [mediaId, url]);

    return imageUrl ? <img src={imageUrl} alt='' /> : null;
}
