/*
 * Pins down the rules for form fields, names and positions, and the address that opens a page.
 * Positions are written as short strings: read turns such a string into records with ids, and
 * drawn turns records back for comparison. The cases with two administrators give three states,
 * namely what the editor started from, what he made of it and what the platform has now. Ids
 * decide which positions count as the same there, so those tests set them with care.
 */
import { expect, test } from 'vitest';

import type { EmployeePosition } from '../records';
import { pageAddress } from '../routes';
import { isDepartmentName, isEmailOrEmpty, isMobileOrEmpty, isSortOrder } from './fields';
import { complaintAbout, sameNames } from './names';
import {
    addPosition,
    changePosition,
    complaintAboutPositions,
    isOvertaken,
    makePrimary,
    rebasePositions,
    removePosition,
    startWith,
    withIds
} from './positions';

// Each row holds a rule, texts it must accept and texts it must refuse. The name lengths sit on
// both sides of the limits: 100 letters pass and 101 fail.
test.each([
    [isDepartmentName, ['ab', '部门', 'x'.repeat(100)], ['', 'a', '  ', 'x'.repeat(101)]],
    [isSortOrder, ['1', '999', '007'], ['', '0', '00', '-3', '2.5', '1e3', 'x']],
    [isMobileOrEmpty, ['', '13800000001', '+31 6 1234 5678'], ['123', '1380000000x', '138000000011']],
    [isEmailOrEmpty, ['', 'anna@quorvane.example'], ['anna', 'anna@', '@x.example', 'a b@x.example', 'a@x.']]
])('%o', (rule, fine, wrong) => {
    // Comparing the leftover texts with an empty list makes a failure name the very text that was
    // misjudged.
    expect(fine.filter(text => !rule(text))).toEqual([]);
    expect(wrong.filter(rule)).toEqual([]);
});

// Each limit is met exactly in the first row and passed by one character in a later one. An empty
// English or Taiwanese name is no complaint.
test.each([
    ['组'.repeat(25), 'a'.repeat(100), '組'.repeat(25), undefined],
    ['', 'Org', '組', 'OrgName.message.nameCantEmpty'],
    ['组'.repeat(26), '', '', 'OrgName.message.tooLonger'],
    ['组', 'a'.repeat(101), '', 'OrgName.message.enNameTooLonger'],
    ['组', '', '組'.repeat(25).concat('a'), 'OrgName.message.twNameTooLonger']
])('the names "%s", "%s" and "%s"', (name, en_name, tw_name, complaint) => {
    expect(complaintAbout({ name, en_name, tw_name })).toBe(complaint);
});

// Both sets join to "abc", so a comparison of joined names would miss the change.
test('a text that moves from one name to the next is a change', () => {
    expect(sameNames({ name: 'ab', en_name: 'c', tw_name: '' }, { name: 'a', en_name: 'bc', tw_name: '' })).toBe(false);
});

const place = (org_id: string) => ({ org_id, org_name: org_id, org_path: `/${org_id}/` });
/** "root* 设计" is two positions, of which the first is the primary one. */
const drawn = (positions: EmployeePosition[]) =>
    positions.map(({ org_id, job_title, primary }) => `${org_id}${job_title && `:${job_title}`}${primary ? '*' : ''}`);

test('positions are added, changed, chosen and removed', () => {
    let positions = startWith([], place('root'));

    expect(drawn(positions)).toEqual(['root*']);
    // toBe asks for the same array: a member who has positions gets no copy and no further one.
    expect(startWith(positions, place('other'))).toBe(positions);
    positions = addPosition(addPosition(positions, place('a')), place('a'));
    const [first, second, third] = positions.map(({ id }) => id);

    // Two positions lie in department "a", so the id alone tells which of them gets the title.
    positions = changePosition(positions, second, { job_title: 'Lead' });
    // The change of department spreads over the position and must leave its title and primary mark
    // as they were.
    positions = changePosition(makePrimary(positions, second), second, place('b'));
    expect(drawn(positions)).toEqual(['root', 'b:Lead*', 'a']);
    // There is one primary position, so the check gets as far as the titles, which "root" and "a"
    // lack.
    expect(complaintAboutPositions(positions)).toBe('Position.list.jobWarn');
    expect(complaintAboutPositions([positions[1]])).toBeUndefined();
    positions = removePosition(positions, second);
    expect(positions.map(({ id }) => id)).toEqual([first, third]);
    // The primary one went with the removal and no other takes its place; that complaint comes
    // before the one about titles.
    expect(complaintAboutPositions(positions)).toBe('Employee.list.primaryWarn');
});

