import { useState } from 'preact/hooks';

import {
    failureText,
    Loaded,
    type ScreenProps,
    setOrgColorsTheme,
    useDone,
    useLoaded,
    useTitleBar
} from '../../foundation/kit';
import { alert, Rows } from '../../foundation/ui';
import { api } from '../api';
import { orgCodeOf } from '../organization';
import { t } from '../phrases';
import { THEME_KEYS, THEMES, type ThemeKey, themeOf } from '../themes';

export function Skin({ params }: ScreenProps) {
    const code = orgCodeOf(params);
    const settings = useLoaded(() => api.getOrgSetting(code), [code]);
    const [picked, setPicked] = useState<ThemeKey>();
    const [busy, setBusy] = useState(false);
    const done = useDone();
    const chosen = picked ?? themeOf(settings.value?.theme_settings?.theme);

    async function submit() {
        setBusy(true);
        try {
            await api.setOrgSkin(code, chosen);
            // The theme is kept now; a host that can't change at once takes it at its next start.
            setOrgColorsTheme(code, chosen).catch(() => undefined);
            await done(t('Skin.message.settingSuccess'));
        } catch (error) {
            await alert(failureText(error, t('Skin.message.settingFailed')));
        }
        setBusy(false);
    }

    useTitleBar({
        title: t('Skin.header.title'),
        right: settings.value && [
            { title: t('Skin.header.submit'), hook: 'pageHooks.setSkin', disabled: busy, onTap: submit }
        ]
    });

    return (
        <Loaded of={settings}>
            {() => (
                <Rows>
                    {THEME_KEYS.map(key => (
                        <li key={key} style={{ '--accent': THEMES[key][0] }}>
                            <button
                                type='button'
                                class='row choice'
                                aria-pressed={key === chosen}
                                onClick={() => setPicked(key)}
                            >
                                <span class='row-text'>{t(`Skin.colors.${key}`)}</span>
                                <span class='swatches'>
                                    {THEMES[key].map(color => (
                                        <i key={color} style={{ background: color }} />
                                    ))}
                                </span>
                            </button>
                        </li>
                    ))}
                </Rows>
            )}
        </Loaded>
    );
}
