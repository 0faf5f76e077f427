/*
 * Plays whole meetings against a test deployment and checks what the poll state holds afterwards.
 * Other participants send raw messages, so the readers and handlers are exercised along with the
 * reducer, while the user's side goes through the real actions. After sending, a test awaits
 * settle before it looks at the state, because messages take their way through the played room
 * first. The later tests also take the line down and bring it back, to see which votes and drafts
 * survive.
 */
import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { getParticipantDisplayName } from '../base/participants/functions';
import { updateSettings } from '../base/settings/actions';
import { askPoll, setPollDraft, setPollsOpen, vote } from './actions';
import { countVotes, getPolls, getUnreadPollCount } from './functions';

const answers = ['A', 'B'];

/**
 * Opens the room for the user and lets Ben and Chen enter, in that order. The config is handed to
 * the deployment before anybody joins.
 */
async function meet(config?: object) {
    const client = await playDeployment({ config });

    await client.open('vote');
    const [ben, chen] = [await client.enter('vote', 'Ben'), await client.enter('vote', 'Chen')];
    const me = client.getState()['features/base/participants'].local!.id;
    // Ids differ from run to run, so they are translated into names that the expectations can
    // spell out.
    const names: Record<string, string> = { [me]: 'me', [ben.myUserId()]: 'Ben', [chen.myUserId()]: 'Chen' };

    return {
        ...client,
        ben,
        chen,
        // Gives one row for each poll: question, asker, then the voters of each answer joined by
        // spaces. An answer that nobody chose gives an empty string, so a fresh poll of the user's
        // reads ['Where?', 'me', '', ''].
        polls: () =>
            getPolls(client.getState()).polls.map(poll => [
                poll.question,
                names[poll.senderId],
                ...poll.answers.map(({ voters }) => voters.map(id => names[id]).join(' '))
            ])
    };
}

test('everybody sees each vote once, and the last one counts', async () => {
    const { ben, chen, dispatch, getState, polls, settle } = await meet();

    dispatch(askPoll('Where?', answers));
    await settle();
    const [{ pollId }] = getPolls(getState()).polls;
    // The chosen answers are of unknown type so that malformed votes can be sent, and voterId lets
    // a sender claim somebody else's id.
    const choose = (who: typeof ben, chosen: unknown, voterId?: string) =>
        who.sendMessage({ type: 'answer-poll', answers: chosen, pollId, voterId });

    expect(polls()).toEqual([['Where?', 'me', '', '']]);
    // Ben may choose both answers. Chen's vote claims Ben's id but is counted as Chen's, and
    // 'both' is no array, so it is dropped and Chen's earlier vote stands.
    dispatch(vote(pollId, [true, false]));
    choose(ben, [true, true]);
    choose(chen, [false, true], ben.myUserId());
    choose(chen, 'both');
    await settle();
    expect(polls()).toEqual([['Where?', 'me', 'me Ben', 'Ben Chen']]);
    // Three people voted and each answer has two of them: 2 / 3 gives 67 percent. The shares may
    // add up to more than 100, as one voter can choose several answers.
    expect(countVotes(getPolls(getState()).polls[0].answers)).toEqual([
        { count: 2, percent: 67 },
        { count: 2, percent: 67 }
    ]);

    // The vote is shorter than the list of answers. The missing second entry counts as not chosen,
    // so Ben goes from both answers.
    choose(ben, [false]);
    await settle();
    expect(polls()).toEqual([['Where?', 'me', 'me', 'Chen']]);
});

test('only whoever asked a poll asks it anew, and old polls change none that is known', async () => {
    const { ben, chen, getState, open, polls, settle } = await meet();
    const ask = (who: typeof ben, question: string) =>
        who.sendMessage({ type: 'new-poll', answers, pollId: 'p', question });
    // Builds one record of an old poll with Chen as its asker. Voters and question can be given in
    // other shapes, to see which of them the reader accepts.
    const old = (id: string, voters: unknown, question: unknown = id) => ({
        answers: [{ name: 'A', voters }],
        id,
        question,
        senderId: chen.myUserId()
    });

    ask(ben, 'First');
    ask(chen, 'Stolen');
    await settle();
    expect(polls()).toEqual([['First', 'Ben', '', '']]);
    // 'p' is known and stays as Ben asked it. 'q' lists its voters as an object keyed by id, 'r'
    // is dropped for its numeric question, and '__proto__' must come through as an ordinary id
    // even without voters.
    chen.sendMessage({
        type: 'old-polls',
        polls: [old('p', []), old('q', { [ben.myUserId()]: 'Ben' }), old('r', [], 7), old('__proto__', undefined)]
    });
    // Ben's own poll starts over and keeps its place at the head of the list, before the two that
    // came later.
    ask(ben, 'Again');
    await settle();
    expect(polls()).toEqual([
        ['Again', 'Ben', '', ''],
        ['q', 'Chen', 'Ben'],
        ['__proto__', 'Chen', '']
    ]);

    // Four arrivals count: 'First', 'q', '__proto__' and 'Again'. A poll asked anew counts once
    // more, while 'Stolen', the old 'p' and 'r' add nothing.
    expect(getUnreadPollCount(getState())).toBe(4);
    await open('next');
    expect([polls(), getUnreadPollCount(getState())]).toEqual([[], 0]);
});

