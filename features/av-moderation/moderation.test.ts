import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { setAudioMuted } from '../base/media/actions';
import { isAudioMuted } from '../base/media/functions';
import { muteLocal } from '../video-menu/actions';
import { AUDIO_MODERATION_NOTIFICATION_ID } from './constants';

test('who is muted speaks again when a moderator lets them, and not by a leave from before', async () => {
    const client = await playDeployment();
    const dora = await client.enter('daily', 'Dora');
    const own = () => client.getState()['features/base/conference'].conference!.myUserId();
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
    expect(client.getState()['features/notifications'].notifications.map(({ uid }) => uid)).toContain(
        AUDIO_MODERATION_NOTIFICATION_ID
    );

    dora.avModerationApprove('audio', own());
    await client.settle();
    expect(await unmute()).toBe(true);

    // The next meeting has rules of its own.
    dora.avModerationReject('audio', own());
    await client.settle();
    expect(await unmute()).toBe(false);
    await client.open('other');
    expect(await unmute()).toBe(true);
});
