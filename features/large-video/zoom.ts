import type { PictureSize, VideoTransform } from '../base/media/types';

export interface Point {
    x: number;
    y: number;
}

const MAX_SCALE = 5;
export const NO_TRANSFORM: VideoTransform = { scale: 1, translateX: 0, translateY: 0 };

const clamp = (value: number, limit: number) => Math.min(limit, Math.max(-limit, value));

/**
 * Keeps the scale in bounds, and the picture in the view that it is fitted into: what is moved away leaves no gap, and
 * where the picture is smaller than the view, it stays in the middle. Without a size yet, it fills the view.
 */
export function limitTransform(
    { scale, translateX, translateY }: VideoTransform,
    view: PictureSize,
    picture = view
): VideoTransform {
    const limited = Math.min(MAX_SCALE, Math.max(1, scale));
    const fitted = limited * Math.min(view.width / picture.width, view.height / picture.height);
    // Behind another screen a view may have no size.
    const limit = (side: 'height' | 'width') => Math.max(0, (picture[side] * fitted - view[side]) / 2 || 0);

    return {
        scale: limited,
        translateX: clamp(translateX, limit('width')),
        translateY: clamp(translateY, limit('height'))
    };
}

/** The transform under which what was below the fingers stays below them. Points count from the view's middle. */
export function followFingers(start: VideoTransform, from: Point[], to: Point[]): VideoTransform {
    const [a, b] = [middle(from), middle(to)];
    const grown = from.length > 1 && to.length > 1 ? spread(to) / Math.max(1, spread(from)) : 1;
    const scale = Math.min(MAX_SCALE, Math.max(1, start.scale * grown));
    const factor = scale / start.scale;

    return {
        scale,
        translateX: b.x - (a.x - start.translateX) * factor,
        translateY: b.y - (a.y - start.translateY) * factor
    };
}

const middle = (points: Point[]): Point => ({
    x: points.reduce((sum, { x }) => sum + x, 0) / points.length,
    y: points.reduce((sum, { y }) => sum + y, 0) / points.length
});

const spread = ([a, b]: Point[]): number => Math.hypot(a.x - b.x, a.y - b.y);
