interface RemoteParticipants {
    /** Everybody and everything remote, by name. */
    byName: Iterable<string>;
    /** Shared screens. */
    screenShares: Iterable<string>;
    ownerOf: (screenShare: string) => string;
    /** Shared videos and the whiteboard. */
    fakeParticipants: Iterable<string>;
    /** Who spoke lately. */
    speakers: Iterable<string>;
}

/**
 * Who stands first when not all have room: shared screens, each behind its owner, then shared videos, then who spoke
 * lately, then everybody else by name.
 */
export function orderRemoteParticipants({
    byName,
    fakeParticipants,
    ownerOf,
    screenShares,
    speakers
}: RemoteParticipants): string[] {
    const names = [...byName];
    // A screen may outlive its owner's leave by a moment.
    const shared = [...screenShares].flatMap(screen =>
        [ownerOf(screen), screen].filter(id => id === screen || names.includes(id))
    );
    const first = new Set([...shared, ...fakeParticipants, ...[...speakers].filter(id => names.includes(id))]);

    return [...first, ...names.filter(id => !first.has(id))];
}
