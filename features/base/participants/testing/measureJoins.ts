/*
 * Plays a whole meeting in memory and times how long the client takes to digest people who join.
 * The client's store is first brought into the room through the same actions that lead to a real
 * conference. Then, for each size, the room is filled up, and groups join and leave again while
 * the clock runs for the joining alone. The service, the transport and the store are shared by all
 * sizes, so what one size leaves in the room is there for the next.
 */
import { setBackends } from 'lib-virel-meet';
import { createMemoryTransport, playParticipant, type Room, RoomService } from 'lib-virel-meet/room';

import { createStore } from '../../../app/createStore';
import { setRoom } from '../../conference/actions';
import { connectAndJoin } from '../../conference/join';
import { setLocationURL } from '../../connection/actions';
import { clientResized } from '../../responsive-ui/actions';
import { getParticipantCount } from '../functions';

const ROOM = 'measured';
/** So many join in one go. Of all rounds a good one counts: the machine has other things to do as well. */
const GROUP = 20;
const ROUNDS = 40;

/**
 * Microphones come muted and cameras do not.
 */
const sourceFor = (type: 'audio' | 'video') => ({ muted: type === 'audio', streamId: `${type}-stream`, type });

function join(room: Room, number: number) {
    const id = `person-${Math.random().toString(36).slice(2)}`;

    return playParticipant(room, {
        id,
        name: `${'LKAZMB'[number % 6]}. ${number}`,
        sources: {
            [`${id}-a0`]: sourceFor('audio'),
            [`${id}-v0`]: { ...sourceFor('video'), videoType: 'camera' }
        }
    });
}

/**
 * What it costs the whole client, without its screens, when one more person with microphone and camera joins a room of
 * the given sizes. In milliseconds.
 */
export async function measureJoins(sizes = [50, 500]): Promise<Record<number, number>> {
    const service = new RoomService({ settingsFor: () => ({}) });
    const transport = createMemoryTransport(service);
    const store = createStore();
    // Work may go back and forth between the transport and timers, so one wait is not enough: each
    // of the five turns lets both have a go.
    const settled = async () => {
        for (let turn = 0; turn < 5; turn++) {
            await transport.settled();
            await new Promise(resolve => setTimeout(resolve, 0));
        }
    };

    setBackends({ createPeer: undefined, mediaDevices: undefined, transport });
    store.dispatch({ type: 'APP_WILL_MOUNT', app: { props: {} } });
    store.dispatch(clientResized(390, 844));
    store.dispatch(setLocationURL(new URL(`https://meet.test/${ROOM}`)));
    store.dispatch({ type: 'SET_CONFIG', config: { hosts: { domain: 'meet.test' } } });
    store.dispatch(setRoom(ROOM));
    store.dispatch(connectAndJoin());

    const isJoined = () => store.getState()['features/base/conference'].conference;

    // Gives up after 100 goes; the check below then throws instead of measuring an empty room.
    for (let turn = 0; turn < 100 && !isJoined(); turn++) {
        await settled();
    }
    const room = service.getRoom(ROOM);

    if (!room || !isJoined()) {
        throw new Error('The client did not reach the room');
    }
    const costs: Record<number, number> = {};
    let joined = 0;

    // Sizes have to ascend, because those who fill the room stay. With 500 before 50, the second
    // loop would add nobody and measure 50 in a room of 500.
    for (const size of sizes) {
        while (getParticipantCount(store.getState()) < size) {
            join(room, joined++);
            await transport.settled();
        }
        const rounds: number[] = [];

        for (let round = 0; round < ROUNDS; round++) {
            const start = performance.now();
            const people = Array.from({ length: GROUP }, () => join(room, joined++));

            await transport.settled();
            // Taken before the group leaves, so that neither the removals nor the longer wait
            // after them count.
            rounds.push((performance.now() - start) / GROUP);
            for (const { id } of people) {
                room.remove(id);
            }
            await settled();
        }
        // Sorted from fast to slow, 40 rounds give index 10: the eleventh fastest, which a few
        // disturbed rounds don't shift.
        costs[size] = rounds.sort((a, b) => a - b)[ROUNDS >> 2];
    }

    return costs;
}
