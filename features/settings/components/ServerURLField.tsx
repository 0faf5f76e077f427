import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import { updateSettings } from '../../base/settings/actions';
import { getDefaultURL } from '../../base/settings/functions';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { isServerURLChangeEnabled, normalizeUserInputURL } from '../functions';
import { settingsStyles } from '../styles';

/** The user's own meeting server. What is typed holds at once, and is made whole when the user is done. */
export function ServerURLField() {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    const canChange = useSelector(isServerURLChangeEnabled);
    const defaultURL = useSelector(getDefaultURL);
    const stored = useSelector(state => state['features/base/settings'].serverURL);
    const [text, setText] = useState(stored ?? '');
    const typed = useRef(text);

    const change = (serverURL?: string) => {
        typed.current = serverURL ?? '';
        setText(typed.current);
        dispatch(updateSettings({ serverURL }));
    };

    useEffect(
        () => () => {
            dispatch(updateSettings({ serverURL: normalizeUserInputURL(typed.current) }));
        },
        [dispatch]
    );

    return (
        <LabeledTextField
            autoCapitalize='none'
            customStyles={{ container: settingsStyles.field }}
            disabled={!canChange}
            keyboardType='url'
            label={t('settingsView.serverURL')}
            onBlur={() => change(normalizeUserInputURL(typed.current))}
            onChange={change}
            placeholder={defaultURL}
            testID='settingsView.serverURL'
            textContentType='URL'
            value={text}
        />
    );
}
