import type { ComponentChildren } from 'preact';

import type { LoadedValue } from '../foundation/ui';
import { Failed, Loading } from '../foundation/ui';
import { isInvalid, type ShareDetail } from './api';

interface LinkedProps<Detail> {
    of: LoadedValue<Detail>;
    texts: { loading?: string; invalid: string; checkNetwork: string };
    children(detail: Detail): ComponentChildren;
}

/** What the link leads to, or why it leads nowhere. */
export function Linked<Detail extends ShareDetail>({ of, texts, children }: LinkedProps<Detail>) {
    const { value, error, reload } = of;

    if (value) {
        return <>{children(value)}</>;
    }
    if (error === undefined) {
        return <Loading text={texts.loading} />;
    }

    return isInvalid(error) ? <Failed text={texts.invalid} /> : <Failed text={texts.checkNetwork} onRetry={reload} />;
}
