import type { ComponentType } from 'preact';
import { useEffect, useRef, useState } from 'preact/hooks';

import { Tabs } from '../ui';

/** Gets what follows its own name in the path. */
export type PartView = ComponentType<{ path: string }>;

interface ContainerProps {
    views: Record<string, PartView>;
    /** "members/42" shows the view "members" and hands it "42". */
    path: string;
}

/** One of several views at a time. Each keeps its state once shown; a path that names none changes nothing. */
export function Container({ views, path }: ContainerProps) {
    const shown = useRef(new Map<string, string>());
    const front = useRef('');
    const [name, ...rest] = path.split('/');

    if (Object.keys(views).includes(name)) {
        front.current = name;
        shown.current.set(name, rest.join('/'));
    }

    return (
        <>
            {[...shown.current].map(([each, inner]) => {
                const View = views[each];

                return (
                    <div key={each} hidden={each !== front.current}>
                        <View path={inner} />
                    </div>
                );
            })}
        </>
    );
}

interface TabbarProps {
    tabs: { route: string; title: string; view: PartView }[];
    /** The tab to begin with, or to go to; the first one if not given. */
    path?: string;
}

/** A container with a tab for each view. */
export function Tabbar({ tabs, path = tabs[0].route }: TabbarProps) {
    const [chosen, choose] = useState(path);
    const views: ContainerProps['views'] = {};

    useEffect(() => choose(path), [path]);
    for (const { route, view } of tabs) {
        views[route] = view;
    }

    return (
        <>
            <Tabs
                tabs={tabs.map(({ route, title }) => ({ id: route, title }))}
                selected={chosen.split('/')[0]}
                onSelect={choose}
            />
            <Container views={views} path={chosen} />
        </>
    );
}
