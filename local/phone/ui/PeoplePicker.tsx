/*
 * Lets the user choose people and, where the caller offers them, organizations from one searchable
 * list. Both kinds are drawn as the same sort of row and share one list of chosen ids, which is
 * split into two again at the end. The search narrows just what is shown, not what has been
 * chosen.
 */
import { useState } from 'preact/hooks';

import type { ScopeOrganization } from '../../../www/foundation/bridge/services';
import { ask } from '../layers';
import type { Account } from '../platform';
import { t } from '../texts';
import { Icon } from './icons';
import { Avatar, Screen } from './parts';
import { type ChoiceOptions, useChoice } from './useChoice';

/**
 * The caller supplies the people to choose from. Without organizations the picker shows people
 * alone, with no headings.
 */
interface Options extends ChoiceOptions {
    title?: string;
    people: Account[];
    organizations?: ScopeOrganization[];
}

/**
 * Both lists are present in a result, and either may be empty.
 */
export interface PeopleChoice {
    people: Account[];
    organizations: ScopeOrganization[];
}

function PeoplePicker(props: Options & { done(choice: PeopleChoice): void; cancel(): void }) {
    const { people, multiple = true, organizations = [] } = props;
    const [query, setQuery] = useState('');
    // Spaces around the query and letter case do not count, so ' ANN ' finds 'Anna'. A blank query
    // matches all names.
    const matches = (name: string) => name.toLowerCase().includes(query.trim().toLowerCase());
    // Name and phone number are searched as one text, so digits find a person too.
    const shownPeople = people.filter(person => matches(`${person.name} ${person.phone}`));
    const shownOrganizations = organizations.filter(each => matches(each.name));
    // Goes through the full lists, not the shown ones, so choices hidden by the search are still
    // delivered. They come in list order. As the ids share one list, a person and an organization
    // must not have the same id.
    const finish = (ids: string[]) =>
        props.done({
            people: people.filter(person => ids.includes(person.user_id)),
            organizations: organizations.filter(each => ids.includes(each.id))
        });
    const { chosen, full, toggle } = useChoice(props, finish);

    // When the limit is reached, rows not yet chosen are disabled, while chosen ones stay usable
    // so that they can be given up.
    const row = (id: string, name: string, detail: string, picture: preact.JSX.Element) => (
        <button
            type='button'
            class='row person'
            key={id}
            aria-pressed={chosen.includes(id)}
            disabled={full && !chosen.includes(id)}
            onClick={() => toggle(id)}
        >
            {picture}
            <span class='two-lines'>
                <b>{name}</b>
                {detail && <small>{detail}</small>}
            </span>
            {multiple && <span class='tick'>{chosen.includes(id) && <Icon name='check' size={16} />}</span>}
        </button>
    );

    return (
        <Screen
            title={props.title ?? t(multiple ? 'pickPeople' : 'pickPerson')}
            onClose={props.cancel}
            onDone={multiple ? () => finish(chosen) : undefined}
            doneLabel={chosen.length ? `${t('done')} (${chosen.length})` : undefined}
        >
            <input
                class='search-field'
                type='search'
                placeholder={t('search')}
                value={query}
                onInput={event => setQuery(event.currentTarget.value)}
            />
            {shownOrganizations.length > 0 && <h3>{t('departments')}</h3>}
            {shownOrganizations.map(each =>
                row(
                    each.id,
                    each.name,
                    '',
                    <span class='avatar department'>
                        <Icon name='building' size={22} />
                    </span>
                )
            )}
            {organizations.length > 0 && shownPeople.length > 0 && <h3>{t('people')}</h3>}
            {shownPeople.map(person =>
                row(person.user_id, person.name, person.job_title || person.phone, <Avatar name={person.name} />)
            )}
            {shownPeople.length + shownOrganizations.length === 0 && <p class='empty'>{t('nobody')}</p>}
        </Screen>
    );
}

export const pickPeople = (options: Options) =>
    ask<PeopleChoice>((done, cancel) => <PeoplePicker {...options} done={done} cancel={cancel} />);
