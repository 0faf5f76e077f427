import type { RootState } from '../base/redux/types';
import { sendToService } from '../base/util/serviceClient';
import { redactURL } from '../base/util/uri';
import { logger } from './logger';
import type { BrandingData } from './types';

/** The room's name together with its tenant's, as branding services know it. */
export function extractFqnFromPath(state: RootState): string {
    const pieces = state['features/base/connection'].locationURL?.pathname.split('/') ?? [];

    return (pieces.length > 2 ? pieces.slice(-2).join('/') : pieces[1]) ?? '';
}

/** Where the deployment keeps its branding; nothing when it has none. */
export function getDynamicBrandingUrl(state: RootState): string | undefined {
    const { brandingDataUrl, dynamicBrandingUrl } = state['features/base/config'];
    const room = extractFqnFromPath(state);

    if (dynamicBrandingUrl) {
        return dynamicBrandingUrl;
    }

    return brandingDataUrl && room ? `${brandingDataUrl}?conferenceFqn=${encodeURIComponent(room)}` : undefined;
}

const text = (value: unknown) => (typeof value === 'string' ? value : undefined);

/** What a phone can use of the record that a branding service sent. */
export function toBrandingData(record: Record<string, any>): Partial<BrandingData> {
    const { avatarBackgrounds = [], backgroundColor, backgroundImageUrl, brandedIcons } = record;
    const { didPageUrl, inviteDomain, labels, showGiphyIntegration } = record;

    return {
        avatarBackgrounds: Array.isArray(avatarBackgrounds)
            ? avatarBackgrounds.filter(color => !String(color).includes('linear-gradient'))
            : avatarBackgrounds,
        backgroundColor: text(backgroundColor),
        backgroundImageUrl: text(backgroundImageUrl),
        brandedIcons,
        didPageUrl: text(didPageUrl),
        inviteDomain: text(inviteDomain),
        labels,
        showGiphyIntegration
    };
}

/** The drawings behind the addresses, by icon name. One that can't be had is left out. */
export async function fetchCustomIcons(addresses: Record<string, string>): Promise<Record<string, string>> {
    const icons: Record<string, string> = {};

    for (const [name, url] of Object.entries(addresses)) {
        try {
            icons[name] = await sendToService(url);
        } catch (error) {
            logger.error(`Error fetching ${redactURL(url)}:`, error);
        }
    }

    return icons;
}