test.each([
    'https://host/www/organization/#/management?orgcode=a',
    'https://host/www/organization/index.html#/management?orgcode=a/#/b'
])('pages open beside %s', address => {
    // The second address has another "#" inside its query, so the page's own part must end at the
    // first one.
    expect(pageAddress(address, 'set', 'a b')).toBe(`${address.split('#')[0]}#/set?orgcode=a%20b`);
});

/** "A:x* B:y": x in department A, which is the primary position, and y in B. */
const read = (text: string) =>
    withIds(
        text.split(' ').map(part => {
            // "A:x*" splits into "A", "x" and an empty string, "B:y" into two parts. A third part,
            // even an empty one, thus marks the primary position.
            const [org_id, job_title, primary] = part.split(/[:*]/);

            return { org_id, job_title, primary: primary !== undefined, org_name: '', org_path: '' };
        })
    );

// The columns are before, edited, now and the result. The last case has a tab for its blank,
// because read splits at spaces.
test.each([
    ['a title changed, a position added', 'A:x*', 'A:z*', 'A:x* B:y', 'A:z* B:y'],
    ['a title and the primary one', 'A:x* B:y', 'A:z* B:y', 'A:x B:y*', 'A:z B:y*'],
    ['the primary one, a position added', 'A:x* B:y', 'A:x B:y*', 'A:x* B:y C:z', 'A:x B:y* C:z'],
    ['a title, the primary one removed', 'A:x* B:y', 'A:x* B:z', 'B:y*', 'B:z*'],
    ['both removed one', 'A:x* B:y C:z', 'A:x* B:y', 'A:x* C:z', 'A:x*'],
    ['a position that is there already', 'A:x*', 'A:x* B:y', 'A:x* B:y', 'A:x* B:y'],
    ['a primary one that is there already', 'A:x*', 'A:x B:y*', 'A:x B:y*', 'A:x B:y*'],
    ['one that is there already, typed with a blank', 'A:x*', 'A:x* B:y\t', 'A:x* B:y', 'A:x* B:y\t']
])('two administrators edit a member: %s', (_, before, edited, now, result) => {
    const old = read(before);
    // A position the editor added gets the id "new", as read would give it the platform's own,
    // such as "B/0", and matching by department and title would go untested.
    const own = read(edited).map(each => (old.some(({ id }) => id === each.id) ? each : { ...each, id: 'new' }));
    const merged = rebasePositions(old, own, read(now));

    expect(merged.map(each => `${each.org_id}:${each.job_title}${each.primary ? '*' : ''}`).join(' ')).toBe(result);
});

test.each([
    ['a title', 'A:x*', 'A:z*', 'B:x*', true],
    ['the department', 'A:x*', 'B:x*', 'C:x*', true],
    ['the department as they do', 'A:x*', 'B:x*', 'B:x*', false],
    ['a title of what is still there', 'A:x* B:y', 'A:z* B:y', 'A:x*', false],
    ['the primary one', 'A:x* B:y', 'A:x B:y*', 'A:x*', false],
    ['a further position', 'A:x*', 'A:x* C:y', 'B:x*', false],
    ['nothing', 'A:x*', 'A:x*', 'B:x*', false]
])('an administrator changes %s while others move the member', (_, before, edited, now, overtaken) => {
    const old = read(before);
    // Ids go by place here: "B:x" edited from "A:x" keeps "A/0" and counts as moved, not as a new
    // position.
    const own = read(edited).map((each, at) => ({ ...each, id: old[at]?.id ?? 'new' }));

    expect(isOvertaken(old, own, read(now))).toBe(overtaken);
});

test('a position that was removed and added again is still there', () => {
    const before = read('A:x* B:y');
    // The platform still has the old B under its former id. That one goes as removed and the new
    // one comes, which leaves a single B.
    const edited = [before[0], { ...before[1], id: 'new' }];

    expect(rebasePositions(before, edited, before).map(({ org_id }) => org_id)).toEqual(['A', 'B']);
});
