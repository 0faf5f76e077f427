/** The colours there are. The numbers of a family rise from dark to light. */
export const colors = {
    error03: '#7A141F',
    error04: '#A21B29',
    error05: '#CB2233',
    error06: '#D83848',
    error08: '#F24D5F',

    primary01: '#00112D',
    primary02: '#00225A',
    primary03: '#003486',
    primary04: '#0045B3',
    primary05: '#0056E0',
    primary06: '#246FE5',
    primary07: '#4687ED',
    primary08: '#99BBF3',
    primary09: '#CCDDF9',

    surface01: '#040404',
    surface02: '#141414',
    surface03: '#292929',
    surface04: '#3D3D3D',
    surface05: '#525252',
    surface06: '#666',
    surface07: '#858585',
    surface08: '#A3A3A3',
    surface09: '#C2C2C2',
    surface10: '#E0E0E0',
    surface11: '#FFF',

    success04: '#189B55',
    success05: '#1EC26A',

    warning05: '#F8AE1A',
    warning06: '#FFD600',

    support01: '#FF9B42',
    support02: '#F96E57',
    support03: '#DF486F',
    support04: '#B23683',
    support05: '#73348C',
    support06: '#6A50D3',
    support07: '#4380E2',
    support08: '#00A8B3',
    support09: '#2AA076'
} as const;

/** What the colours are for: components use these names only. */
const palette = {
    uiBackground: colors.surface01,
    ui01: colors.surface02,
    ui02: colors.surface03,
    ui03: colors.surface04,
    ui04: colors.surface05,
    ui05: colors.surface06,
    ui06: colors.surface07,
    ui07: colors.surface08,
    ui08: colors.surface09,
    ui09: colors.surface10,
    ui10: colors.surface11,

    action01: colors.primary06,
    action01Hover: colors.primary07,
    action01Active: colors.primary04,
    action02: colors.surface10,
    action02Hover: colors.surface11,
    action02Active: colors.surface09,
    actionDanger: colors.error05,
    actionDangerHover: colors.error06,
    actionDangerActive: colors.error04,
    action03: 'transparent',
    action03Hover: colors.surface04,
    action03Active: colors.surface03,
    disabled01: colors.surface09,
    focus01: colors.primary07,

    link01: colors.primary07,
    link01Hover: colors.primary08,
    link01Active: colors.primary06,

    text01: colors.surface11,
    text02: colors.surface09,
    text03: colors.surface07,
    text04: colors.surface01,
    textError: colors.error08,

    icon01: colors.surface11,
    icon02: colors.surface09,
    icon03: colors.surface07,
    icon04: colors.surface01,
    iconError: colors.error06,

    field01: colors.surface04,

    success01: colors.success05,
    success02: colors.success04,
    warning01: colors.warning05,
    warning02: colors.warning06,

    support01: colors.support01,
    support02: colors.support02,
    support03: colors.support03,
    support04: colors.support04,
    support05: colors.support05,
    support06: colors.support06,
    support07: colors.support07,
    support08: colors.support08,
    support09: colors.support09
} as const;

/**
 * Both weights are strings, and `as const` keeps their types as '400' and '600'. Widened to
 * `string`, they would no longer fit the `fontWeight` of a React Native text style.
 */
const font = { weightRegular: '400', weightSemiBold: '600' } as const;

/**
 * Takes size, line height and letter spacing in that order: `regular(12, 16, 0.16)` gives a size
 * of 12 on a line of 16, and a call with two numbers gets a spacing of 0.
 */
const regular = (fontSize: number, lineHeight: number, letterSpacing = 0) =>
    ({ fontSize, lineHeight, fontWeight: font.weightRegular, letterSpacing }) as const;
/**
 * Keeps the argument order of `regular`, so a pair made from the same numbers differs in weight
 * alone and takes the same line height.
 */
const bold = (fontSize: number, lineHeight: number, letterSpacing = 0) =>
    ({ fontSize, lineHeight, fontWeight: font.weightSemiBold, letterSpacing }) as const;

/**
 * Each line height is larger than its font size. At the same size, the long body styles have 4
 * points more per line than the short ones: 24 against 20 at size 14, 26 against 22 at size 16.
 * Only the labels spread their letters.
 */
const typography = {
    labelRegular: regular(12, 16, 0.16),
    labelBold: bold(12, 16, 0.16),

    bodyShortRegular: regular(14, 20),
    bodyShortBold: bold(14, 20),
    bodyShortRegularLarge: regular(16, 22),
    bodyShortBoldLarge: bold(16, 22),

    bodyLongRegular: regular(14, 24),
    bodyLongRegularLarge: regular(16, 26),
    bodyLongBold: bold(14, 24),
    bodyLongBoldLarge: bold(16, 26),

    heading1: bold(54, 64),
    heading2: bold(42, 50),
    heading3: bold(32, 40),
    heading4: bold(28, 36),
    heading5: bold(20, 28),
    heading6: bold(16, 26)
};

/** By step: step 2 is 8 points and step 3 is 16, the two used most. */
const spacing = [0, 4, 8, 16, 24, 32, 40, 48, 56, 64, 72, 80, 88, 96, 104, 112, 120, 128] as const;

/**
 * The radii are plain numbers, so 50 rounds a box fully only up to 100 points a side. The shadow
 * lies inside the box: its offset of -1px with no blur leaves a sharp, faint white line along the
 * bottom edge.
 */
const shape = {
    borderRadius: 6,
    circleRadius: 50,
    boxShadow: 'inset 0px -1px 0px rgba(255, 255, 255, 0.15)'
} as const;

/**
 * `spacing` is read by index, not by size: `AppTheme.spacing[3]` is 16. From step 2 on, a step is
 * worth (step - 1) * 8, up to 128 at step 17; a computed index beyond that yields undefined.
 * Inserting a value in the middle would shift every later step.
 */
export const AppTheme = { font, palette, shape, spacing, typography };

/** Older colours that a few components still use. */
export const ColorPalette = {
    appBackground: '#111111',
    black: '#111111',
    blue: '#17A0DB',
    blueHighlight: '#1081b2',
    darkGrey: '#555555',
    green: '#40b183',
    lightGrey: '#AAAAAA',
    red: '#D00000',
    transparent: 'rgba(0, 0, 0, 0)',
    white: '#FFFFFF'
} as const;

/**
 * Written in the `rgb(` form that `getRGBAFormat` can parse: with an opacity of 0.5 it becomes
 * 'rgba(227, 79, 86, 0.5)'. A named colour would come back without the opacity.
 */
export const HANGUP_COLOR = 'rgb(227,79,86)';
