import { useEffect, useRef } from 'preact/hooks';

interface TabsProps {
    tabs: { id: string; title: string }[];
    selected: string;
    onSelect(id: string): void;
}

/** A row of tabs that scrolls sideways when they are many; the selected one moves into sight. */
export function Tabs({ tabs, selected, onSelect }: TabsProps) {
    const bar = useRef<HTMLDivElement>(null);

    // biome-ignore lint/correctness/useExhaustiveDependencies: another tab may lie out of sight.
    useEffect(() => {
        const tab = bar.current!.querySelector<HTMLElement>('[aria-selected=true]');

        if (tab) {
            bar.current!.scrollLeft = tab.offsetLeft - (bar.current!.clientWidth - tab.clientWidth) / 2;
        }
    }, [selected]);

    return (
        <div ref={bar} class='tabs' role='tablist'>
            {tabs.map(({ id, title }) => (
                <button type='button' role='tab' key={id} aria-selected={id === selected} onClick={() => onSelect(id)}>
                    {title}
                </button>
            ))}
        </div>
    );
}
