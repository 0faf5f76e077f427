/*
 * Shows the participants as tiles, adds people from the host's contact picker and, where allowed,
 * takes them off. The list is a local state that goes back to the opener only on leaving, by the
 * header as well as by the back key, so there is no way out that drops the changes. Removing is a
 * mode switched by the minus tile; while it is on, the tiles of everybody but the user get a
 * remove button.
 */
import { useState } from 'preact/hooks';

import { callHost } from '../../foundation/bridge/call';
import { goBack, useBackKey } from '../../foundation/nav';
import { shieldPage } from '../../foundation/page/taps';
import { Avatar, alert, Header } from '../../foundation/ui';
import { me, pictureOf } from '../api';
import { Icon } from '../parts/Icon';
import type { PeopleOptions } from '../routes';
import type { Person } from '../rules/editor';

interface TileProps {
    person: Person;
    /**
     * Without it the tile has no remove button.
     */
    onRemove?(): void;
}

const Tile = ({ person: { name, avatar }, onRemove }: TileProps) => (
    <li class='tile'>
        <Avatar name={name} src={pictureOf(avatar)} />
        <span class='one-line'>{name}</span>
        {onRemove && (
            <button type='button' class='tile-remove' aria-label={`移除${name}`} onClick={onRemove}>
                <Icon name='minus' size={14} />
            </button>
        )}
    </li>
);

export function Participants({ options: { people: given, mayRemove } }: { options: PeopleOptions }) {
    // The given array is only the start: adding and removing build new arrays, so the opener's
    // form is untouched until the page is left.
    const [people, setPeople] = useState(given);
    const [removing, setRemoving] = useState(false);

    const leave = () => goBack(people);

    useBackKey(leave);

    async function add() {
        try {
            const picked = await callHost('Quorvane_Contact', 'getEmployeesFromCurrentOrg', { hideMe: 'true' });
            // A Map keeps the order of insertion, so those already there keep their places and
            // newcomers follow. With A and B on the list, picking B, C and C gives A, B, C.
            const known = new Map(people.map(person => [person.user_id, person]));

            // An empty answer from the host counts as nobody picked.
            for (const { user_id, name, avatar } of picked ?? []) {
                // Who works in two departments may come twice.
                if (!known.has(user_id)) {
                    // Takes over just the fields of a Person, not whatever else the host's record
                    // carries.
                    known.set(user_id, { user_id, name, avatar });
                }
            }
            setPeople([...known.values()]);
        } catch (error) {
            // The list is set only after the whole answer was read, so a failure leaves it as it
            // was.
            alert(`选择联系人调用失败:${error}`);
        }
    }

    // Removing compares the objects themselves, which works because each tile holds a person of
    // this very list.
    return (
        <>
            <Header title='编辑参与人' onBack={leave} />
            <ul class='tiles'>
                {people.map(person => (
                    <Tile
                        key={person.user_id}
                        person={person}
                        onRemove={
                            removing && person.user_id !== me().user_id
                                ? () => setPeople(people.filter(other => other !== person))
                                : undefined
                        }
                    />
                ))}
                <li class='tile'>
                    <button type='button' class='tile-action' aria-label='添加参与人' onClick={add}>
                        <Icon name='plus' />
                    </button>
                </li>
                {mayRemove && (
                    <li class='tile'>
                        <button
                            type='button'
                            class='tile-action'
                            aria-label='移除参与人'
                            aria-pressed={removing}
                            onClick={() => {
                                setRemoving(!removing);
                                // A double tap would end it again.
                                shieldPage();
                            }}
                        >
                            <Icon name='minus' />
                        </button>
                    </li>
                )}
            </ul>
        </>
    );
}
