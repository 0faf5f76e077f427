import { messages } from '../../servers/reports/messages';
import type { PhoneServices } from '../bridge';
import { ask, toast } from '../layers';
import { phone, update } from '../state';
import { t } from '../texts';
import { askChoice, askDialog, Screen } from '../ui/parts';
import { openView } from '../views';

export const Quorvane_Dialog: PhoneServices['Quorvane_Dialog'] = {
    showLoading: (_, { title = '', block = false }) => update(() => (phone.loading = { title, block })),
    hideLoading: () => update(() => (phone.loading = undefined)),
    showToast: (_, { title, duration }) => toast(title, duration),
    showModal: async (_, { title, content, show_cancel = true, cancel_text, confirm_text }) => ({
        confirm:
            (await askDialog({
                title,
                content,
                cancel: show_cancel ? cancel_text || t('cancel') : undefined,
                confirm: confirm_text || undefined
            })) !== undefined
    }),
    showActionSheet: async (_, { title, items = [] }) => ({ index: await askChoice(title, items) })
};

async function scan() {
    const text = await askDialog({ title: t('scan'), content: t('scanned'), input: '', cancel: t('cancel') });

    if (!text) {
        throw new Error('Nothing was scanned');
    }

    return text;
}

export const Quorvane_BarcodeScanner: PhoneServices['Quorvane_BarcodeScanner'] = {
    async scanner(_, options) {
        const text = await scan();

        // A page that asks for nothing leaves it to the host what a code is good for.
        if (!options && /^https?:/.test(text)) {
            openView(text);
        }

        return text;
    }
};

/** A page may hand over anything as messages. */
function textsOf(json: string): string[] {
    try {
        return JSON.parse(json).map((message: { text?: string }) => message.text || JSON.stringify(message));
    } catch {
        return [json];
    }
}

export const Quorvane_Message: PhoneServices['Quorvane_Message'] = {
    async selectMessages(_, { delivery_ids = [], session_id = 'session-1' }) {
        const ids = await ask<string[]>((done, cancel) => (
            <Screen title={t('pickMessages')} onClose={cancel}>
                <form
                    id='messages'
                    onSubmit={event => {
                        event.preventDefault();
                        done(new FormData(event.currentTarget).getAll('message') as string[]);
                    }}
                >
                    {messages.map(({ id, text }) => (
                        <label class='row' key={id}>
                            <input type='checkbox' name='message' value={id} checked={delivery_ids.includes(id)} />
                            {text}
                        </label>
                    ))}
                    <button type='submit' class='strong wide'>
                        {t('done')}
                    </button>
                </form>
            </Screen>
        ));

        return { result: { delivery_ids: ids, session_id, media_ids: [] } };
    },
    showMultipartMessage: (_, { multipart_message = '[]' }) =>
        void ask<void>((_done, cancel) => (
            <Screen title={t('messages')} onClose={cancel}>
                {textsOf(multipart_message).map(text => (
                    <p class='message-text' key={text}>
                        {text}
                    </p>
                ))}
            </Screen>
        )).catch(() => undefined)
};
