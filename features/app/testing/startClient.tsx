import VirelMeetJS, { setBackends, type VirelConference } from 'lib-virel-meet';
import { createMemoryTransport, RoomService, type RoomSettings } from 'lib-virel-meet/room';
import { createRef } from 'react';
import { createRoot } from 'react-dom/client';
import { DeviceEventEmitter } from 'react-native';
import { expect, onTestFinished, vi } from 'vitest';

import { stage } from '../../../local/phone/react-native-web/stage';
import type { AppProps } from '../../base/app/types';
import type { Config } from '../../base/config/types';
import type { HostCommand, HostModules } from '../../base/host/types';
import type { ClientStore } from '../createStore';
import { commandEvent, type HostEvent, playHost } from './playHost';

Object.assign(stage.modules, playHost([]));

// Loaded here, where no test's time runs, and after the modules are in place.
const { App } = await import('../components/App');

/** The played deployment: its rooms lie below this address. */
export const SERVER = 'https://meet.test/';
const HOSTS = { domain: 'meet.test', muc: 'conference.meet.test' };

/** Whether a part of the screen takes no taps yet, or no longer: a `TapShield` is drawn after it. */
export function isShielded(id: string): boolean {
    const part = document.querySelector(`[data-testid="${id}"]`);

    return [...document.querySelectorAll('[data-testid=tapShield]')].some(
        shield => part?.compareDocumentPosition(shield) === Node.DOCUMENT_POSITION_FOLLOWING
    );
}

interface Options {
    props?: AppProps;
    /** Laid over the played modules; undefined takes one away. Features look for them when the store is made. */
    hostModules?: Partial<HostModules>;
    /** How rooms start; the library tells what can be set. */
    room?: RoomSettings;
    /** What the deployment's configuration says; null for one that can't be reached. */
    config?: Config | null;
}

/**
 * Starts the real client as a host does, with the host's modules and the rooms played in memory. It ends with the test;
 * what it stored stays for the next start in the same file.
 */
export async function startClient({ config = {}, hostModules, props = {}, room = {} }: Options = {}) {
    const deployment = { config };
    const events: HostEvent[] = [];
    const service = new RoomService({ settingsFor: () => room });
    const transport = createMemoryTransport(service);

    Object.assign(stage.modules, playHost(events), hostModules);
    setBackends({ createPeer: undefined, mediaDevices: undefined, transport });
    serveConfig(deployment);

    const app = createRef<InstanceType<typeof App>>();
    const container = document.body.appendChild(document.createElement('div'));
    const root = createRoot(container);
    const draw = (next: AppProps) => root.render(<App ref={app} {...next} />);
    const stop = () => {
        root.unmount();
        container.remove();
    };

    /** Settles when nothing is under way between the clients and their rooms. */
    const settled = async () => {
        for (let turn = 0; turn < 3; turn++) {
            await transport.settled();
            await new Promise(resolve => setTimeout(resolve, 0));
        }
    };

    // Dialogs and sheets lie beside the client's own element.
    const find = (id: string) => document.querySelector<HTMLElement>(`[data-testid="${id}"]`);

    const appears = (id: string) =>
        vi.waitFor(() => {
            const parts = [...document.querySelectorAll<HTMLElement>('[data-testid]')];

            return (
                find(id) ??
                expect.fail(`No "${id}" on the screen, only ${parts.map(part => part.dataset.testid).join(', ')}`)
            );
        });

    /** What is closed may stay a moment, and keeps the back key until it is gone. */
    const vanishes = (id: string) => vi.waitFor(() => expect(find(id)).toBeNull());

    onTestFinished(async () => {
        stop();
        await transport.settled();
        vi.unstubAllGlobals();
    });
    draw(props);

    const store = await vi.waitFor(() => {
        const mounted = app.current?.state.store;

        if (!mounted?.getState()['features/base/app'].app) {
            throw new Error('The client does not start');
        }

        return mounted as ClientStore;
    });

    return {
        /** Waits for a part of the screen, named as in `find`. */
        appears,
        /** What is on the screen. */
        container,
        /** Its `config` can be changed, or taken away. */
        deployment,
        /** Sends a command as the host does. */
        emit: (command: HostCommand, args: object = {}) => DeviceEventEmitter.emit(commandEvent(command), args),
        /** Somebody else comes, with a client of their own. */
        async enter(room: string, name: string): Promise<VirelConference> {
            const connection = new VirelMeetJS.VirelConnection({ hosts: HOSTS });

            connection.connect();
            await settled();
            const conference = connection.initVirelConference(room);

            conference.setDisplayName(name);
            conference.join();
            await settled();

            return conference;
        },
        /** Everything that the host was told, in order. */
        events,
        /** The rooms and everybody in them; `playParticipant` of the library's room brings more people. */
        service,
        /** A part of the screen by its `testID`; a toolbar button has its label's key as such. */
        find,
        /** Presses a part of the screen as soon as it is there. */
        press: async (id: string) => (await appears(id)).click(),
        settled,
        stop,
        store,
        transport,
        vanishes,
        /** Changes the properties with which the host started the client. */
        update: draw
    };
}

function serveConfig(deployment: { config: Config | null }) {
    // Most tests are about the meeting, not about the screen before it.
    const defaults = {
        prejoinConfig: { enabled: false },
        hosts: HOSTS,
        bosh: '/xmpp'
    };

    vi.stubGlobal('fetch', async (url: unknown) =>
        deployment.config && /^https:\/\/meet\.test\/(.*\/)?config\.js/.test(String(url))
            ? new Response(`var config = ${JSON.stringify({ ...defaults, ...deployment.config })};`)
            : new Response('', { status: 404 })
    );
}
