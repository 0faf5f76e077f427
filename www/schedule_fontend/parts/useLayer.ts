import { useLayoutEffect } from 'preact/hooks';

import { useBackKey } from '../../foundation/nav';
import { shieldPage } from '../../foundation/page/taps';

/** For what lies over a part of the screen: the back key closes it, and a double tap hits only what lay there first. */
export function useLayer(onClose: () => void) {
    useBackKey(onClose);
    useLayoutEffect(() => {
        shieldPage();

        return shieldPage;
    }, []);
}
