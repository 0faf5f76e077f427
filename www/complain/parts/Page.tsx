import type { ComponentChildren } from 'preact';

import { useTitleBar } from '../../foundation/nav';
import { Failed, failureText, type LoadedValue, Loading, useLoaded } from '../../foundation/ui';
import { whenStarted } from '../start';
import { HostLoading } from './HostLoading';

function HostTitle({ title }: { title: string }) {
    useTitleBar({ title });

    return null;
}

interface PageProps {
    title: string;
    /** Needs neither host nor servers to be read. */
    atOnce?: boolean;
    children: ComponentChildren;
}

/** Every screen of this app. The host takes its title, and all other calls, once the app has started. */
export function Page({ title, atOnce, children }: PageProps) {
    const { value: started, error } = useLoaded(whenStarted);

    return (
        <>
            {started || atOnce ? (
                children
            ) : error === undefined ? (
                <Loading />
            ) : (
                <Failed text='服务错误' onRetry={() => location.reload()} />
            )}
            {/* After the children, whose requests go first. */}
            {(started || error !== undefined) && <HostTitle title={title} />}
        </>
    );
}

/** What a server told. */
export function Loaded<T>({ of, children }: { of: LoadedValue<T>; children(value: T): ComponentChildren }) {
    if (of.value !== undefined) {
        return <>{children(of.value)}</>;
    }

    return of.error === undefined ? <HostLoading /> : <Failed text={failureText(of.error)} onRetry={of.reload} />;
}
