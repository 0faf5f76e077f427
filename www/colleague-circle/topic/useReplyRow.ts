import { useEffect, useRef } from 'preact/hooks';

import { isJustWritten } from './changes';

/** The row of a comment. The one that the user has just written comes into sight, on the screen in front. */
export function useReplyRow(id: string) {
    const row = useRef<HTMLLIElement>(null);

    useEffect(() => {
        if (isJustWritten(id) && row.current!.closest('.page.current')) {
            row.current!.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
        }
    }, [id]);

    return row;
}
