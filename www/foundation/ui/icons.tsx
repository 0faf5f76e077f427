interface IconProps<Name> {
    name: Name;
    size?: number;
}

/** An app's line drawings: `const Icon = lineIcons({ close: 'M6 6l12 12…' })`, each a path on a field of 24 by 24. */
export const lineIcons =
    <Name extends string>(shapes: Record<Name, string>) =>
    ({ name, size = 20 }: IconProps<Name>) => (
        <svg class='icon' width={size} height={size} viewBox='0 0 24 24' aria-hidden='true'>
            <path d={shapes[name]} />
        </svg>
    );
