/*
 * Plays follow-me through in a simulated deployment, from both sides: the client follows a
 * moderator, leads others itself, and meets a second moderator who leads at the same time. Each
 * test sends commands or dispatches actions and then lets the client settle, since the effects
 * arrive asynchronously and the state would be read too early otherwise.
 */
import { expect, test } from 'vitest';

import { setFollowMe } from '../base/conference/actions';
import { playDeployment } from '../base/conference/testing/playDeployment';
import { pinParticipant } from '../base/participants/actions';
import { getPinnedParticipant } from '../base/participants/functions';
import { FOLLOW_ME_COMMAND } from './constants';
import { isFollowMeActive } from './functions';

test('a moderator is followed, and nobody else', async () => {
    const client = await playDeployment();
    // Dora enters before the client and Emil, and the test relies on her being the moderator.
    const dora = await client.enter('daily', 'Dora');

    await client.open('daily');
    const emil = await client.enter('daily', 'Emil');
    const layout = { attributes: { filmstripVisible: false, nextOnStage: emil.myUserId(), tileViewEnabled: false } };

    // Emil sends the very layout that Dora sends next, so only the sender's role can explain the
    // different outcomes.
    emil.sendCommand(FOLLOW_ME_COMMAND, layout);
    await client.settle();
    expect(isFollowMeActive(client.getState())).toBe(false);

    dora.sendCommand(FOLLOW_ME_COMMAND, layout);
    await client.settle();
    expect(client.getState()['features/filmstrip'].visible).toBe(false);
    expect(getPinnedParticipant(client.getState())?.name).toBe('Emil');

    // Nobody has the id 'later', so the client keeps looking for that participant once a second.
    // The off command must end this waiting and leave Emil pinned.
    dora.sendCommand(FOLLOW_ME_COMMAND, { attributes: { ...layout.attributes, nextOnStage: 'later' } });
    await client.settle(2000);
    dora.sendCommandOnce(FOLLOW_ME_COMMAND, { attributes: { off: true } });
    await client.settle();
    expect(isFollowMeActive(client.getState())).toBe(false);
    expect(getPinnedParticipant(client.getState())?.name).toBe('Emil');

    // Who is no moderator any more could not end it.
    dora.sendCommand(FOLLOW_ME_COMMAND, layout);
    await client.settle();
    expect(isFollowMeActive(client.getState())).toBe(true);
    // Taking the role away has to end the following by itself, without any further command from
    // her.
    client.room('daily')!.setRole(client.room('daily')!.get(dora.myUserId()), 'participant');
    await client.settle();
    expect(isFollowMeActive(client.getState())).toBe(false);
});

test('a moderator shows the others the own layout, while that is wanted', async () => {
    const client = await playDeployment();
    const received: object[] = [];

    await client.open('daily');
    const emil = await client.enter('daily', 'Emil');

    emil.addCommandListener(FOLLOW_ME_COMMAND, ({ attributes }) => received.push(attributes));
    client.dispatch(pinParticipant(emil.myUserId()));
    await client.settle();
    // Pinning alone sends nothing as long as follow-me is not switched on.
    expect(received).toEqual([]);

    client.dispatch(setFollowMe(true));
    await client.settle();
    expect(received).toEqual([expect.objectContaining({ nextOnStage: emil.myUserId() })]);
    client.dispatch(setFollowMe(false));
    await client.settle();
    // Attributes travel as text: what was sent as the boolean true is received as 'true'.
    expect(received.at(-1)).toEqual({ off: 'true' });
});

test('two moderators who want to be followed at the same moment come to rest', async () => {
    const client = await playDeployment();
    // Counts Dora's replies. The limit of 50 in the listener stops an endless exchange, so that a
    // regression fails at the final expectation instead of running on.
    let answers = 0;

    await client.open('daily');
    const dora = await client.enter('daily', 'Dora');
    const emil = await client.enter('daily', 'Emil');
    const lead = (nextOnStage?: string) => dora.sendCommand(FOLLOW_ME_COMMAND, { attributes: { nextOnStage } });

    client.room('daily')!.setRole(client.room('daily')!.get(dora.myUserId()), 'moderator');
    client.dispatch(setFollowMe(true));
    await client.settle();
    // Her client does as this one.
    dora.addCommandListener(FOLLOW_ME_COMMAND, ({ attributes }, id) => {
        if (id !== dora.myUserId() && answers++ < 50) {
            lead(attributes.nextOnStage);
        }
    });
    client.dispatch(pinParticipant(emil.myUserId()));
    // Sent without settling after the client's own pin, so that the two layouts cross.
    lead(dora.myUserId());
    await client.settle(1000);
    expect(answers).toBeLessThan(5);
});
