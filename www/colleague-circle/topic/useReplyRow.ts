import { useLayoutEffect, useRef } from 'preact/hooks';

import { showNew } from './changes';

/** The row of a comment. The one that the user has just written comes into sight. */
export function useReplyRow(id: string) {
    const row = useRef<HTMLLIElement>(null);

    // At once: the comment bar is about to be exchanged, and the row would end behind the new one.
    useLayoutEffect(() => showNew(id, row.current!), [id]);

    return row;
}
