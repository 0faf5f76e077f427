/*
 * Shows an organization's contacts as a tree that loads level by level, with a search over it and
 * a menu for adding members or departments. Tree loads the top level, and each Department loads
 * its own through levelsOf. Changes made on other screens arrive through useOrgChange: one that
 * names a member is laid over that member's rows, and one without a member makes the tree start
 * over. Search results are loaded again in both cases.
 */
import { useState } from 'preact/hooks';

import {
    DEFAULT_AVATAR,
    go,
    Loaded,
    makeImagesLinkByMediaid,
    nameIn,
    type ScreenProps,
    useLoaded,
    useSettled,
    useTitleBar
} from '../../foundation/kit';
import { Avatar, Branch, choose, Empty, eachRow, Loading, Picture, Row, SearchPage } from '../../foundation/ui';
import { api, LEVEL_SIZE } from '../api';
import { Icon, MORE_ICON } from '../icons';
import { LevelRows, levelsOf, NothingBelow } from '../levels';
import { loadOrg, orgCodeOf, useOrgChange } from '../organization';
import { t } from '../phrases';
import type { OrgEmployee, OrgLevel, OrgNode } from '../records';

/** A pause this long in typing starts the search. */
const PAUSE = 300;

function EmployeeRow({ employee: loaded }: { employee: OrgEmployee }) {
    // Lies over the loaded record, so a row can change without its level being loaded again.
    const [changed, setChanged] = useState<OrgEmployee>();
    const employee = changed ?? loaded;

    useOrgChange(member => {
        // Without a member all is loaded anew.
        if (!member || member.user_id === loaded.user_id) {
            // Without a member this clears the change, and the loaded record shows again. A member
            // with positions in two departments has two rows, and both change, since they share
            // the user_id.
            setChanged(member);
        }
    });

    // The edit button hands on the record as shown, with the latest change in it, so the form
    // doesn't start from old values.
    return (
        <Row
            title={employee.name}
            before={<Avatar name={employee.name} src={makeImagesLinkByMediaid(employee.avatar)} />}
            value={
                <button
                    type='button'
                    class='icon-button'
                    aria-label={`${t('Employee.header.editTitle')} ${employee.name}`}
                    onClick={() => go('employee', { edit: true }, employee)}
                >
                    <Icon name='edit' />
                </button>
            }
        />
    );
}

interface PartProps {
    code: string;
    id: string;
    level: OrgLevel;
}

/**
 * The first rows come with the level; load fetches those after the given number.
 */
const Employees = ({ code, id, level }: PartProps) => (
    <LevelRows first={level.employees} load={skip => levelsOf(code).employees(id, skip)}>
        {employee => <EmployeeRow key={employee.id} employee={employee} />}
    </LevelRows>
);

/**
 * Departments and Department call each other. A level's children are drawn from its loaded data,
 * so the nesting ends where a level has none.
 */
const Departments = ({ code, id, level }: PartProps) => (
    <LevelRows first={level.children} load={skip => levelsOf(code).departments(id, skip)}>
        {node => <Department key={node.id} node={node} code={code} />}
    </LevelRows>
);

/**
 * Members come before departments here, while the top level has them the other way round. A level
 * with neither says so.
 */
const Department = ({ node, code }: { node: OrgNode; code: string }) => (
    <Branch title={nameIn(node)} load={() => levelsOf(code).first(node.id)}>
        {level => (
            <>
                <Employees code={code} id={node.id} level={level} />
                <Departments code={code} id={node.id} level={level} />
                {!level.employees?.length && !level.children?.length && <NothingBelow />}
            </>
        )}
    </Branch>
);

function Tree({ code }: { code: string }) {
    // The organization must come first, as its id is the starting point for the top level. Either
    // one failing fails the whole page.
    const page = useLoaded(async () => {
        const org = await loadOrg(code);

        return {
            org,
            level: await api.getContacts(code, org.id, { org_limit: LEVEL_SIZE, employee_limit: LEVEL_SIZE })
        };
    }, [code]);

    return (
        <Loaded of={page}>
            {({ org, level }) => (
                <>
                    <header class='tree-head'>
                        <Picture class='org-logo' src={makeImagesLinkByMediaid(org.logo)} fallback={DEFAULT_AVATAR} />
                        <h1>{nameIn(org)}</h1>
                    </header>
                    <ul class='list'>
                        <Departments code={code} id={org.id} level={level} />
                    </ul>
                    <ul class='list root-employees'>
                        <Employees code={code} id={org.id} level={level} />
                    </ul>
                </>
            )}
        </Loaded>
    );
}

function Found({ code, text }: { code: string; text: string }) {
    // Blanks around the text don't count, so adding one at the end starts no new search.
    const query = useSettled(text.trim(), PAUSE);
    // An empty query gives an empty list without asking the platform.
    const found = useLoaded(async () => (query ? api.searchContacts(code, query) : []), [query]);

    useOrgChange(found.reload);

    // Looks at the text as typed, not at the settled query, so clearing the field empties the
    // results at once.
    if (!text.trim()) {
        return null;
    }

    // Text without a query means that the pause still runs, and the loading sign stands in for
    // results that haven't been asked for.
    return query ? (
        <Loaded of={found}>
            {employees =>
                employees.length ? (
                    <ul class='list'>
                        {eachRow(employees, employee => (
                            <EmployeeRow key={employee.id} employee={employee} />
                        ))}
                    </ul>
                ) : (
                    <Empty text={t('Contacts.content.noInfo')} />
                )
            }
        </Loaded>
    ) : (
        <Loading />
    );
}

export function Contacts({ params }: ScreenProps) {
    const code = orgCodeOf(params);
    // Serves as the key of the tree. A new number makes Preact discard the old tree, with its open
    // branches and loaded levels, and build a new one.
    const [version, setVersion] = useState(0);

    async function openMenu() {
        const route = await choose([
            { text: t('Contacts.button.addEmployee'), value: 'employee' },
            { text: t('Contacts.button.addOrganization'), value: 'org' }
        ]);

        // A menu closed without a choice leads nowhere; otherwise the value is the route to open.
        if (route) {
            go(route);
        }
    }

    useTitleBar({
        title: t('Contacts.header.title'),
        right: [{ icon: MORE_ICON, hook: 'clickMoreEvent', onTap: openMenu }]
    });
    // Any level may have changed. A member who stays in place changes alone, and the user keeps his place in the tree.
    useOrgChange(member => member || setVersion(now => now + 1));

    // The key sits on the tree alone, so a reload leaves the search page around it, and what was
    // typed there, in place.
    return (
        <SearchPage
            placeholder={t('Contacts.button.search')}
            cancel={t('Contacts.button.cancel')}
            results={text => <Found code={code} text={text} />}
        >
            <Tree key={version} code={code} />
        </SearchPage>
    );
}
