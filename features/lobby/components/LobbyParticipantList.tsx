/*
 * Turns the stored list of people knocking into a section of requests, where an answer is
 * dispatched with the id of the person it is for.
 */
import { useTranslation } from 'react-i18next';
import { RequestSection } from '../../base/participants/components/RequestSection';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { admitMultiple, setKnockingParticipantApproval } from '../actions';
import { getKnockingParticipants, getLobbyEnabled } from '../functions';

/** Who waits in the lobby. */
export function LobbyParticipantList() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const isEnabled = useSelector(getLobbyEnabled);
    const waiting = useSelector(getKnockingParticipants);

    // Nothing is rendered while the lobby is off, even if the list still holds somebody. Admitting
    // everybody at once is offered from two people on: with one waiting, onAdmitAll is undefined
    // and that person's own onAdmit is enough.
    return isEnabled && waiting.length > 0 ? (
        <RequestSection
            heading={t('participantsPane.headings.waitingLobby', { count: waiting.length })}
            onAdmitAll={waiting.length > 1 ? () => dispatch(admitMultiple(waiting)) : undefined}
            requests={waiting.map(({ id, loadableAvatarUrl, name }) => ({
                avatarUrl: loadableAvatarUrl,
                id,
                name,
                onAdmit: () => dispatch(setKnockingParticipantApproval(id, true)),
                onReject: () => dispatch(setKnockingParticipantApproval(id, false))
            }))}
        />
    ) : null;
}
