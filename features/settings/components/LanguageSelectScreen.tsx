/*
 * Lists the languages of `LANGUAGES` as rows and marks the one in use. Pressing another row
 * switches i18next to it and returns to the main settings screen.
 */
import { useTranslation } from 'react-i18next';

import { LANGUAGES } from '../../base/i18n/constants';
import { ChoiceRow } from '../../base/ui/components/ChoiceRow';
import { screen } from '../../mobile/navigation/routes';
import { goBack, navigate } from '../../mobile/navigation/settingsNavigation';
import { useScreenHeader } from '../../mobile/navigation/useScreenHeader';
import { SettingsScreen } from './SettingsScreen';

/** The interface languages, each by its own name. */
export function LanguageSelectScreen({ isInWelcomePage }: { isInWelcomePage?: boolean }) {
    const { i18n, t } = useTranslation();

    useScreenHeader({ onBack: goBack });

    // The promise of `changeLanguage` isn't awaited, so navigation starts at once. Components that
    // use `useTranslation` render again when i18next reports the new language.
    const choose = (language: string) => {
        i18n.changeLanguage(language);
        navigate(screen.settings.main);
    };

    return (
        <SettingsScreen isInWelcomePage={isInWelcomePage}>
            {LANGUAGES.map(language => {
                // The marked row gets no `onPress`, so pressing it neither sets the language again
                // nor leaves the screen.
                const isCurrent = language === i18n.language;

                return (
                    <ChoiceRow
                        isChosen={isCurrent}
                        key={language}
                        label={t(language, { ns: 'languages' })}
                        onPress={isCurrent ? undefined : () => choose(language)}
                        testID={`language.${language}`}
                    />
                );
            })}
        </SettingsScreen>
    );
}
