import { useRef, useState } from 'preact/hooks';

import { useShown } from '../../foundation/nav';
import { Avatar, Failed, Header, Loading } from '../../foundation/ui';
import { api, pictureOf } from '../api';
import type { Invitation } from '../api/records';
import { Badge } from '../parts/Badge';
import { NO_NETWORK, tellFailure } from '../parts/failures';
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
    const [list, setList] = useState<Invitation[]>();
    const [failed, setFailed] = useState(false);
    const running = useRef<AbortController | undefined>(undefined);

    async function load() {
        const mine = new AbortController();

        running.current?.abort();
        running.current = mine;
        setFailed(false);
        try {
            const invitations = await api.invitations(mine.signal);

            if (!mine.signal.aborted) {
                setList(invitations);
            }
        } catch (error) {
            if (!mine.signal.aborted) {
                setFailed(true);
                tellFailure(error, NO_NETWORK);
            }
        }
    }

    useShown(() => {
        load();

        return () => running.current?.abort();
    });

    return (
        <>
            <Header title='待确认日程' />
            {list ? (
                list.length ? (
                    <ul class='card-list'>
                        {list.map(invitation => (
                            <Cell key={invitation._id} invitation={invitation} />
                        ))}
                    </ul>
                ) : (
                    <NoSchedules text='没有待确认的日程' />
                )
            ) : failed ? (
                <Failed onRetry={load} />
            ) : (
                <Loading />
            )}
        </>
    );
}
