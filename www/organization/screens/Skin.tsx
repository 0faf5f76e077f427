import { useState } from 'preact/hooks';

import { failureText, goBack, Loaded, type ScreenProps, useLoaded, useTitleBar } from '../../foundation/kit';
import { setOrgColorsTheme } from '../../foundation/kit/platform';
import { alert, Rows, toast } from '../../foundation/ui';
import { api } from '../api';
import { orgCodeOf } from '../organization';
import { t } from '../phrases';
import { type ThemeKey, themeOf, themes } from '../themes';

export function Skin({ params }: ScreenProps) {
    const code = orgCodeOf(params);
    const settings = useLoaded(() => api.getOrgSetting(code), [code]);
    const [picked, setPicked] = useState<ThemeKey>();
    const [busy, setBusy] = useState(false);
    const chosen = picked ?? themeOf(settings.value?.theme_settings?.theme);

    async function submit() {
        setBusy(true);
        try {
            await api.setOrgSkin(code, chosen);
            toast(t('Skin.message.settingSuccess'), 'success');
            // The theme is kept now; a host that can't change at once takes it at its next start.
            setOrgColorsTheme(code, chosen).catch(() => undefined);
            goBack();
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
                    {themes().map(({ key, name, colors }) => (
                        <li key={key} style={{ '--accent': colors[0] }}>
                            <button
                                type='button'
                                class='row choice'
                                aria-pressed={key === chosen}
                                onClick={() => setPicked(key)}
                            >
                                <span class='row-text'>{name}</span>
                                <span class='swatches'>
                                    {colors.map(color => (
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
