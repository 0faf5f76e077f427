import type { ComponentType } from 'react';

/** Lines on a field of 24 by 24. */
export interface Drawing {
    line: string;
    /** Also fill what the lines enclose. */
    solid?: boolean;
    /** Of the lines, where not 2. */
    width?: number;
}

export interface IconProps {
    fill?: string;
    width?: number;
    height?: number;
    id?: string;
}

/** What `IconView` draws: an icon of the table or any drawing that takes these properties. */
export type Icon = ComponentType<IconProps>;
