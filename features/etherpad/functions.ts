import type { RootState } from '../base/redux/types';
import { sanitizeUrl } from '../base/util/uri';

export const getSharedDocumentUrl = (state: RootState): string | undefined => state['features/etherpad'].documentUrl;

/** The address of a document that the meeting names, below the deployment's document server or elsewhere on the web. */
export function resolveDocument(state: RootState, name = ''): string | undefined {
    const base = sanitizeUrl(state['features/base/config'].etherpad_base);

    return base && URL.canParse(name, base) ? sanitizeUrl(new URL(name, base))?.href : undefined;
}
