/*
 * Turns the outcome of loading a shared link into a screen: the children get the detail, a lapsed
 * error shows texts.invalid, and any other failure shows texts.checkNetwork. Without a loading
 * text, Loaded receives undefined.
 */
import type { ComponentChildren } from 'preact';

import { isLapsed, Loaded } from '../foundation/kit';
import type { LoadedValue } from '../foundation/ui';
import type { ShareDetail } from './api';

interface LinkedProps<Detail> {
    of: LoadedValue<Detail>;
    texts: { loading?: string; invalid: string; checkNetwork: string };
    children(detail: Detail): ComponentChildren;
}

/** What the link leads to, or why it leads nowhere. */
export const Linked = <Detail extends ShareDetail>({ of, texts, children }: LinkedProps<Detail>) => (
    <Loaded of={of} loading={texts.loading} failed={isLapsed(of.error) ? texts.invalid : texts.checkNetwork}>
        {children}
    </Loaded>
);
