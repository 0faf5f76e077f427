/*
 * Draws the front page of the store: category tabs over a paged list of apps, and a search layer
 * that covers them while the host's search bar is in use. One list component serves both, given
 * either a category or a keyword. Its rows come from the API page by page, pass through
 * `readApps`, and are marked when an app gets installed. The page holds whether search is open;
 * the layer reports its end, and whether the host's bar still has to be put away.
 */
import { useEffect, useRef, useState } from 'preact/hooks';

import { callHost, listenHost } from '../../foundation/bridge/call';
import { setTitleBar, type TitleBar } from '../../foundation/host/titleBar';
import { answerTo, go, Loaded, leaveApp, nameIn, useBackKey, useLoaded, useTitleBar } from '../../foundation/kit';
import { Empty, Loading, PagedList, Tabs, usePaged } from '../../foundation/ui';
import { install, installWaiting, useAdded } from '../actions';
import { api, getDevice, PAGE_SIZE } from '../api';
import { AppItem, FirstSteps, GetButton } from '../parts';
import { t } from '../phrases';
import { type AppRow, readApps, withInstalled } from '../rules/rows';
import type { OpenedFor } from '../start';

/** A pause this long in typing starts the search. */
const PAUSE = 1500;

/**
 * Only an unset count gives no text. A count of 0 is still shown, as "0" followed by the phrase.
 */
export const countText = ({ installs }: AppRow) => (installs === undefined ? '' : installs + t('item.installed'));

interface AppListProps extends OpenedFor {
    category?: string;
    keyword?: string;
    onOpen(row: AppRow): void;
}

/**
 * Both callers key the list, or the element around it, by the category or keyword. A new value so
 * mounts a new list, with its own pages and its own `meanwhile`.
 */
function AppList({ org, user, category, keyword, onOpen }: AppListProps) {
    /** Installed while the first rows were on their way. A changed list would ask for them anew each time. */
    const meanwhile = useRef<string[]>([]);
    const list = usePaged(async skip => {
        // A language goes along only with a search, and any locale but 'en' is sent as 'zh'. The
        // rows are still read in the real locale below.
        const language = keyword === undefined ? undefined : t.locale() === 'en' ? 'en' : 'zh';
        const page = await api.apps({ org, user, category, keyword, language, skip });
        const platform = answerTo(getDevice).device_platform?.toLowerCase();

        // `splice(0)` empties the store as it hands the ids over, so each is applied once. It runs
        // after the await, so ids that came in during the request count too; if the request fails,
        // they stay for the next one. With ['a', 'b'] the page is marked for 'a', and that result
        // for 'b'.
        return meanwhile.current.splice(0).reduce(withInstalled, readApps(page, { platform, language: t.locale() }));
    }, PAGE_SIZE);

    useAdded(bundle_id => {
        if (list.state === 'loading') {
            meanwhile.current.push(bundle_id);
        } else {
            list.change(groups => withInstalled(groups, bundle_id));
        }
    });

    // Groups without rows are dropped only from what is drawn; the list's own state keeps them.
    // Rows after the first of a group are drawn as its children, and a head gets no button.
    return (
        <PagedList
            list={{ ...list, items: list.items.filter(({ rows }) => rows.length) }}
            empty={<Empty text={t('message.empty')} />}
            end={t('message.noData')}
        >
            {({ rows }) =>
                rows.map((row, at) => (
                    <AppItem
                        key={row.bundle_id}
                        icon={row.icon}
                        name={row.name}
                        intro={row.intro}
                        detail={countText(row)}
                        isChild={at > 0}
                        onOpen={() => onOpen(row)}
                    >
                        {!row.isHead && (
                            <GetButton
                                bundle_id={row.bundle_id}
                                isAdded={row.isAdded}
                                text={t('item.add')}
                                onGet={() => install(row)}
                            />
                        )}
                    </AppItem>
                ))
            }
        </PagedList>
    );
}

