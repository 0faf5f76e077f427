/*
 * Draws the details of an app or of a solution from the record handed over on opening, without
 * asking for it again. A page parameter picks one of two components, and both fill the same frame
 * with their own facts and button. Each keeps the record in its state, so that an installation
 * announced while the page is open changes the button.
 */
import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';

import { callHost } from '../../foundation/bridge/call';
import { nameIn, type ScreenProps, useTitleBar } from '../../foundation/kit';
import { dateText } from '../../foundation/phrases/dates';
import { Picture } from '../../foundation/ui';
import { install, useAdded } from '../actions';
import { pictureOf } from '../api';
import { AppIcon, GetButton } from '../parts';
import { t } from '../phrases';
import brokenPicture from '../pictures/screenshot.svg';
import { type AppRow, installed } from '../rules/rows';
import { isNew } from '../rules/solutions';
import { countText } from './Apps';
import { type ChosenSolution, openPurchase } from './Solutions';

function Screenshots({ pictures }: { pictures: string[] }) {
    // A picture without an address becomes '' instead of being left out, so that positions here
    // still match those in `pictures`.
    const urls = pictures.map(picture => pictureOf(picture) ?? '');
    // The host gets all addresses and a position counted from 0, while the label counts from 1:
    // the third picture is position 2 with the label "3".
    const show = (position: number) => void callHost('Quorvane_Image', 'showImages', { position, urls });

    return (
        <ul class='screenshots'>
            {urls.map((url, at) => (
                <li key={url}>
                    <button type='button' aria-label={`${at + 1}`} onClick={() => show(at)}>
                        <Picture src={url} fallback={brokenPicture} />
                    </button>
                </li>
            ))}
        </ul>
    );
}

interface PageProps {
    name: string;
    icon: string;
    isNew?: boolean;
    count?: string;
    screenshots?: string[];
    intro?: string;
    /** A row is left out where nothing is known. */
    facts: [label: string, value: string][];
    /** The button. */
    children: ComponentChildren;
}

/**
 * What is missing is treated in two ways. Without a count or screenshots their place is left out,
 * whereas a missing or empty `intro` is replaced by a phrase in a quieter style. A fact whose
 * value is '' loses its label too.
 */
function Page({ name, icon, count, screenshots = [], intro, facts, children, ...rest }: PageProps) {
    useTitleBar({ title: name, showBack: true });

    return (
        <>
            <header class='app-head'>
                <AppIcon icon={icon} isNew={rest.isNew} />
                <div>
                    <h1>{name}</h1>
                    {count && <p>{count}</p>}
                    {children}
                </div>
            </header>
            {screenshots.length > 0 && <Screenshots pictures={screenshots} />}
            <section class='about'>
                <h2>{t('item.description')}</h2>
                <p class={intro ? undefined : 'quiet'}>{intro || t('item.noDescription')}</p>
            </section>
            <section class='about'>
                <h2>{t('item.info')}</h2>
                <dl>
                    {facts.map(
                        ([label, value]) =>
                            value && (
                                <div key={label}>
                                    <dt>{label}</dt>
                                    <dd>{value}</dd>
                                </div>
                            )
                    )}
                </dl>
            </section>
        </>
    );
}

function AppDetail({ first }: { first: AppRow }) {
    // `first` only gives the starting value; from then on the state is what is drawn.
    const [row, setRow] = useState(first);

    // Installations of other apps are announced here too, hence the comparison. `installed` is
    // passed as a function, so it works on the latest row.
    useAdded(bundle_id => bundle_id === row.bundle_id && setRow(installed));

    // For a mandatory app the note that it is mandatory takes the place of the count. A head row
    // has no button.
    return (
        <Page
            name={row.name}
            icon={row.icon}
            count={row.isMandatory ? t('item.mandatory') : countText(row)}
            screenshots={row.screenshots}
            intro={row.intro}
            facts={[
                [t('item.category'), row.category],
                [t('item.updatedDate'), dateText(new Date(row.updated), t('format.date'))],
                [t('item.version'), row.version]
            ]}
        >
            {!row.isHead && (
                <GetButton
                    bundle_id={row.bundle_id}
                    isAdded={row.isAdded}
                    text={t('item.add')}
                    onGet={() => install(row)}
                />
            )}
        </Page>
    );
}

function SolutionDetail({ first }: { first: ChosenSolution }) {
    const [chosen, setChosen] = useState(first);
    const { solution, category } = chosen;

    // A solution has no `isAdded`; clearing `can_install` is what turns its button. Copies are
    // made, so the record handed over stays as it was. As `chosen` is also what goes to the
    // purchase page, that page then opens as already done.
    useAdded(
        bundle_id =>
            bundle_id === solution.bundle_id && setChosen({ ...chosen, solution: { ...solution, can_install: false } })
    );

    // The mark for new goes by `create_time`, but the date shown is `refresh_time`. A solution
    // made six days ago is new, one made seven days ago is not, however recently it was refreshed.
    return (
        <Page
            name={solution.name}
            icon={solution.icon}
            isNew={isNew(solution)}
            intro={solution.intro}
            facts={[
                [t('item.category'), category ? nameIn(category) : ''],
                [t('item.updatedDate'), dateText(new Date(solution.refresh_time), t('format.date'))]
            ]}
        >
            <GetButton
                bundle_id={solution.bundle_id}
                isAdded={!solution.can_install}
                text={t('item.purchase')}
                onGet={() => openPurchase(chosen)}
            />
        </Page>
    );
}

/**
 * Parameters are compared as text, and anything but 'true', also a missing one, means an app. The
 * caller must hand over the matching record, a `ChosenSolution` or an `AppRow`, since nothing here
 * checks it.
 */
export const Detail = ({ params, options }: ScreenProps) =>
    params.isIsvApp === 'true' ? <SolutionDetail first={options} /> : <AppDetail first={options} />;
