import { useState } from 'preact/hooks';

import { isUnanswered } from '../../foundation/http';
import {
    failureText,
    Loaded,
    orMade,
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
    const load = async () => themeOf((await api.getOrgSetting(code)).theme_settings?.theme);
    const theme = useLoaded(load, [code]);
    const [picked, setPicked] = useState<ThemeKey>();
    const [busy, setBusy] = useState(false);
    const done = useDone();
    const chosen = picked ?? theme.value;

    async function submit(wanted: ThemeKey) {
        setBusy(true);
        try {
            await orMade(api.setOrgSkin(code, wanted), async error => isUnanswered(error) && (await load()) === wanted);
            // The theme is kept now; a host that can't change at once takes it at its next start.
            setOrgColorsTheme(code, wanted).catch(() => undefined);
            await done(t('Skin.message.settingSuccess'));
        } catch (error) {
            await alert(failureText(error, t('Skin.message.settingFailed')));
        }
        setBusy(false);
    }

    useTitleBar({
        title: t('Skin.header.title'),
        right: chosen && [
            { title: t('Skin.header.submit'), hook: 'pageHooks.setSkin', disabled: busy, onTap: () => submit(chosen) }
        ]
    });

    return (
        <Loaded of={theme}>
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
