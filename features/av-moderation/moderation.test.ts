import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { setAudioMuted } from '../base/media/actions';
import { isAudioMuted } from '../base/media/functions';
import { muteLocal } from '../video-menu/actions';
import { ASKED_TO_UNMUTE_NOTIFICATION_ID, AUDIO_MODERATION_NOTIFICATION_ID } from './constants';

test('who is muted speaks again when a moderator lets them, and not by a leave from before', async () => {
    const client = await playDeployment();
    const dora = await client.enter('daily', 'Dora');
    const own = () => client.getState()['features/base/conference'].conference!.myUserId();
    const notices = () => client.getState()['features/notifications'].notifications.map(({ uid }) => uid);
    const unmute = async () => {
        client.dispatch(setAudioMuted(true));
        await client.settle();
        client.dispatch(muteLocal(false, 'audio'));
        await client.settle();

        return !isAudioMuted(client.getState());
    };

    await client.open('daily');
    dora.avModerationApprove('audio', own());
    await client.settle();
    expect(await unmute()).toBe(true);

    dora.enableAVModeration('audio');
    await client.settle();
    expect(await unmute()).toBe(false);
    expect(notices()).toContain(AUDIO_MODERATION_NOTIFICATION_ID);

    client.dispatch(setAudioMuted(true));
    dora.avModerationApprove('audio', own());
    await client.settle(60_000);
    expect(notices()).toContain(ASKED_TO_UNMUTE_NOTIFICATION_ID);
    expect(await unmute()).toBe(true);
    expect(notices()).not.toContain(ASKED_TO_UNMUTE_NOTIFICATION_ID);

    // The next meeting has rules of its own.
    dora.avModerationReject('audio', own());
    await client.settle();
    expect(await unmute()).toBe(false);
    await client.open('other');
    expect(await unmute()).toBe(true);
});
