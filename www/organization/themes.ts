/** The colours of each theme: its accent, which marks the chosen one, then a darker and a lighter shade. */
export const THEMES = {
    skyblue: ['#1a98ff', '#0f6fc4', '#d6ecff'],
    businessblue: ['#435e87', '#2c4264', '#dde4ee'],
    shakin: ['#8c7f71', '#665b50', '#ece7e0'],
    chinared: ['#c54149', '#942c33', '#f7dedf'],
    glacierblue: ['#00b6dc', '#00869f', '#d3f3fa'],
    blackjadegreen: ['#2c5261', '#1b3844', '#d9e5e9'],
    bluestars: ['#3f7cbf', '#2a5a91', '#dce8f5'],
    vibrantorange: ['#ff9908', '#c87400', '#ffedd1']
} as const;

export type ThemeKey = keyof typeof THEMES;

export const THEME_KEYS = Object.keys(THEMES) as ThemeKey[];

/** The platform may keep a key in other letter case; an unknown one counts as the first theme. */
export const themeOf = (stored?: string | null) =>
    THEME_KEYS.find(key => key === stored?.trim().toLowerCase()) ?? THEME_KEYS[0];
