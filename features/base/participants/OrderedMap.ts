const BUCKETS = 32;

type Bucket<V> = ReadonlyMap<string, V> | undefined;

function bucketOf(key: string): number {
    let hash = 0;

    for (let i = 0; i < key.length; i++) {
        hash = (hash * 31 + key.charCodeAt(i)) | 0;
    }

    return hash & (BUCKETS - 1);
}

/**
 * A map with an order of its own, for state: a change gives a new map and leaves the old one as it was. It costs about
 * the same in a meeting of five and of five hundred, where copying a `Map` would cost more than all else in a join.
 */
export class OrderedMap<V> implements ReadonlyMap<string, V> {
    constructor(
        private readonly order: readonly string[] = [],
        private readonly buckets: readonly Bucket<V>[] = new Array(BUCKETS).fill(undefined)
    ) {}

    get size(): number {
        return this.order.length;
    }

    get(key: string): V | undefined {
        return this.buckets[bucketOf(key)]?.get(key);
    }

    has(key: string): boolean {
        return this.buckets[bucketOf(key)]?.has(key) ?? false;
    }

    keyAt(position: number): string | undefined {
        return this.order[position];
    }

    /** A key that is there already keeps its place; a new one goes to the position, or to the end. */
    with(key: string, value: V, position = this.order.length): OrderedMap<V> {
        const index = bucketOf(key);
        const buckets = this.buckets.slice();

        buckets[index] = new Map(buckets[index]).set(key, value);

        if (this.has(key)) {
            return new OrderedMap(this.order, buckets);
        }
        const order = this.order.slice();

        order.splice(position, 0, key);

        return new OrderedMap(order, buckets);
    }

    without(key: string): OrderedMap<V> {
        if (!this.has(key)) {
            return this;
        }
        const index = bucketOf(key);
        const buckets = this.buckets.slice();
        const bucket = new Map(buckets[index]);

        bucket.delete(key);
        buckets[index] = bucket;

        return new OrderedMap(
            this.order.filter(each => each !== key),
            buckets
        );
    }

    forEach(callback: (value: V, key: string, map: ReadonlyMap<string, V>) => void) {
        for (const key of this.order) {
            callback(this.get(key) as V, key, this);
        }
    }

    *entries(): MapIterator<[string, V]> {
        for (const key of this.order) {
            yield [key, this.get(key) as V];
        }
    }

    keys(): MapIterator<string> {
        return this.order.values();
    }

    *values(): MapIterator<V> {
        for (const key of this.order) {
            yield this.get(key) as V;
        }
    }

    [Symbol.iterator]() {
        return this.entries();
    }
}

/** Puts a name at its place in a map that is ordered by names; behind those that compare equal. */
export function withName(names: OrderedMap<string>, id: string, name: string): OrderedMap<string> {
    const others = names.without(id);
    let from = 0;
    let to = others.size;

    while (from < to) {
        const middle = (from + to) >> 1;

        if (name.localeCompare(others.get(others.keyAt(middle)!)!) < 0) {
            to = middle;
        } else {
            from = middle + 1;
        }
    }

    return others.with(id, name, from);
}
