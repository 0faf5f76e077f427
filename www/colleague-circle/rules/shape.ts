import type { TopicPicture } from '../api/records';

export type Shape = 'height-width-much' | 'width-height-much' | 'height-width' | 'normal';

/** How a picture that stands alone is laid out: very long ones are cropped, broad ones get more room. */
export function shapeOf({ width, height }: Pick<TopicPicture, 'width' | 'height'>): Shape {
    if (!width || !height) {
        return 'normal';
    }
    if (height / width > 3) {
        return 'height-width-much';
    }
    if (width / height > 3) {
        return 'width-height-much';
    }

    return height < width ? 'height-width' : 'normal';
}
