/*
 * Binds a text field straight to `serverURL` in the settings, with no local copy. Each keystroke
 * is stored as typed, and `complete` replaces the raw text by its normalized form on blur and on
 * unmount.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import type { Thunk } from '../../base/redux/types';
import { updateSettings } from '../../base/settings/actions';
import { getDefaultURL } from '../../base/settings/functions';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { isServerURLChangeEnabled, normalizeUserInputURL } from '../functions';
import { settingsStyles } from '../styles';

const complete = (): Thunk => (dispatch, getState) => {
    const { serverURL } = getState()['features/base/settings'];

    dispatch(updateSettings({ serverURL: normalizeUserInputURL(serverURL) }));
};

/** The user's own meeting server. What is typed holds at once, and is made whole when the user is done. */
export function ServerURLField() {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    const canChange = useSelector(isServerURLChangeEnabled);
    const defaultURL = useSelector(getDefaultURL);
    const serverURL = useSelector(state => state['features/base/settings'].serverURL);

    // Covers a screen that closes without a blur event. `void` keeps the cleanup from returning
    // the result of the dispatch.
    useEffect(() => () => void dispatch(complete()), [dispatch]);

    return (
        <LabeledTextField
            autoCapitalize='none'
            customStyles={{ container: settingsStyles.field }}
            disabled={!canChange}
            keyboardType='url'
            label={t('settingsView.serverURL')}
            onBlur={() => dispatch(complete())}
            onChange={text => dispatch(updateSettings({ serverURL: text }))}
            placeholder={defaultURL}
            testID='settingsView.serverURL'
            textContentType='URL'
            value={serverURL ?? ''}
        />
    );
}
