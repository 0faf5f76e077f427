import type { ComponentChildren } from 'preact';

import { Icon } from './Icon';

/** In place of a list without entries. */
export const NoSchedules = ({ text, children }: { text: string; children?: ComponentChildren }) => (
    <div class='state'>
        <span class='no-schedules'>
            <Icon name='calendar' size={36} />
        </span>
        <p>{text}</p>
        {children}
    </div>
);
