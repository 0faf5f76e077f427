import { type ComponentChildren, isValidElement } from 'preact';
import { useErrorBoundary, useRef, useState } from 'preact/hooks';

import { announcer } from '../nav/changes';

interface GuardedProps {
    record: unknown;
    children: ComponentChildren;
}

function Guarded({ record, children }: GuardedProps) {
    const unreadable = useRef<unknown>(undefined);

    useErrorBoundary(reason => {
        console.error(reason);
        unreadable.current = record;
    });

    // The next answer may bring a better one.
    return unreadable.current === record ? null : children;
}

/** Draws a row for each record that a server gave; one that can't be read is missing alone. */
export function eachRow<T>(records: T[], draw: (record: T, index: number) => ComponentChildren) {
    return records.map((record, index) => {
        try {
            const row = draw(record, index);

            return (
                <Guarded key={isValidElement(row) ? row.key : undefined} record={record}>
                    {row}
                </Guarded>
            );
        } catch (error) {
            console.error(error);

            return null;
        }
    });
}

const [retryPictures, useRetries] = announcer();

export { retryPictures };

function Missing({ onRetry, children }: { onRetry(): void; children: ComponentChildren }) {
    useRetries(onRetry);

    return children;
}

interface PhotoProps {
    src?: string | null;
    class?: string;
    /** Stand where there is no picture, and for one that failed until the user refreshes the list. */
    children?: ComponentChildren;
}

/** A picture from a server. */
export function Photo({ src, class: name, children = <span /> }: PhotoProps) {
    const [failed, setFailed] = useState<string>();

    if (src && failed !== src) {
        return <img class={name} src={src} alt='' loading='lazy' decoding='async' onError={() => setFailed(src)} />;
    }

    return failed ? <Missing onRetry={() => setFailed(undefined)}>{children}</Missing> : children;
}

interface PictureProps {
    src?: string;
    fallback: string;
    class?: string;
}

/** A picture that is replaced by another one when it is missing or fails to load. */
export function Picture({ src, fallback, ...rest }: PictureProps) {
    const name = `picture ${rest.class ?? ''}`;

    return (
        <Photo class={name} src={src}>
            <img class={name} src={fallback} alt='' />
        </Photo>
    );
}

interface AvatarProps {
    /** Not everybody has told one. */
    name: string | null;
    src?: string;
    /** What stands for the name, its first letter if not given. */
    letters?: string;
    /** Of the circle, and of the letters in it. */
    color?: string;
    ink?: string;
}

/** A person, drawn by letters of the name until the picture is there. */
export const Avatar = ({ name, src, letters = [...(name ?? '').trim()][0], color, ink = '#fff' }: AvatarProps) => (
    <Photo class='avatar' src={src}>
        <span class='avatar' aria-hidden='true' style={color && { background: color, color: ink }}>
            {letters}
        </span>
    </Photo>
);

interface RowProps {
    title: ComponentChildren;
    /** A second, quieter line. */
    detail?: ComponentChildren;
    before?: ComponentChildren;
    /** The value at the right end. */
    value?: ComponentChildren;
    /** For a row that is one of several choices. */
    checked?: boolean;
    onClick?(): void;
}

export function Row({ title, detail, before, value, checked, onClick }: RowProps) {
    const content = (
        <>
            {before}
            <span class='row-text'>
                <span class='row-title'>{title}</span>
                {detail && <span class='row-detail'>{detail}</span>}
            </span>
            {value !== undefined && <span class='row-value'>{value}</span>}
        </>
    );

    return (
        <li>
            {onClick ? (
                <button
                    type='button'
                    class={`row ${checked === undefined ? 'link' : 'choice'}`}
                    aria-pressed={checked}
                    onClick={onClick}
                >
                    {content}
                </button>
            ) : (
                <div class='row'>{content}</div>
            )}
        </li>
    );
}

/** A card of rows under an optional heading. */
export const Rows = ({ title, children }: { title?: string; children: ComponentChildren }) => (
    <section class='rows'>
        {title && <h2>{title}</h2>}
        <ul>{children}</ul>
    </section>
);
