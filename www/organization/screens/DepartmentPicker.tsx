/*
 * Renders a sheet with the organization on top and its departments as a tree that loads level by
 * level. A tap merely marks a node in local state, and the confirm button hands that node to the
 * caller through `close`. The first level is loaded with the sheet, deeper ones by the branch they
 * belong to.
 */
import { useState } from 'preact/hooks';

import {
    DEFAULT_AVATAR,
    Loaded,
    makeImagesLinkByMediaid,
    nameIn,
    type OrgDetail,
    useLoaded
} from '../../foundation/kit';
import { Branch, openSheet, Picture } from '../../foundation/ui';
import { api, LEVEL_SIZE } from '../api';
import { LevelRows, levelsOf, NothingBelow } from '../levels';
import type { OrgNode } from '../records';

interface PickerProps {
    org: OrgDetail;
    selected: string;
    /**
     * Called without a node on cancelling, and with undefined when the user confirms before
     * tapping anything.
     */
    close(picked?: OrgNode): void;
}

function Picker({ org, selected, close }: PickerProps) {
    const { org_code: code } = org;
    const [picked, setPicked] = useState<OrgNode>();
    // A tap outranks the initial mark: with `selected` 'a' and a tap on 'b', 'b' is shown as
    // chosen. The organization's own row is compared with the same id.
    const chosen = picked?.id ?? selected;
    const level = useLoaded(() => api.getContacts(code, org.id, { org_limit: LEVEL_SIZE }));

    // Calls itself for each branch that has children. `first` is the page already fetched, by
    // `level` at the top or by the branch's own load at skip 0, and LevelRows gets a loader that
    // takes a skip for the rest. A branch with no children shows NothingBelow instead.
    const list = (id: string, first?: OrgNode[] | null) => (
        <LevelRows first={first} load={skip => levelsOf(code).departments(id, skip)}>
            {node => (
                <Branch
                    key={node.id}
                    title={nameIn(node)}
                    chosen={node.id === chosen}
                    onChoose={() => setPicked(node)}
                    load={() => levelsOf(code).departments(node.id, 0)}
                >
                    {children => (children.length ? list(node.id, children) : <NothingBelow />)}
                </Branch>
            )}
        </LevelRows>
    );

    return (
        <>
            <header lang='zh-CN'>
                <button type='button' onClick={() => close()}>
                    取消
                </button>
                <h2>选择部门</h2>
                <button type='button' onClick={() => close(picked)}>
                    确认
                </button>
            </header>
            <div class='scroller'>
                <button
                    type='button'
                    class='row choice'
                    aria-pressed={org.id === chosen}
                    onClick={() => setPicked(org)}
                >
                    <Picture class='org-logo' src={makeImagesLinkByMediaid(org.logo)} fallback={DEFAULT_AVATAR} />
                    <span class='row-text'>{nameIn(org)}</span>
                </button>
                <Loaded of={level}>{({ children }) => <ul class='list'>{list(org.id, children)}</ul>}</Loaded>
            </div>
        </>
    );
}

/**
 * Lets the user choose a department, or the organization itself. Nothing when he cancels or keeps `selected`, the id of
 * the department that is marked at first.
 */
export const pickDepartment = (org: OrgDetail, selected = '') =>
    openSheet<OrgNode>(close => <Picker org={org} selected={selected} close={close} />, '选择部门', 'picker');
