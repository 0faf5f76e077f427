import type { FollowMeAttributes } from './types';

interface Changes {
    filmstripVisible?: boolean;
    tileView?: boolean;
    /** Whom to pin now; null for nobody. */
    pinned?: string | null;
}

/**
 * What a follower changes when the moderator's layout arrives. It goes by what the moderator changed, so what followers
 * arrange by hand stays until then.
 */
export function findChanges(next: FollowMeAttributes, previous: FollowMeAttributes = {}, pinnedHere?: string): Changes {
    const changes: Changes = {};

    if (next.filmstripVisible !== previous.filmstripVisible) {
        changes.filmstripVisible = next.filmstripVisible === 'true';
    }
    if (next.tileViewEnabled !== previous.tileViewEnabled) {
        changes.tileView = next.tileViewEnabled === 'true';
    }
    if (!next.nextOnStage) {
        if (pinnedHere) {
            changes.pinned = null;
        }
    } else if (next.nextOnStage !== pinnedHere && next.nextOnStage !== previous.nextOnStage) {
        changes.pinned = next.nextOnStage;
    }

    return changes;
}
