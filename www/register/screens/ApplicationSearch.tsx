/*
 * Searches organizations by text and marks those that the user has joined or already asked. The
 * user's own lists are loaded first, as each result is compared with them; the search itself
 * starts once the typed text has settled. A result without a mark opens the detail screen and
 * takes its organization along.
 */
import { useState } from 'preact/hooks';

import {
    DEFAULT_AVATAR,
    getLoginUserInfo,
    go,
    ICON,
    isAmong,
    Loaded,
    makeImagesLinkByMediaid,
    nameIn,
    type OrgEntry,
    openQRC,
    useJoinRequests,
    useLoaded,
    useSettled,
    useTitleBar
} from '../../foundation/kit';
import { getMine } from '../../foundation/kit/joining';
import { Empty, eachRow, Picture, Row, SearchBar } from '../../foundation/ui';
import { api } from '../api';
import { keepOrganizations, useWayOut } from '../organizations';
import { t } from '../phrases';

/**
 * The most rows shown. With 11 results, 10 appear along with the note that asks for a more exact
 * text; with exactly 10 there is no note.
 */
const MOST = 10;

interface Mine {
    joined: OrgEntry[];
    /** Organizations that the user asked already. */
    asked: string[];
}

/**
 * Gets the user first and then both lists in one call. The requests are cut down to their codes,
 * which is all that `Result` compares.
 */
async function loadMine(): Promise<Mine> {
    await getLoginUserInfo();
    const { organizations, applyings } = await getMine();

    // The way out of these screens lies in the same module, so it is told the organizations before
    // the results can show.
    keepOrganizations(organizations);

    return { joined: organizations, asked: applyings.map(({ org_code }) => org_code) };
}

/**
 * Membership is asked before requests, so an organization found in both lists counts as joined. A
 * mark also takes away the click, which is why the detail screen needn't check membership for what
 * comes from here.
 */
function Result({ org, mine }: { org: OrgEntry; mine: Mine }) {
    const mark = isAmong(mine.joined, org)
        ? t('ApplicationSearch.content.joined')
        : mine.asked.includes(org.org_code)
          ? t('ApplicationSearch.content.apply')
          : undefined;

    return (
        <Row
            before={<Picture class='org-logo' src={makeImagesLinkByMediaid(org.logo)} fallback={DEFAULT_AVATAR} />}
            title={nameIn(org)}
            value={mark}
            onClick={mark ? undefined : () => go('application-detail', {}, org)}
        />
    );
}

function Results({ text, mine }: { text: string; mine: Mine }) {
    // Each new text loads anew; the dependency on `text` is what starts the next search.
    const found = useLoaded(() => api.searchOrgs(text), [text]);

    return (
        <Loaded
            of={found}
            loading={t('ApplicationSearch.content.searching')}
            failed={t('ApplicationSearch.error.searchFailed')}
        >
            {list =>
                list.length ? (
                    <>
                        <ul class='list org-results'>
                            {eachRow(list.slice(0, MOST), org => (
                                <Result key={org.domain_id + org.org_code} org={org} mine={mine} />
                            ))}
                        </ul>
                        {list.length > MOST && <p class='note'>{t('ApplicationSearch.content.accurate')}</p>}
                    </>
                ) : (
                    <Empty text={t('ApplicationSearch.content.noContent')} />
                )
            }
        </Loaded>
    );
}

export function ApplicationSearch() {
    const [text, setText] = useState('');
    // Trimmed beforehand, so blanks at either end start no new search. Only `settled` reaches
    // `Results`, while the field itself shows `text`.
    const settled = useSettled(text.trim(), 1000);
    const mine = useLoaded(loadMine);

    // Passes on the reload, so that the marks can follow when join requests change.
    useJoinRequests(mine.reload);
    useTitleBar({
        title: t('ApplicationSearch.header.title'),
        right: [{ icon: ICON.qrcode, hook: 'cordovaEvents.openQRC', onTap: openQRC }],
        ...useWayOut()
    });

    // The search bar stands outside `Loaded`, so the user can type while his own lists are still
    // loading. Without a settled text `Results` isn't rendered and nothing is sent.
    return (
        <>
            <SearchBar
                value={text}
                placeholder={t('ApplicationSearch.placeholder.search')}
                autofocus
                onChange={setText}
            />
            <Loaded of={mine} failed={t('ApplicationSearch.error.failed')}>
                {own =>
                    settled ? (
                        <Results text={settled} mine={own} />
                    ) : (
                        <Empty text={t('ApplicationSearch.content.noContent')} />
                    )
                }
            </Loaded>
        </>
    );
}
