import { expect, test } from 'vitest';

import { joinUrl, parseFragment, pathOf, pathPart, withQuery } from './address';

test.each([
    ['#/employee?edit=true', '/employee', { edit: 'true' }],
    ['#views/detail.html', 'views/detail.html', {}],
    ['#/a?q=%E5%A5%BD&p=1', '/a', { q: '好', p: '1' }],
    ['#/a?orgcode=o&lang=en?', '/a', { orgcode: 'o', lang: 'en' }],
    ['#/a?b=1&b=2&flag', '/a', { b: '2', flag: '' }],
    ['#/a?sale=100%', '/a', { sale: '100%' }],
    ['#/a?b=1#shared', '/a', { b: '1' }],
    ['#?userId=u1&orgId=o2', '', { userId: 'u1', orgId: 'o2' }],
    ['#type={share}&title=t', '', { type: '{share}', title: 't' }],
    ['', '', {}]
])('%s', (fragment, path, params) => {
    expect(parseFragment(fragment)).toEqual({ path, params });
});

test('parameters join an address with or without a query, and come back as they were', () => {
    expect(withQuery('/a', {})).toBe('/a');
    expect(withQuery('/a', { none: undefined, n: 0 })).toBe('/a?n=0');
    expect(parseFragment(withQuery('/a?x=1', { name: 'a&b=c 好' })).params).toEqual({ x: '1', name: 'a&b=c 好' });
});

test.each(['5a1f', 'a b%', '../../auth/login', '..', 'x?y=1#z', '.'])('the id %j stays one step of a path', id => {
    const { pathname, search, hash } = new URL(`http://server/schedule/${pathPart(id)}`);

    expect([pathname.split('/').length, pathname.split('/')[1], search, hash]).toEqual([3, 'schedule', '', '']);
});

test('codes are encoded once, and a base needs no "/" at its end', () => {
    expect(pathOf`/organizations/${'org-1'}/admins/${'a/b %2F'}`).toBe('/organizations/org-1/admins/a%2Fb%20%252F');
    for (const base of ['https://api.example', 'https://api.example/', 'https://api.example//']) {
        expect(joinUrl(base, 'medias/images')).toBe('https://api.example/medias/images');
        expect(joinUrl(base, '/users')).toBe('https://api.example/users');
    }
});