test('what comes while the polls are open is read, and without polls nothing comes', async () => {
    const { ben, dispatch, getState, settle } = await meet();
    // Lets Ben ask a poll under a fresh id and gives the unread count once it has arrived.
    const ask = async (pollId: string) => {
        ben.sendMessage({ type: 'new-poll', answers, pollId, question: '?' });
        await settle();

        return getUnreadPollCount(getState());
    };

    expect(await ask('a')).toBe(1);
    // Opening sets the count back to 0 and it stays there while the polls are open. After closing,
    // 'c' is therefore the first unread one again, not the third.
    dispatch(setPollsOpen(true));
    expect(await ask('b')).toBe(0);
    dispatch(setPollsOpen(false));
    expect(await ask('c')).toBe(1);

    dispatch({ type: 'OVERWRITE_CONFIG', config: { disablePolls: true } });
    // The count stays at 1 because 'd' is dropped before it reaches the reducer.
    expect(await ask('d')).toBe(1);
});

test('many polls are one notice, and heard unless the deployment silences what comes in', async () => {
    const { ben, dispatch, getState, settle } = await meet();
    // Sends ten polls in a row with ids such as 'a0' to 'a9', and gives what the sound state holds
    // for the sound afterwards. That value serves as a mark: if it is the same after the next
    // flood, nothing was played in between.
    const flood = async (name: string) => {
        for (let count = 0; count < 10; count++) {
            ben.sendMessage({ type: 'new-poll', answers, pollId: `${name}${count}`, question: '?' });
        }
        await settle(1000);

        return getState()['features/base/sounds'].INCOMING_MSG_SOUND;
    };

    // The user's switch for message sounds is off, and the polls are heard all the same; only the
    // deployment's disabledSounds silences them below.
    dispatch(updateSettings({ soundsIncomingMessage: false }));
    const heardAt = await flood('a');

    expect(heardAt).toBeGreaterThan(0);
    dispatch({ type: 'OVERWRITE_CONFIG', config: { disabledSounds: ['INCOMING_MSG_SOUND'] } });
    expect(await flood('b')).toBe(heardAt);
    // Both floods of ten are kept as polls, although they share a single notification.
    expect(getPolls(getState()).polls).toHaveLength(20);
    expect(
        getState()['features/notifications'].notifications.filter(
            ({ props }) => props.titleKey === 'polls.notification.title'
        )
    ).toHaveLength(1);
});

test('a vote counts on after the line was lost, and stays the only one', async () => {
    // This test takes the transport itself, which meet does not need, so that it can cut the line.
    const { dispatch, enter, getState, open, settle, transport } = await playDeployment();
    const poll = () => {
        const [{ answers: options, isVoteFinal, lastVote, senderId }] = getPolls(getState()).polls;

        return {
            isVoteFinal,
            lastVote,
            sender: getParticipantDisplayName(getState(), senderId),
            votes: options.map(({ voters }) => voters.length)
        };
    };

    dispatch(updateSettings({ displayName: 'Anna' }));
    await open('vote');
    await enter('vote', 'Ben');
    dispatch(askPoll('Where?', answers));
    await settle();
    dispatch(vote(getPolls(getState()).polls[0].pollId, [true, false]));
    await settle();

    transport.setDown(true);
    await settle();
    // Whoever asks now keeps what they wrote.
    expect(dispatch(askPoll('When?', answers))).toBe(false);
    // Long enough for the client to notice the loss, upon which the polls are cleared.
    await settle(30_000);
    expect(getPolls(getState()).polls).toEqual([]);
    transport.setDown(false);
    await settle(60_000);
    // The poll returns among the old ones. The vote from before the loss still counts as one, is
    // recognised as the user's, and is final, since it belongs to the former id.
    expect(poll()).toEqual({ isVoteFinal: true, lastVote: [true, false], sender: 'Anna', votes: [1, 0] });
});

test('what was begun while the line was away is there after the return, and each vote counts once', async () => {
    const { dispatch, enter, getState, open, settle, transport } = await playDeployment();
    const state = () => getPolls(getState());
    const votes = () => state().polls.map(poll => poll.answers.map(({ voters }) => voters.length));
    const write = (question: string) =>
        dispatch(setPollDraft({ question, options: answers.map((text, key) => ({ key, text })) }));
    // Takes the line down, acts before the client has had time to notice, then waits through the
    // loss and the return. What act sends is thus begun on a line that is already dead.
    const loseLine = async (act: () => void) => {
        transport.setDown(true);
        act();
        await settle(30_000);
        transport.setDown(false);
        await settle(60_000);
    };

    await open('vote');
    await enter('vote', 'Ben');
    for (const question of ['Where?', 'When?']) {
        write(question);
        dispatch(askPoll(question, answers));
        await settle();
    }
    // The form is empty again once a poll that was sent has come back.
    expect(state().draft).toBeUndefined();
    dispatch(vote(state().polls[0].pollId, [true, false]));
    await settle();

    await loseLine(() => {
        dispatch(vote(state().polls[1].pollId, [false, true]));
        write('Who?');
        dispatch(askPoll('Who?', answers));
    });
    // The second vote never reached the room while the line was down. It was kept in votesUnderway
    // and sent again when the poll came back without it.
    expect(votes()).toEqual([
        [1, 0],
        [0, 1]
    ]);
    expect(state().polls[1]).toMatchObject({ lastVote: [false, true], showResults: true });
    expect(state().draft?.question).toBe('Who?');
    // A second loss finds both votes already in the room, so neither may be sent once more.
    await loseLine(() => undefined);
    expect(votes()).toEqual([
        [1, 0],
        [0, 1]
    ]);

    // Another meeting has no use for a draft or a pending vote of the last one.
    await open('next');
    expect([state().draft, state().votesUnderway]).toEqual([undefined, {}]);
});
