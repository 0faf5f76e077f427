/*
 * Shows the name of the interface language beside an arrow, and opens the language screen of the
 * settings' own navigator when pressed. The name is translated through the `languages` namespace.
 */
import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';

import { IconView } from '../../base/icons/components/IconView';
import { IconArrowRight } from '../../base/icons/constants';
import { AppTheme } from '../../base/theme/constants';
import { Container } from '../../base/ui/components/Container';
import { screen } from '../../mobile/navigation/routes';
import { navigate } from '../../mobile/navigation/settingsNavigation';
import { settingsStyles } from '../styles';

/** Names the interface language, which is English on a phone whose own we don't know, and leads to the others. */
export function LanguageButton() {
    // `i18n.languages` lists the codes i18next searches for a text, in order of preference, so its
    // first entry is the language in use and the later ones are fallbacks.
    const { i18n, t } = useTranslation();

    return (
        <Container
            onClick={() => navigate(screen.settings.language)}
            style={settingsStyles.languageButton}
            testID='settings.language'
        >
            <Text numberOfLines={1} style={settingsStyles.languageName}>
                {t(i18n.languages[0], { ns: 'languages' })}
            </Text>
            <IconView color={AppTheme.palette.icon01} size={24} src={IconArrowRight} />
        </Container>
    );
}
