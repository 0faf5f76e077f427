import type { Icon } from '../../../base/icons/types';
import { ThemedButton } from '../../../base/ui/components/ThemedButton';
import { ThemedIconButton } from '../../../base/ui/components/ThemedIconButton';
import { BUTTON_MODES, BUTTON_TYPES } from '../../../base/ui/constants';
import { navigationStyles, TEXT_COLOR } from '../styles';

interface Props {
    onPress?: () => void;
    /** With an icon the button shows nothing else, and `label` is read out. */
    src?: Icon;
    /** A catalogue key. */
    label?: string;
    disabled?: boolean;
    testID?: string;
    /** The button stands beside another one, and is the one that counts. */
    twoActions?: boolean;
}

/** A button in a screen's header. */
export function HeaderNavigationButton({ disabled, label, onPress, src, testID, twoActions }: Props) {
    if (src) {
        return (
            <ThemedIconButton
                accessibilityLabel={label}
                color={TEXT_COLOR}
                disabled={disabled}
                onPress={onPress}
                src={src}
                testID={testID}
                style={navigationStyles.headerNavigationButton}
            />
        );
    }

    return (
        <ThemedButton
            disabled={disabled}
            labelKey={label}
            labelStyle={[
                twoActions ? navigationStyles.headerNavigationTextBold : navigationStyles.headerNavigationText,
                disabled && navigationStyles.headerNavigationTextDisabled
            ]}
            mode={BUTTON_MODES.TEXT}
            onClick={onPress}
            style={disabled && navigationStyles.headerNavigationDisabled}
            type={BUTTON_TYPES.TERTIARY}
        />
    );
}
