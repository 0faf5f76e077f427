import { useState } from 'preact/hooks';

import { confirm } from '../../foundation/ui';
import { aliasAccount, me, useAccounts } from '../accounts';
import { t } from '../phrases';
import { askAlias } from '../routes';

/** Under which account the post goes out. Who has no alias yet can make one on the way. */
export function useAlias() {
    useAccounts();
    const [hidden, hide] = useState(() => me().isMajia);

    return {
        hidden,
        async toggle(wanted: boolean) {
            if (!wanted || aliasAccount()) {
                hide(wanted);
            } else if (
                await confirm(t('publish.message.createShadowId'), {
                    ok: t('publish.button.ok'),
                    cancel: t('publish.button.cancel')
                })
            ) {
                // The user may come back without one.
                hide(Boolean(await askAlias()));
            }
        }
    };
}
