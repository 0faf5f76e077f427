/** Where the local participant stands in a list; nowhere when the own picture is hidden. */
export type LocalPosition = 'first' | 'last' | undefined;

/**
 * The first and last position, among the remote participants, of the items of a list that are on screen; nothing when
 * none of them is.
 */
export function toRemoteRange(
    visible: readonly number[],
    length: number,
    local: LocalPosition
): [start: number, end: number] | undefined {
    const localIndex = local && (local === 'first' ? 0 : length - 1);
    const remote = visible.filter(index => index !== localIndex).sort((a, b) => a - b);

    if (remote.length === 0) {
        return undefined;
    }
    const shift = local === 'first' ? 1 : 0;

    return [remote[0] - shift, remote[remote.length - 1] - shift];
}
