import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';

import { LANGUAGES } from '../../base/i18n/constants';
import { Container } from '../../base/ui/components/Container';
import { screen } from '../../mobile/navigation/routes';
import { goBack, navigate } from '../../mobile/navigation/settingsNavigation';
import { useScreenHeader } from '../../mobile/navigation/useScreenHeader';
import { settingsStyles } from '../styles';
import { SettingsScreen } from './SettingsScreen';

/** The interface languages, each by its own name. */
export function LanguageSelectScreen({ isInWelcomePage }: { isInWelcomePage?: boolean }) {
    const { i18n, t } = useTranslation();

    useScreenHeader({ onBack: goBack });

    const choose = (language: string) => {
        i18n.changeLanguage(language);
        navigate(screen.settings.main);
    };

    return (
        <SettingsScreen isInWelcomePage={isInWelcomePage}>
            {LANGUAGES.map(language => {
                const isCurrent = language === i18n.language;

                return (
                    <Container
                        key={language}
                        onClick={isCurrent ? undefined : () => choose(language)}
                        style={settingsStyles.language}
                        testID={`language.${language}`}
                    >
                        <Text style={[settingsStyles.languageName, isCurrent && settingsStyles.currentLanguage]}>
                            {t(language, { ns: 'languages' })}
                        </Text>
                    </Container>
                );
            })}
        </SettingsScreen>
    );
}
