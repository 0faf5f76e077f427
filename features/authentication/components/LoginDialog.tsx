/*
 * Collects a user name and password and turns them into one of two requests: raising the user's
 * role in a conference the client already knows, or connecting and joining afresh. What is typed
 * lives in local state, while progress and failures come back through the redux state of the
 * connection and of the login.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { connectAndJoin } from '../../base/conference/join';
import { toJid } from '../../base/connection/functions';
import { DialogFrame } from '../../base/dialog/components/DialogFrame';
import { useModalDialog } from '../../base/dialog/hooks';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { authenticateAndUpgradeRole, cancelLogin } from '../actions';
import { USERNAME_EXAMPLE } from '../constants';
import { getLoginMessage } from '../loginMessage';

/** Stays open until the login succeeds: others hide it then. */
export function LoginDialog() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const connection = useSelector(state => state['features/base/connection']);
    const login = useSelector(state => state['features/authentication']);
    const hosts = useSelector(state => state['features/base/config'].hosts);
    const { authRequired, conference, membersOnly } = useSelector(state => state['features/base/conference']);
    // The Cancel button and the back action share this path. Whether giving up also leaves the
    // meeting is settled by the middleware.
    const { cancel } = useModalDialog({ onCancel: () => dispatch(cancelLogin()) });
    const [username, setUsername] = useState('');
    const [password, setPassword] = useState('');

    const jid = toJid(username, hosts);
    // Two kinds of attempt count: a connection being set up, and a role upgrade whose promise is
    // still in the state.
    const busy = Boolean(connection.connecting || login.thenableWithCancel);
    // A connection error takes precedence over a login error. The typed values go along because a
    // refusal is shown only while they equal the refused ones.
    const message = getLoginMessage({ busy, error: connection.error ?? login.error, login, typed: { jid, password } });
    const disabled = busy || !username;
    const submit = () => {
        // With none of these three there is nothing to upgrade, so a new connection is made
        // instead.
        const target = authRequired ?? conference ?? membersOnly;

        // The password field's submit key calls this too, whatever the button's state. Without the
        // check it could start a second login while one is running.
        if (!disabled) {
            dispatch(target ? authenticateAndUpgradeRole(jid, password, target) : connectAndJoin(jid, password));
        }
    };

    return (
        <DialogFrame
            buttons={[
                { label: t('dialog.Cancel'), onPress: cancel, testID: 'dialog.cancel' },
                { label: t('dialog.Ok'), onPress: submit, disabled, testID: 'dialog.confirm' }
            ]}
            message={message && t(message.key, message.params)}
            onBack={cancel}
            title={t('dialog.login')}
        >
            <LabeledTextField
                accessibilityLabel={t('dialog.user')}
                autoCapitalize='none'
                autoFocus
                keyboardType='email-address'
                onChange={text => setUsername(text.trim())}
                placeholder={USERNAME_EXAMPLE}
                testID='login.username'
                value={username}
            />
            <LabeledTextField
                accessibilityLabel={t('dialog.userPassword')}
                autoCapitalize='none'
                onChange={setPassword}
                onSubmitEditing={submit}
                placeholder={t('dialog.userPassword')}
                secureTextEntry
                testID='login.password'
                value={password}
            />
        </DialogFrame>
    );
}
