/*
 * Edits the list of positions of one member and gives it back to the page that asked for it,
 * without sending anything itself. Each change goes through a function of the position rules that
 * returns a new list. Saving first looks for positions without a title: if there are some they are
 * marked and the page stays open, otherwise the list is the answer of `goBack`. Leaving in another
 * way gives no edited list from here.
 */
import { useState } from 'preact/hooks';

import { goBack, nameIn, useTitleBar } from '../../foundation/kit';
import { Button, Field, Form, PickField } from '../../foundation/ui';
import { Icon } from '../icons';
import { LIMITS } from '../limits';
import { departmentName, type OrgScreenProps, withOrg } from '../organization';
import { t } from '../phrases';
import type { EmployeePosition, OrgNode } from '../records';
import {
    addPosition,
    changePosition,
    isTitled,
    makePrimary,
    type Place,
    removePosition,
    startWith
} from '../rules/positions';
import { pickDepartment } from './DepartmentPicker';

/**
 * Turns a tree node into the department fields of a position. The name is the one shown in the
 * user's language.
 */
const placeOf = (department: OrgNode): Place => ({
    org_id: department.id,
    org_name: nameIn(department),
    org_path: department.path
});

function Editor({ org, title, options }: OrgScreenProps) {
    // Without positions handed over it starts from an empty list and the organization itself as
    // the place. The function form keeps this from running at each render.
    const [positions, setPositions] = useState<EmployeePosition[]>(() => startWith(options ?? [], placeOf(org)));
    // Ids of the positions whose missing title is marked. An id may be in it twice, after leaving
    // the field and the like, which does no harm: focusing the field filters out all its
    // occurrences.
    const [wrong, setWrong] = useState<string[]>([]);

    // Shared by changing and adding: `use` says what to do with the chosen place. For a change
    // `selected` marks the present department, for a new position nothing is given.
    async function pickPlace(
        selected: string | undefined,
        use: (now: EmployeePosition[], place: Place) => EmployeePosition[]
    ) {
        const department = await pickDepartment(org, selected);

        if (department) {
            // `use` gets the list as it is when the picker closes, not as it was when it opened,
            // so nothing altered in between is lost.
            setPositions(now => use(now, placeOf(department)));
        }
    }

    function save() {
        const untitled = positions.filter(position => !isTitled(position)).map(({ id }) => id);

        // Replaces the earlier marks altogether, so an empty result also clears them.
        setWrong(untitled);
        if (!untitled.length) {
            goBack(positions);
        }
    }

    useTitleBar({ title });

    // The remove button exists only with two or more positions, so the list can't be emptied here.
    // A blank title is marked when its field loses focus, and the mark goes as soon as the field
    // is entered again. The block for adding is hidden once LIMITS.positions is reached.
    return (
        <>
            <ul>
                {positions.map(({ id, org_id, org_name, job_title, primary }) => (
                    <li key={id}>
                        <Form>
                            <div class='position-head'>
                                <label>
                                    <input
                                        type='radio'
                                        name='primary'
                                        checked={primary}
                                        onChange={() => setPositions(now => makePrimary(now, id))}
                                    />
                                    {t('Position.list.primary')}
                                </label>
                                {positions.length > 1 && (
                                    <button
                                        type='button'
                                        class='icon-button'
                                        aria-label={`${t('Position.list.remove')} ${org_name}`}
                                        onClick={() => setPositions(now => removePosition(now, id))}
                                    >
                                        <Icon name='remove' />
                                    </button>
                                )}
                            </div>
                            <PickField
                                label={t('Org.list.org')}
                                onClick={() => pickPlace(org_id, (now, place) => changePosition(now, id, place))}
                            >
                                {departmentName({ org_id, org_name })}
                            </PickField>
                            <Field
                                label={t('Position.list.job')}
                                placeholder={t('Position.list.jobPlc')}
                                value={job_title ?? ''}
                                error={wrong.includes(id) ? t('Position.list.jobWarn') : undefined}
                                onChange={text => setPositions(now => changePosition(now, id, { job_title: text }))}
                                onFocus={() => setWrong(now => now.filter(other => other !== id))}
                                onBlur={() => job_title?.trim() || setWrong(now => [...now, id])}
                            />
                        </Form>
                    </li>
                ))}
                {/* It stays in the list, where no second tap reaches it when a position has made room. */}
                <li hidden={positions.length >= LIMITS.positions}>
                    <button type='button' class='add-block' onClick={() => pickPlace(undefined, addPosition)}>
                        <Icon name='add' /> {t('Position.list.jobAdd')}
                    </button>
                </li>
            </ul>
            <Button class='wide' onClick={save}>
                {t('Position.button.save')}
            </Button>
        </>
    );
}

export const Positions = withOrg(t('Position.header.title'), Editor);
