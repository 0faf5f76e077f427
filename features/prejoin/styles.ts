/*
 * Lays these screens out in two ways. In the narrow one the picture takes the top and
 * contentNarrow lies over it as a sheet fixed to the bottom edge; in the wide one picture and
 * content take half the width each. The sheet grows with what it holds, from 280 points up to the
 * full height: on a screen 800 high the picture takes 480, so a sheet taller than 320 covers the
 * picture's lower end. The room's name is placed absolutely at the top and takes no space from the
 * rest.
 */
import type { TextStyle, ViewStyle } from 'react-native';

import { AppTheme } from '../base/theme/constants';

/**
 * roomNameBackdrop appends the digits B3 to palette.ui02 to make it translucent, 179 of 255 or
 * about 0.7, which works only while ui02 is a colour of six hex digits.
 */
const { palette, shape, spacing, typography } = AppTheme;

/**
 * Shared by control and error, so that an error bar is as wide as the controls. Both also have a
 * maxWidth of 100%, which narrows them where the parent offers less than 352.
 */
const CONTROL_WIDTH = 352;
/** How much of an upright screen's height the picture takes; the controls may cover its lower end. */
export const VIDEO_SHARE = 0.6;
/**
 * The height below counts one line of text: the top offset of roomNameArea, the line height of
 * heading6, and the padding of roomNameBackdrop above and below. Whoever changes one of those
 * styles must change the sum with it.
 */
const ROOM_NAME_WIDTH = 241;
/** With the space above it. */
export const ROOM_NAME_HEIGHT = spacing[3] + typography.heading6.lineHeight + 2 * spacing[1];

/** The layout of the screens before a meeting: pre-join, lobby and the warning of an unsafe room name. */
export const preJoinStyles = {
    screen: {
        backgroundColor: palette.uiBackground,
        flex: 1
    } as ViewStyle,

    largeVideoNarrow: {
        height: `${100 * VIDEO_SHARE}%`,
        width: '100%'
    } as ViewStyle,
    largeVideoWide: {
        height: '100%',
        width: '50%'
    } as ViewStyle,

    contentNarrow: {
        alignItems: 'center',
        backgroundColor: palette.uiBackground,
        borderTopLeftRadius: spacing[3],
        borderTopRightRadius: spacing[3],
        bottom: 0,
        justifyContent: 'center',
        maxHeight: '100%',
        minHeight: 280,
        paddingHorizontal: spacing[3],
        paddingVertical: spacing[3],
        position: 'absolute',
        width: '100%',
        zIndex: 1
    } as ViewStyle,
    contentWide: {
        alignItems: 'center',
        height: '100%',
        justifyContent: 'center',
        paddingHorizontal: spacing[3],
        position: 'absolute',
        right: 0,
        width: '50%'
    } as ViewStyle,

    scroller: {
        flexGrow: 0,
        width: '100%'
    } as ViewStyle,
    controls: {
        alignItems: 'center',
        gap: spacing[2]
    } as ViewStyle,
    toolbox: {
        alignItems: 'center',
        flexDirection: 'row',
        height: 60,
        justifyContent: 'space-between',
        width: 148
    } as ViewStyle,
    control: {
        maxWidth: '100%',
        width: CONTROL_WIDTH
    } as ViewStyle,
    input: {
        textAlign: 'center'
    } as TextStyle,
    error: {
        backgroundColor: palette.actionDanger,
        borderRadius: shape.borderRadius,
        maxWidth: '100%',
        paddingHorizontal: spacing[3],
        paddingVertical: spacing[2],
        width: CONTROL_WIDTH
    } as ViewStyle,
    errorText: {
        ...typography.bodyShortRegular,
        color: palette.text01,
        textAlign: 'center'
    } as TextStyle,

    roomNameArea: {
        alignItems: 'center',
        left: 0,
        paddingHorizontal: spacing[3],
        position: 'absolute',
        right: 0,
        top: spacing[3]
    } as ViewStyle,
    roomNameBackdrop: {
        backgroundColor: `${palette.ui02}B3`,
        borderRadius: shape.borderRadius,
        maxWidth: '100%',
        paddingHorizontal: spacing[3],
        paddingVertical: spacing[1]
    } as ViewStyle,
    roomName: {
        ...typography.heading6,
        color: palette.text01,
        maxWidth: ROOM_NAME_WIDTH,
        textAlign: 'center'
    } as TextStyle,

    warningNarrow: {
        flex: 1,
        paddingHorizontal: spacing[3]
    } as ViewStyle,
    warningWide: {
        flex: 1,
        marginLeft: spacing[6],
        paddingHorizontal: spacing[8]
    } as ViewStyle,
    warningContent: {
        alignItems: 'center',
        flexGrow: 1,
        gap: spacing[3],
        justifyContent: 'center',
        // Room for the meeting's name, which stands above.
        paddingBottom: spacing[3],
        paddingTop: spacing[9]
    } as ViewStyle,
    warningBelow: {
        alignItems: 'center',
        gap: spacing[4]
    } as ViewStyle,
    warningBeside: {
        alignItems: 'center',
        flexDirection: 'row',
        gap: spacing[3]
    } as ViewStyle,
    warningIcon: {
        alignItems: 'center',
        backgroundColor: palette.warning02,
        borderRadius: spacing[9] / 2,
        height: spacing[9],
        justifyContent: 'center',
        width: spacing[9]
    } as ViewStyle,
    warningText: {
        ...typography.bodyLongRegularLarge,
        color: palette.text01,
        flexShrink: 1,
        textAlign: 'center'
    } as TextStyle
};
