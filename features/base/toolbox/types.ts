import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

export interface ButtonStyles {
    /** Colour and `fontSize` (its side) of the icon, and the space around it. */
    iconStyle?: StyleProp<TextStyle>;
    labelStyle?: StyleProp<TextStyle>;
    /** Of the area that takes the press. */
    style?: StyleProp<ViewStyle>;
    /** Shown while held down. */
    underlayColor?: string;
}

/** What bars, sheets and menus may tell a button. */
export interface ToolbarButtonProps {
    styles?: ButtonStyles;
    toggledStyles?: ButtonStyles;
    /** Laid over the others while disabled; null keeps the plain look. */
    disabledStyles?: ButtonStyles | null;
    showLabel?: boolean;
    visible?: boolean;
    disabled?: boolean;
    /** Runs after every press: a sheet closes by it. */
    afterClick?: () => void;
    /** Runs before the button's own behaviour. */
    handleClick?: () => void;
    /** The latter keeps the button from doing anything of its own. */
    notifyMode?: 'ONLY_NOTIFY' | 'PREVENT_AND_NOTIFY';
}
