import { type Params, parseFragment, parseQuery } from '../../foundation/page/address';

/** What another app hands over to be posted. */
export interface SharedPage {
    url: string;
    /** An address, or a media id. */
    icon: string;
    summary: string;
}

export type Entry = { orgId?: string } & (
    | { kind: 'feed' }
    /** The page of a colleague, by the host's user id. */
    | { kind: 'person'; userId: string }
    | ({ kind: 'share' } & SharedPage)
);

/** What is no escape stays, such as the sign in "100%". */
const decode = (text: string) =>
    text.replace(/(%[\da-f]{2})+/gi, escapes => {
        try {
            return decodeURIComponent(escapes);
        } catch {
            return escapes;
        }
    });

/** Shared addresses come escaped once or twice, or in the older way that writes "%u4F60". */
const decodeShared = (text: string) =>
    decode(decode(text)).replace(/%u([\da-f]{4})/gi, (_, code) => String.fromCharCode(Number.parseInt(code, 16)));

/** Reads "?type={share}&url={http://…}&summary={…}", where a value may hold anything but a closing brace. */
function formatShareUrl(fragment: string): Params | undefined {
    const text = decodeShared(fragment);
    const params: Params = {};

    text.replace(/[?&]?([^?&={}]+)=\{([^}]*)\}/g, (pair, name, value) => {
        params[name] = value;

        return pair;
    });

    return params.type === 'share' ? params : undefined;
}

type PageAddress = Pick<Location, 'search' | 'hash'>;

/** The page's own parameters. What stands in braces are those of the address that is shared. */
export const ownParams = ({ search, hash }: PageAddress): Params => ({
    ...parseQuery(search),
    ...parseFragment(hash.replace(/(\{|%(25)?7B).*?(\}|%(25)?7D)/gi, '')).params
});

/** What the page was opened for. */
export function readEntry({ search, hash }: PageAddress): Entry {
    const plain = ownParams({ search, hash });
    const shared = formatShareUrl(hash);
    const orgId = shared?.orgId || plain.orgId || undefined;

    if (hash.indexOf('userId') >= 0 && plain.userId) {
        return { kind: 'person', userId: plain.userId, orgId };
    }
    if (shared) {
        const { url = '', icon = '', summary } = shared;

        return { kind: 'share', url, icon, summary: summary || url, orgId };
    }

    return { kind: 'feed', orgId };
}
