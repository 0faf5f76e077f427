/*
 * Searches schedules by subject while the user types. The field changes text at once, subject
 * follows when typing rests, and a new subject starts the request. Results show only while both
 * are equal, so old results never stand under new words.
 */
import { useCallback, useState } from 'preact/hooks';

import { goBack, useHere, useReturn } from '../../foundation/nav';
import { Empty, Header, type LoadedValue, Loading, SearchBar, useSettled } from '../../foundation/ui';
import { api } from '../api';
import type { QueryResult } from '../api/records';
import { applyToResult, useChanges } from '../changes';
import { DayGroups } from '../parts/DayGroups';
import { useTold, Waiting } from '../parts/loading';
import { groupsFrom, placeFound } from '../rules/lists';

/** A pause this long in typing starts the search. */
const PAUSE = 710;
/**
 * Answers an empty subject without a request, and stands in for a missing value in Found.
 */
const NOTHING: QueryResult = { noRepeatSchedules: [], repeatSchedules: [] };

function Found({ of: found }: { of: LoadedValue<QueryResult> }) {
    // Keeps its identity until the result changes, so DayGroups isn't handed a new function at
    // each render.
    const days = useCallback(
        (count: number) => groupsFrom(placeFound(found.value ?? NOTHING, count), count),
        [found.value]
    );

    if (!found.value) {
        return <Waiting of={found} />;
    }

    // Asking with a count of 1 only tells whether there is any group to show; DayGroups gets the
    // function and picks its own counts.
    return days(1).length ? <DayGroups days={days} /> : <Empty text='没有搜索到相应的结果' />;
}

export function Search() {
    const isHere = useHere();
    const [text, setText] = useState('');
    const subject = useSettled(text, PAUSE);
    const found = useTold(async () => (subject ? api.find({ subject }) : NOTHING), [subject]);

    useReturn(() => isHere() && found.renew());
    // News is worked into the loaded result without a new search; before the first result there is
    // nothing to edit.
    useChanges(change => found.value && found.change(applyToResult(found.value, change)));

    return (
        <div class='screen'>
            <Header title='日程列表' />
            <SearchBar value={text} placeholder='请输入搜索条件' clear='清空' autofocus onChange={setText}>
                <button type='button' onClick={() => goBack()}>
                    取消
                </button>
            </SearchBar>
            <div class='scroller' onTouchStart={() => (document.activeElement as HTMLElement | null)?.blur()}>
                {text && (text === subject ? <Found of={found} /> : <Loading />)}
            </div>
        </div>
    );
}
