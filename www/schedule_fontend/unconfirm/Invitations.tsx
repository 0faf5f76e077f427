/*
 * Lists the open invitations, each with its sponsor's picture and time span. One loaded value
 * feeds the page, and it is fetched anew when the page is shown again, on a return, or when a
 * change is told while the user is here.
 */
import { useHere, useReturn, useShown } from '../../foundation/nav';
import { Avatar, Empty, eachRow, Header } from '../../foundation/ui';
import { api, pictureOf } from '../api';
import { useChanges } from '../changes';
import { useTold, Waiting } from '../parts/loading';
import { ScheduleRow } from '../parts/ScheduleRow';
import { spanText } from '../rules/time';

/** Who invited the user and still waits for an answer. */
export function Invitations() {
    const isHere = useHere();
    const invitations = useTold(api.invitations);

    // The first showing is skipped, since useTold already loads the list then.
    useShown(({ again }) => {
        if (again) {
            invitations.reload();
        }
    });
    useReturn(() => isHere() && invitations.renew());
    // What was still on its way when the user came back here.
    useChanges(() => isHere() && invitations.reload());

    // No value and an empty list are different cases: the first leaves the page to Waiting, the
    // second says that there are no invitations.
    return (
        <>
            <Header title='待确认日程' />
            {!invitations.value ? (
                <Waiting of={invitations} />
            ) : invitations.value.length ? (
                <ul class='card-list'>
                    {eachRow(invitations.value, invitation => (
                        <ScheduleRow key={invitation._id} schedule={invitation} detail={spanText(invitation, true)}>
                            <Avatar
                                name={invitation.sponsorInfo?.name ?? ''}
                                src={pictureOf(invitation.sponsorInfo?.avatar)}
                            />
                        </ScheduleRow>
                    ))}
                </ul>
            ) : (
                <Empty text='没有待确认的日程' />
            )}
        </>
    );
}
