import type { ComponentChildren } from 'preact';

/** A value that can only be read. */
export const Info = ({ label, children }: { label: string; children: ComponentChildren }) => (
    <div class='field'>
        <span class='label'>{label}</span>
        <div class='info'>{children}</div>
    </div>
);
