import { iAmVisitor } from '../base/conference/functions';
import { getFeatureFlag } from '../base/flags/functions';
import type { RootState } from '../base/redux/types';
import type { SoundId } from '../base/sounds/sounds';
import { REACTION_SOUND, REACTIONS } from './constants';
import type { Reaction } from './types';

/** More at once than anybody taps; a longer list would only hold up the phone. */
const MOST_AT_ONCE = 100;

/** How many of a kind come at once, at most, for each of the three sounds of that kind. */
const SOUND_LEVELS = [1, 4, 10] as const;

const SOUND_NAMES = {
    boo: 'BOO',
    clap: 'CLAP',
    laugh: 'LAUGH',
    like: 'LIKE',
    silence: 'SILENCE',
    surprised: 'SURPRISE'
} as const;

export const getReactionsQueue = (state: RootState) => state['features/reactions'].queue;

export const isReactionsEnabled = (state: RootState): boolean =>
    !state['features/base/config'].disableReactions && getFeatureFlag(state, 'reactions.enabled', true);

export const shouldDisplayReactionsButtons = (state: RootState): boolean =>
    isReactionsEnabled(state) && !iAmVisitor(state);

export const areReactionSoundsOn = (state: RootState): boolean =>
    Boolean(state['features/base/settings'].soundsReactions) &&
    !state['features/base/config'].disabledSounds?.includes(REACTION_SOUND);

export const getReactionMessageFromBuffer = (reactions: readonly Reaction[]): string =>
    reactions.map(reaction => REACTIONS[reaction].message).join('');

/** One sound for each kind, fuller the more there are of it. */
export function getReactionSounds(reactions: readonly Reaction[]): SoundId[] {
    return [...new Set(reactions)].map(kind => {
        const count = reactions.filter(reaction => reaction === kind).length;
        const level = SOUND_LEVELS.find(most => count <= most) ?? SOUND_LEVELS[2];

        return `REACTION_SOUND_${SOUND_NAMES[kind]}_${level}` as const;
    });
}

/** The reactions that are known here; nothing when the list holds none. */
export function readReactions(value: unknown): Reaction[] | undefined {
    const known = Array.isArray(value)
        ? value.filter((name): name is Reaction => typeof name === 'string' && Object.hasOwn(REACTIONS, name))
        : [];

    return known.length > 0 ? known.slice(0, MOST_AT_ONCE) : undefined;
}
