import { useEffect, useMemo, useRef, useState } from 'preact/hooks';

import { goBack } from '../../foundation/nav';
import { Failed, Header, Loading } from '../../foundation/ui';
import { api } from '../api';
import type { QueryResult } from '../api/records';
import { applyToResult, useChanges } from '../changes';
import { DayGroups } from '../parts/DayGroups';
import { tellFailure } from '../parts/failures';
import { Icon } from '../parts/Icon';
import { NoSchedules } from '../parts/NoSchedules';
import { groupFound } from '../rules/lists';

/** A pause this long in typing starts the search. */
const PAUSE = 710;

export function Search() {
    const [text, setText] = useState('');
    const [result, setResult] = useState<QueryResult>();
    const [state, setState] = useState<'idle' | 'searching' | 'failed'>('idle');
    const field = useRef<HTMLInputElement>(null);
    const wanted = useRef(text);
    const groups = useMemo(() => result && groupFound(result), [result]);

    wanted.current = text;

    async function search() {
        setState('searching');
        try {
            const found = await api.find({ subject: text });

            // The user may have typed on meanwhile.
            if (wanted.current === text) {
                setResult(found);
                setState('idle');
            }
        } catch (error) {
            if (wanted.current === text) {
                setState('failed');
                tellFailure(error);
            }
        }
    }

    // biome-ignore lint/correctness/useExhaustiveDependencies: only typing starts a search.
    useEffect(() => {
        setState('idle');
        if (text) {
            const timer = setTimeout(search, PAUSE);

            return () => clearTimeout(timer);
        }
        setResult(undefined);
    }, [text]);

    useChanges(change => setResult(known => known && applyToResult(known, change)));

    return (
        <div class='screen'>
            <Header title='日程列表' />
            <div class='search-bar'>
                <label class='search-field'>
                    <Icon name='search' size={18} />
                    <input
                        ref={field}
                        type='text'
                        inputMode='search'
                        autofocus
                        value={text}
                        placeholder='请输入搜索条件'
                        onInput={event => setText(event.currentTarget.value)}
                    />
                    {text && (
                        <button type='button' aria-label='清空' onClick={() => setText('')}>
                            <Icon name='close' size={16} />
                        </button>
                    )}
                </label>
                <button type='button' onClick={() => goBack()}>
                    取消
                </button>
            </div>
            <div class='scroller' onTouchStart={() => field.current?.blur()}>
                {state === 'failed' && <Failed onRetry={search} />}
                {state === 'searching' && !groups && <Loading />}
                {groups &&
                    (groups.length ? <DayGroups groups={groups} /> : <NoSchedules text='没有搜索到相应的结果' />)}
            </div>
        </div>
    );
}