/**
 * The row travels as the page's options, so the detail page can draw it at once. No parameters are
 * given, which selects the page for apps rather than the one for solutions.
 */
const openDetail = (row: AppRow) => go('page/detail.html', {}, row);

interface SearchProps extends OpenedFor {
    /** `isOurs` when the search bar of the host is still there. */
    onClose(isOurs: boolean): void;
}

/** Lies over the list and follows the search bar, which the host draws in place of the title bar. */
function Search({ onClose, ...opened }: SearchProps) {
    // `text` follows the bar at once, `keyword` only after the pause. Whether the two differ
    // decides what is drawn below.
    const [text, setText] = useState('');
    const [keyword, setKeyword] = useState('');

    useBackKey(() => onClose(true));
    // biome-ignore lint/correctness/useExhaustiveDependencies: the bar opens once.
    useEffect(
        () =>
            listenHost(
                'Quorvane_WebView',
                'searchBar',
                [{ visible: true, hint: t('message.placeholder'), cancel_mode: 'reset' }],
                ({ action, content }) => {
                    if (action.toLowerCase() === 'cancel') {
                        onClose(false);
                    } else {
                        // Trimmed, so that blanks alone count as empty, and a blank typed after a
                        // word neither changes `text` nor restarts the pause.
                        setText(content.trim());
                    }
                }
            ),
        []
    );
    // Each change of `text` clears the timer before. With "a" typed at 0 ms and "ab" at 1000 ms,
    // only "ab" is searched, at 2500 ms.
    useEffect(() => {
        // What was found stays while the user thinks of another word.
        const timer = text ? setTimeout(() => setKeyword(text), PAUSE) : undefined;

        return () => clearTimeout(timer);
    }, [text]);

    // With "map" found, an empty bar still shows its list, while "maps" shows the loading sign
    // until the pause is over.
    return (
        <div class='search-layer scroller'>
            {text && text !== keyword && <Loading />}
            {keyword && (!text || text === keyword) && (
                <AppList
                    key={keyword}
                    {...opened}
                    keyword={keyword}
                    onOpen={row => {
                        // Closing comes first, so that the host is asked to put the search bar
                        // away before the next page opens.
                        onClose(true);
                        openDetail(row);
                    }}
                />
            )}
        </div>
    );
}

export function Apps(opened: OpenedFor) {
    const { org } = opened;
    const [category, setCategory] = useState('');
    const [searching, setSearching] = useState(false);
    const categories = useLoaded(() => api.categories(org), [org]);
    const bar: TitleBar = {
        title: t('name'),
        // Said also after a search, for which the host may have put it away.
        showBack: true,
        right: [
            {
                icon: 'iconfont://skin_c_secondary_text_icf_search',
                tint: 'theme://icf_primary',
                hook: 'searchEvent',
                onTap: () => setSearching(true)
            }
        ]
    };

    useTitleBar(bar);
    useBackKey(() => {
        installWaiting();
        leaveApp();
    });

    function closeSearch(isOurs: boolean) {
        setSearching(false);
        if (isOurs) {
            // Nothing waits for the host here: the title bar is set again at once, and a failure
            // to hide the search bar is ignored.
            callHost('Quorvane_WebView', 'searchBar', { visible: false }).catch(() => undefined);
            setTitleBar(bar);
        }
    }

    return (
        <div class='screen'>
            <Loaded of={categories}>
                {known =>
                    known.length ? (
                        <>
                            <Tabs
                                tabs={[
                                    { id: '', title: t('tag.all') },
                                    ...known.map(each => ({ id: each.id, title: nameIn(each) }))
                                ]}
                                selected={category}
                                onSelect={setCategory}
                            />
                            <div class='scroller' key={category}>
                                <AppList {...opened} category={category} onOpen={openDetail} />
                            </div>
                        </>
                    ) : (
                        <FirstSteps />
                    )
                }
            </Loaded>
            {searching && <Search {...opened} onClose={closeSearch} />}
        </div>
    );
}
