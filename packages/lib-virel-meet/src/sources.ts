import type { MediaType, VideoType } from './types';

/** Source names tell owner, kind and place: "1f0c-a0" is a microphone, "-v0" a camera, "-v1" a screen. */
export function makeSourceName(owner: string, type: MediaType, videoType?: VideoType): string {
    return `${owner}-${type === 'audio' ? 'a0' : videoType === 'desktop' ? 'v1' : 'v0'}`;
}

export function parseSourceName(
    name: string
): { owner: string; mediaType: MediaType; videoType?: VideoType } | undefined {
    const [, owner, kind, place] = /^(.+)-([av])([01])$/.exec(name) ?? [];
    if (!owner) {
        return undefined;
    }
    if (kind === 'a') {
        return { owner, mediaType: 'audio' };
    }
    return { owner, mediaType: 'video', videoType: place === '0' ? 'camera' : 'desktop' };
}
