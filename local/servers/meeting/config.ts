/** A deployment's configuration with every address that this process answers. `origin` is how the client came here. */
export function makeConfig(origin: string, room: string) {
    // Every address below starts from the origin the client used, so a client that came by another
    // host name or port gets addresses with that same name and port.
    const base = `${origin}/meeting`;
    const { host } = new URL(origin);
    // With the case folded, "Branded-Talk" counts as branded; "my-branded" does not, because only
    // the start of the name is tested.
    const plain = room.toLowerCase();

    // Replacing just the leading `http` turns https into wss as well. `{room}` and `{state}` have
    // no dollar sign, so they stay in the text as literal placeholders. Spreading `false` adds no
    // keys, so only rooms that begin with "needs-token" get the two token addresses.
    return {
        // The same for all, so that people meet whatever host name their phone has.
        hosts: { domain: 'quorvane.local', muc: 'conference.quorvane.local' },
        websocket: `${origin.replace(/^http/, 'ws')}/meeting/socket`,
        bosh: `${base}/socket`,
        p2p: { enabled: true, stunServers: [] },
        resolution: 720,
        startLastN: -1,
        enableForcedReload: true,
        prejoinConfig: { enabled: false },
        deploymentInfo: { region: 'local', userRegion: 'local', shard: host },
        dynamicBrandingUrl: plain.startsWith('branded') ? `${base}/branding` : undefined,
        vaasTokenUrl: base,
        vaasConferenceCreatorUrl: `${base}/customer`,
        ...(plain.startsWith('needs-token') && {
            tokenAuthUrl: `${base}/token?room={room}&state={state}`,
            tokenLogoutUrl: `${base}/logged-out`
        }),

        peopleSearchUrl: `${base}/people`,
        peopleSearchQueryTypes: ['user', 'room'],
        dialOutAuthUrl: `${base}/dial-out/allowed`,
        dialOutRegionUrl: `${base}/dial-out/regions`,
        inviteServiceUrl: `${base}/invitations`,
        inviteServiceCallFlowsUrl: `${base}/invitations`,
        sipInviteUrl: `${base}/sip-invitations`,
        dialInNumbersUrl: `${base}/dial-in/numbers`,
        dialInConfCodeUrl: `${base}/dial-in/code`,
        recordingSharingUrl: `${base}/recordings`,
        webhookProxyUrl: `${base}/hooks`,
        salesforceUrl: `${base}/records`,

        recordingService: { enabled: true, sharingEnabled: true },
        recordings: { suggestRecording: plain.startsWith('suggests-recording') },
        liveStreaming: { enabled: true },
        transcription: { enabled: true, useAppLanguage: true },
        whiteboard: { enabled: true, collabServerBaseUrl: base },
        etherpad_base: `${base}/documents/`,
        giphy: { enabled: true, proxyUrl: `${base}/`, sdkKey: 'local' },
        dropbox: { appKey: 'local' }
    };
}

export function writeConfig(config: object): string {
    // JSON.stringify leaves out undefined values, so an ordinary room has no `dynamicBrandingUrl`
    // at all. The tests strip exactly this beginning and end before they parse the rest, so a
    // change here needs one there.
    return `var config = ${JSON.stringify(config, null, 4)};\n`;
}
