import type { ComponentChildren } from 'preact';

import { LIMITS } from '../limits';

interface PicturesProps<T> {
    pictures: T[];
    keyOf(picture: T): string;
    onPreview?(index: number): void;
    /** On a form pictures can be taken away and added. */
    onDelete?(picture: T): void;
    onAdd?(): void;
    children(picture: T): ComponentChildren;
}

/** Pictures as squares, three in a row. */
export const Pictures = <T,>({ pictures, keyOf, onPreview, onDelete, onAdd, children }: PicturesProps<T>) => (
    <ul class='pictures'>
        {pictures.map((picture, index) => (
            <li key={keyOf(picture)}>
                <button
                    type='button'
                    class='picture-tile'
                    aria-label={`查看图片 ${index + 1}`}
                    disabled={!onPreview}
                    onClick={() => onPreview?.(index)}
                >
                    {children(picture)}
                </button>
                {onDelete && (
                    <button
                        type='button'
                        class='picture-delete'
                        aria-label={`删除图片 ${index + 1}`}
                        onClick={() => onDelete(picture)}
                    />
                )}
            </li>
        ))}
        {onAdd && (
            // It stays in its list, where no second tap reaches it when a picture has made room.
            <li hidden={pictures.length >= LIMITS.pictures}>
                <button type='button' class='picture-tile add' onClick={onAdd}>
                    上传图片
                </button>
            </li>
        )}
    </ul>
);
