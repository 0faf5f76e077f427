/*
 * Runs the client's store against a room service in memory, for tests. The store loads its
 * configuration through a stubbed `fetch` and reaches the service through the library's transport.
 * Time is faked, so nothing moves until `settle` advances it; `open` and `enter` do that
 * themselves.
 */
import VirelMeetJS, { setBackends, type VirelConference } from 'lib-virel-meet';
import {
    createMemoryTransport,
    type Room,
    RoomService,
    type RoomServiceOptions,
    type RoomSettings
} from 'lib-virel-meet/room';
import { onTestFinished, vi } from 'vitest';

import { createStore } from '../../../app/createStore';
import { appNavigate } from '../../../meeting-entry/actions';
import { appWillMount, appWillUnmount } from '../../app/actions';
import type { Config } from '../../config/types';

interface Setup {
    config?: Config;
    identify?: RoomServiceOptions['identify'];
    rooms?: Record<string, RoomSettings>;
}

/** A deployment in memory and the client's store in front of it, without screens. Time is played too. */
export async function playDeployment({ config, identify, rooms = {} }: Setup = {}) {
    vi.useFakeTimers();
    // Registered first, so it also runs if the setup fails later on. The app is unmounted while
    // time is still faked, so that the timers this leaves can be run before real time returns.
    onTestFinished(async () => {
        store.dispatch(appWillUnmount(app));
        await vi.runOnlyPendingTimersAsync();
        vi.useRealTimers();
        vi.unstubAllGlobals();
        vi.restoreAllMocks();
    });

    const service = new RoomService({ identify, settingsFor: name => rooms[name] ?? {} });
    const transport = createMemoryTransport(service);
    // The merge is shallow: a `hosts` given by the test replaces the default one entirely.
    const configuration = { hosts: { domain: 'meet.test' }, prejoinConfig: { enabled: false }, ...config };

    setBackends({ createPeer: undefined, mediaDevices: undefined, transport });
    // Each request gets the same script, whatever its address. `JSON.stringify` drops undefined
    // values and functions, so those in `config` don't reach the client.
    vi.stubGlobal('fetch', async () => new Response(`var config = ${JSON.stringify(configuration)};`));

    const app = { props: {} };
    const store = createStore();
    /** Lets happen what needs no waiting. */
    const settle = (milliseconds = 100) => vi.advanceTimersByTimeAsync(milliseconds);

    store.dispatch(appWillMount(app));
    await settle();

    return {
        ...store,
        settle,
        transport,
        async open(address: string) {
            store.dispatch(appNavigate(`https://meet.test/${address}`));
            await settle();
        },
        /** Somebody else comes, with a client of their own. */
        async enter(room: string, name: string, login?: { id: string; password: string }): Promise<VirelConference> {
            // This participant uses the library directly, past the store, on a connection of its
            // own to the same service.
            const connection = new VirelMeetJS.VirelConnection({ hosts: { domain: 'meet.test' } });

            connection.connect(login);
            await settle();
            const conference = connection.initVirelConference(room);

            conference.setDisplayName(name);
            conference.join();
            await settle();

            return conference;
        },
        room: (name: string): Room | undefined => service.getRoom(name),
        rooms: () => service.getRooms(),
        // Undefined when there is no such room, unlike an empty list.
        names: (name: string) => service.getRoom(name)?.people.map(each => each.name)
    };
}
