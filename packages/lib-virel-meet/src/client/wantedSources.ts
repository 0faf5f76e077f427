import type { ReceiverConstraints } from '../types';

/** Which of these video sources the constraints let through: a height of 0 or a place beyond last-N stops one. */
export function chooseSources(names: string[], wanted: ReceiverConstraints = {}): Set<string> {
    const { constraints = {}, defaultConstraints, lastN = -1, onStageSources = [], selectedSources = [] } = wanted;
    const preferred = [...onStageSources, ...selectedSources, ...Object.keys(constraints)];
    const place = (name: string) => (preferred.includes(name) ? preferred.indexOf(name) : preferred.length);
    const shown = names
        .filter(name => (constraints[name] ?? defaultConstraints)?.maxHeight !== 0)
        .sort((a, b) => place(a) - place(b));
    return new Set(lastN < 0 ? shown : shown.slice(0, lastN));
}
