import debounce from 'lodash-es/debounce';
import type { HostEvents, ParticipantInfo } from '../../base/host/events';
import { host } from '../../base/host/modules';
import type { Participant } from '../../base/participants/types';
import type { Dispatch } from '../../base/redux/types';
import { readyToClose } from './actions';

/** A host without this module is told by callbacks, and gives no commands. */
export const isExternalAPIAvailable = (): boolean => Boolean(host.ExternalAPI);

export const sendEvent = <Name extends keyof HostEvents>(name: Name, data: HostEvents[Name]) =>
    host.ExternalAPI?.sendEvent(name, data);

export const participantToParticipantInfo = (participant: Partial<Participant> & { id: string }): ParticipantInfo => ({
    participantId: participant.id,
    isLocal: participant.local,
    name: participant.name,
    email: participant.email,
    avatarUrl: participant.avatarURL,
    role: participant.role,
    jwtId: getJwtId(participant.email)
});

/** An address without "@" belongs to nobody. */
const getJwtId = (email?: string) => (email ? email.slice(0, Math.max(0, email.indexOf('@'))) : undefined);

/** Lets the host close the client: at once, and once more when others asked for the same meanwhile. */
export const sendReadyToClose = debounce((dispatch: Dispatch) => dispatch(readyToClose()), 2500, { leading: true });
