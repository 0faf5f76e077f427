/*
 * Follows two requests through a meeting with two clients: the one under test and Emil, who starts
 * without moderator rights. It checks that his answer counts only once he is a moderator, and that
 * the notice shrinks and goes as requests are answered.
 */
import { events } from 'lib-virel-meet';
import { askForPromotion } from 'lib-virel-meet/room';
import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { answerNotification } from '../notifications/actions';
import { VISITORS_PROMOTION_NOTIFICATION_ID } from '../notifications/constants';
import { getPromotionRequests } from './functions';

test('visitors who want to take part are told until a moderator has answered', async () => {
    const client = await playDeployment();
    const notice = () =>
        client
            .getState()
            ['features/notifications'].notifications.find(({ uid }) => uid === VISITORS_PROMOTION_NOTIFICATION_ID)
            ?.props;

    await client.open('daily');
    const emil = await client.enter('daily', 'Emil');
    // Only the first id, Vera's, is kept; Emil's answers below are about her.
    const [id] = [askForPromotion(client.room('daily')!, 'Vera'), askForPromotion(client.room('daily')!, 'Walter')];

    await client.settle();
    expect(notice()).toMatchObject({ titleArguments: { waitingParticipants: 2 } });

    emil.sendEndpointMessage('', { type: 'visitors', action: 'promotion-response', approved: true, id });
    await client.settle();
    // Emil isn't a moderator yet, so his answer is ignored and both requests stay.
    expect(getPromotionRequests(client.getState())).toHaveLength(2);

    // Who becomes a moderator now learns of them as well.
    const told: unknown[] = [];

    emil.on(events.conference.VISITORS_MESSAGE, ({ nick }) => told.push(nick));
    client.room('daily')!.setRole(client.room('daily')!.get(emil.myUserId()!), 'moderator');
    await client.settle();
    expect(told).toEqual(['Vera', 'Walter']);
    // The same answer now counts: Vera's request goes and Walter's is left.
    emil.sendMessage({ type: 'visitors', action: 'promotion-response', approved: true, id });
    await client.settle();
    expect(notice()).toMatchObject({ title: 'Walter' });

    // The notice's first action lets Walter in. With no request left the notice is gone, and both
    // are in the meeting.
    client.dispatch(answerNotification(VISITORS_PROMOTION_NOTIFICATION_ID, notice()!.actions![0]));
    await client.settle();
    expect(notice()).toBeUndefined();
    expect(client.names('daily')).toEqual(expect.arrayContaining(['Vera', 'Walter']));
});
