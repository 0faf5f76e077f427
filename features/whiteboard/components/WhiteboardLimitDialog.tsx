/*
 * Tells the user that the meeting has too many people for a whiteboard, and links to more about
 * the limit if the deployment's configuration has an address for it. The whiteboard's actions open
 * it by name when they refuse to open the board.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { ConfirmationDialog } from '../../base/dialog/components/ConfirmationDialog';
import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { LinkElement } from '../../base/ui/components/LinkElement';
import { sanitizeUrl } from '../../base/util/uri';
import { getWhiteboardLimitUrl } from '../functions';

const { palette, typography } = AppTheme;

/** Too many people are there for a whiteboard. */
export function WhiteboardLimitDialog() {
    const { t } = useTranslation();
    // Without a usable address this is undefined, and the whole sentence with the link is left out
    // below.
    const url = sanitizeUrl(useSelector(getWhiteboardLimitUrl))?.href;

    // As the confirm button is hidden, the cancel button carries the Ok label.
    return (
        <ConfirmationDialog
            cancelLabel='dialog.Ok'
            descriptionKey='dialog.whiteboardLimitContent'
            isConfirmHidden
            title='dialog.whiteboardLimitTitle'
        >
            {url && (
                <Text style={styles.reference}>
                    {` ${t('dialog.whiteboardLimitReference')}\n`}
                    <LinkElement style={styles.link} url={url}>
                        {t('dialog.whiteboardLimitReferenceUrl')}
                    </LinkElement>
                    .
                </Text>
            )}
        </ConfirmationDialog>
    );
}

const styles = StyleSheet.create({
    link: {
        fontWeight: 'bold'
    },
    reference: {
        ...typography.bodyLongRegular,
        color: palette.text02,
        textAlign: 'center'
    }
});
