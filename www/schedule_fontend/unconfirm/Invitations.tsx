import { useShown } from '../../foundation/nav';
import { Avatar, Header, useLoaded } from '../../foundation/ui';
import { api, pictureOf } from '../api';
import type { Invitation } from '../api/records';
import { Badge } from '../parts/Badge';
import { told, Waiting } from '../parts/loading';
import { NoSchedules } from '../parts/NoSchedules';
import { openDetail } from '../routes';
import { clockText, dayOf, readTime, shortText } from '../rules/time';

function rangeText({ isFullDay, timeScope: { start, end } }: Invitation) {
    const [from, to] = [readTime(start), readTime(end)];
    const isOneDay = dayOf(from) === dayOf(to);

    if (isFullDay) {
        return isOneDay ? `${shortText(from, true)}（全天）` : `${shortText(from, true)} 至 ${shortText(to, true)}`;
    }

    return `${shortText(from)}-${isOneDay ? clockText(to) : shortText(to)}`;
}

const Cell = ({ invitation }: { invitation: Invitation }) => (
    <li>
        <button type='button' class='schedule-row' onClick={() => openDetail(invitation._id)}>
            <Badge type={invitation.type} />
            <span class='schedule-subject'>
                {invitation.subject}
                <small>{rangeText(invitation)}</small>
            </span>
            <Avatar name={invitation.sponsorInfo.name} src={pictureOf(invitation.sponsorInfo.avatar)} />
        </button>
    </li>
);

/** Who invited the user and still waits for an answer. */
export function Invitations() {
    const invitations = useLoaded(() => told(api.invitations()));

    useShown(({ again }) => {
        if (again) {
            invitations.reload();
        }
    });

    return (
        <>
            <Header title='待确认日程' />
            {!invitations.value ? (
                <Waiting of={invitations} />
            ) : invitations.value.length ? (
                <ul class='card-list'>
                    {invitations.value.map(invitation => (
                        <Cell key={invitation._id} invitation={invitation} />
                    ))}
                </ul>
            ) : (
                <NoSchedules text='没有待确认的日程' />
            )}
        </>
    );
}
