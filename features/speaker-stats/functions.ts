/*
 * Turns the speaker statistics that the conference object keeps into sorted rows, and formats and
 * searches them for the screen. getSpeakerRows joins each entry with the participant of that user
 * id, if there still is one, and hands the rows to sortSpeakers with the configured order. Nothing
 * is stored here: each call reads the counts as they are then.
 */
import type { TFunction } from 'i18next';

import { getCurrentConference } from '../base/conference/functions';
import { getNormalizedDisplayName, getParticipantById, isParticipantModerator } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { normalizeAccents } from '../base/util/helpers';

/** How long somebody has spoken, as it stands now. */
export interface SpeakerRow {
    /**
     * The key of the entry in the conference's statistics, which is looked up apart from the user
     * id.
     */
    id: string;
    hasLeft: boolean;
    /**
     * False for whoever has left, so a former moderator isn't put first by role.
     */
    isModerator: boolean;
    /** Speaks at this moment. */
    isSpeaking: boolean;
    /**
     * As shown, and so also as sorted and searched: the user's own has "(me)" at its end.
     */
    name: string;
    /** In milliseconds. */
    total: number;
}

/**
 * With no such section in the config, the statistics and their search are on and the default order
 * holds.
 */
const getSpeakerStatsConfig = (state: RootState) => state['features/base/config'].speakerStats ?? {};

export const isSpeakerStatsDisabled = (state: RootState): boolean => Boolean(getSpeakerStatsConfig(state).disabled);

export const isSpeakerStatsSearchDisabled = (state: RootState): boolean =>
    Boolean(getSpeakerStatsConfig(state).disableSearch);

const getOrder = (state: RootState): string[] => getSpeakerStatsConfig(state).order ?? ['role', 'name', 'hasLeft'];

/** Everybody whom the meeting has had, in order. */
export function getSpeakerRows(state: RootState, t: TFunction): SpeakerRow[] {
    // Without a conference the list is empty.
    const conference = getCurrentConference(state);
    const { defaultRemoteDisplayName = '' } = state['features/base/config'];

    const rows = Object.entries(conference?.getSpeakerStats() ?? {}).map(([id, stats]) => {
        const participant = getParticipantById(state, stats.getUserId());
        // The participant's present name comes first; the one in the statistics serves for those
        // who are no longer found.
        const name = participant?.name ?? getNormalizedDisplayName(stats.getDisplayName());
        const hasLeft = stats.hasLeft();

        return {
            hasLeft,
            id,
            isModerator: !hasLeft && isParticipantModerator(participant),
            isSpeaking: stats.isDominantSpeaker(),
            name: stats.isLocalStats()
                ? [name, `(${t('me')})`].filter(Boolean).join(' ')
                : name || defaultRemoteDisplayName,
            total: stats.getTotalDominantSpeakerTime()
        };
    });

    return sortSpeakers(rows, getOrder(state));
}

/** Whoever has left comes last if the order says so at all; then its criteria count one after the other. */
export function sortSpeakers(rows: readonly SpeakerRow[], order: readonly string[]): SpeakerRow[] {
    // Criteria without an entry here, "hasLeft" among them, count as a tie.
    const criteria: Record<string, ((a: SpeakerRow, b: SpeakerRow) => number) | undefined> = {
        name: (a, b) => a.name.localeCompare(b.name),
        role: (a, b) => Number(b.isModerator) - Number(a.isModerator)
    };

    // Sorts a copy, and people who tie keep the order they came in.
    return rows.toSorted((a, b) => {
        // Looked at before the criteria, so it doesn't matter where in the order "hasLeft" stands.
        if (order.includes('hasLeft') && a.hasLeft !== b.hasLeft) {
            return a.hasLeft ? 1 : -1;
        }

        // The first result other than 0 stands. With role before name, a moderator Mila precedes
        // Ada, and the names are never compared.
        return order.reduce((result, name) => result || (criteria[name]?.(a, b) ?? 0), 0);
    });
}

const simplify = (text: string) => normalizeAccents(text).toLowerCase();

export const matchesSearch = ({ name }: SpeakerRow, search: string): boolean =>
    simplify(name).includes(simplify(search));

/** "1h2m5s". */
export function createLocalizedTime(milliseconds: number, t: TFunction): string {
    const seconds = Math.floor(milliseconds / 1000);
    // 3,725 seconds are 1 hour and 62 minutes in all, of which 2 remain, with 5 seconds left over.
    const [hours, minutes] = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60];

    // Minutes appear from 60 seconds on even if they are 0, as in "1h0m0s".
    return [
        hours > 0 && t('speakerStats.hours', { count: hours }),
        seconds >= 60 && t('speakerStats.minutes', { count: minutes }),
        t('speakerStats.seconds', { count: seconds % 60 })
    ]
        .filter(Boolean)
        .join('');
}
