export interface Entry {
    /** The number that the screen's history entry carries. */
    depth: number;
    /** The fragment without its "#". */
    address: string;
}

export interface Plan {
    /** So many screens stay, counted from the bottom. */
    keep: number;
    /** A new screen comes on top of them. */
    open: boolean;
    /** A link names the screen just below: the history has to go back instead of growing. */
    rewind?: boolean;
}

type Same = (below: string, address: string) => boolean;

/**
 * What a new address means for the stack of screens. `depth` is the number of its history entry; a link's entry has
 * none yet.
 */
export function plan(stack: readonly Entry[], address: string, depth?: number, same: Same = Object.is): Plan {
    if (depth !== undefined) {
        const kept = stack.filter(entry => entry.depth <= depth);
        const top = kept[kept.length - 1];

        return top?.depth === depth && top.address === address
            ? { keep: kept.length, open: false }
            : { keep: kept.filter(entry => entry.depth < depth).length, open: true };
    }
    const top = stack.length - 1;

    if (stack[top]?.address === address) {
        return { keep: stack.length, open: false };
    }
    if (top > 0 && same(stack[top - 1].address, address)) {
        return { keep: top, open: false, rewind: true };
    }

    return { keep: stack.length, open: true };
}
