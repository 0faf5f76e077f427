/*
 * Shows the people list in pages of twenty, with an add button in the title bar. A tap on a row
 * opens the person route with the id and hands over the loaded record, from which the form takes
 * its first name value.
 */
import { go, useShown, useTitleBar } from '../kit';
import { Avatar, Empty, PagedList, Row, usePaged } from '../ui';
import { api } from './api';
import { t } from './phrases';

export function People() {
    // Must equal the slice size in `api.people`: 45 records come as 20, 20 and 5.
    const people = usePaged(skip => api.people(skip), 20);

    useTitleBar({
        title: t('people.title'),
        right: [{ title: t('people.add'), hook: 'pageHooks.add', onTap: () => go('person') }]
    });
    // Reloads only on a truthy result; Person leaves with 'saved' after a save.
    useShown(visit => {
        if (visit.result) {
            people.reload();
        }
    });

    return (
        <PagedList list={people} empty={<Empty text={t('people.empty')} />}>
            {person => (
                <Row
                    key={person.id}
                    title={person.name}
                    detail={person.post}
                    before={<Avatar name={person.name} />}
                    onClick={() => go('person', { id: person.id }, person)}
                />
            )}
        </PagedList>
    );
}
