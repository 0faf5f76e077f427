import type { ReceiverConstraints } from '../types';

/**
 * Tells which video sources the constraints let through. With a last-N these are the first N that they name, the
 * stage first; without one, all whose height isn't 0.
 */
export function makeSourceFilter(wanted: ReceiverConstraints): (name: string) => boolean {
    const { constraints = {}, defaultConstraints, lastN = -1, onStageSources = [], selectedSources = [] } = wanted;
    const isWanted = (name: string) => (constraints[name] ?? defaultConstraints)?.maxHeight !== 0;
    if (lastN < 0) {
        return isWanted;
    }
    const named = new Set([...onStageSources, ...selectedSources, ...Object.keys(constraints)]);
    const first = new Set([...named].filter(isWanted).slice(0, lastN));
    return name => first.has(name);
}
