import { useState } from 'preact/hooks';

import { go, Loaded, nameIn, useLoaded, useTitleBar } from '../../foundation/kit';
import { Empty, Tabs } from '../../foundation/ui';
import { useAdded } from '../actions';
import { api } from '../api';
import { AppItem, FirstSteps, GetButton } from '../parts';
import { t } from '../phrases';
import type { AppCategory, Solution } from '../records';
import { isNew, solutionsIn } from '../rules/solutions';
import type { OpenedFor } from '../start';

/** What the pages behind the list get. */
export interface ChosenSolution {
    org: string;
    solution: Solution;
    category?: AppCategory;
}

export const openPurchase = (chosen: ChosenSolution) => go('page/purchase.html', {}, chosen);

export function Solutions({ org }: OpenedFor) {
    const [tab, setTab] = useState('');
    const page = useLoaded(async () => {
        const categories = await api.solutionCategories(org);

        return { categories, solutions: categories.length ? await api.solutions(org) : [] };
    }, [org]);

    useTitleBar({ title: t('isvName') });
    useAdded(bundle_id => {
        if (page.value) {
            const solutions = page.value.solutions.map(solution =>
                solution.bundle_id === bundle_id ? { ...solution, can_install: false } : solution
            );

            page.change({ ...page.value, solutions });
        }
    });

    return (
        <div class='screen'>
            <Loaded of={page}>
                {({ categories, solutions }) => {
                    const shown = solutionsIn(solutions, tab);

                    return categories.length ? (
                        <>
                            <Tabs
                                tabs={[
                                    { id: '', title: t('tag.all') },
                                    ...categories.map(each => ({ id: each.id, title: nameIn(each) }))
                                ]}
                                selected={tab}
                                onSelect={setTab}
                            />
                            <div class='scroller' key={tab}>
                                {!shown.length && <Empty text={t('message.empty')} />}
                                <ul class='list'>
                                    {shown.map(solution => {
                                        const category = categories.find(({ id }) => id === solution.category_id);
                                        const chosen = { org, solution, category };

                                        return (
                                            <AppItem
                                                key={solution.id}
                                                icon={solution.icon}
                                                isNew={isNew(solution)}
                                                name={solution.name}
                                                intro={solution.intro}
                                                onOpen={() => go('page/detail.html', { isIsvApp: true }, chosen)}
                                            >
                                                <GetButton
                                                    bundle_id={solution.bundle_id}
                                                    isAdded={!solution.can_install}
                                                    text={t('item.purchase')}
                                                    onGet={() => openPurchase(chosen)}
                                                />
                                            </AppItem>
                                        );
                                    })}
                                </ul>
                            </div>
                        </>
                    ) : (
                        <FirstSteps />
                    );
                }}
            </Loaded>
        </div>
    );
}
