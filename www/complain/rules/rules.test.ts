/*
 * Pins down the app's pure rules with small tables of input and expected result, without a host or
 * a rendered page. Most rows stand for an edge that a simpler rule would get wrong, so the inputs
 * matter in their exact type and spelling.
 */
import { expect, test } from 'vitest';

import { chooseLocale } from '../locale';
import { type AttachedImage, galleryLimits, newPictures } from './pictures';
import { about, readPost, splitMentions } from './reports';
import { getRandomStr, getSignature } from './signature';
import { isSuccess } from './success';
import { formatTime } from './times';

// As texts the order is 1766496000000, 200000, 5eed; sorted as numbers, 200000 would come before
// the timestamp and change the digest.
test('the signature digests the three texts in the order of their letters, not of their numbers', () => {
    expect(getSignature('5eed', '200000', '1766496000000')).toBe(
        'cd520c8431f091ef1b0f8ddec7a3cde827e2148e2442b8f8da57c73110510cf7'
    );
    // `toFixed(6)` always leaves six digits after the point, leading and trailing zeros included.
    expect(getRandomStr(6)).toMatch(/^\d{6}$/);
});

// The text '0' passes where the field is turned into a number, but not where it is compared
// strictly. Null must not pass as a status, although `Number(null)` is 0. `bannerServer` has no
// rule of its own, so its status 1 is no refusal.
test.each([
    ['default', { status: 0 }, true],
    ['default', { status: '0' }, true],
    ['default', { status: 1 }, false],
    ['default', {}, false],
    ['default', null, true],
    ['searchServer', { status: null }, false],
    ['policyServer', { success: true }, true],
    ['policyServer', { success: '1' }, true],
    ['policyServer', {}, false],
    ['govAffairServer', { code: '00' }, true],
    ['govAffairServer', { code: 0 }, true],
    ['govAffairServer', { code: '0' }, false],
    ['servicesServer', { errcode: 0 }, true],
    ['servicesServer', { errcode: '0' }, false],
    ['bannerServer', { status: 1 }, true]
])('%s answers %o: success is %s', (server, body, success) => {
    expect(isSuccess(server, body)).toBe(success);
});

const picture = (key: string, takePicture?: boolean) => ({ key, takePicture }) as AttachedImage;
const gallery = (...keys: string[]) => keys.map(key => picture(key));

// Columns: keys of the attached gallery pictures, one letter each; number of attached photos;
// picked keys; keys added; how many are left. In the third row eight are attached and v to z are
// new, so v takes the ninth place and four are left.
test.each([
    ['a picture that is there already does not come again', 'ab', 0, 'abc', 'c', 0],
    ['the same one twice comes once', '', 0, 'aa', 'a', 0],
    ['unticked pictures stay, so four of five have no place', 'abcdefgh', 0, 'abcdvwxyz', 'v', 4],
    ['photos take places, too', 'ab', 6, 'abcd', 'c', 1]
])('%s', (_, attached, photos, picked, added, left) => {
    const list = [...gallery(...attached), ...Array.from({ length: photos }, (_, at) => picture(`photo${at}`, true))];

    expect(galleryLimits(list)).toEqual({ imageKeys: [...attached], maxSelectCount: 9 - photos });
    // The leading null stands for a camera that gave no photo; it is neither added nor counted as
    // left.
    expect(newPictures(list, [null, ...gallery(...picked)])).toEqual({ added: gallery(...added), left });
});

test('every photo is a new one, also where the camera names none', () => {
    const photo = picture('', true);

    // Both have the same key, yet the photo is added, since `takePicture` is tested before the
    // known keys.
    expect(newPictures([photo], [photo]).added).toEqual([photo]);
});

// Only a user report with the type "other" becomes `user_behavior`; a message report keeps its
// source and has empty metadata.
test.each([
    ['message', 'other', 'message', {}],
    ['user', 'other', 'user_behavior', { report_user_id: 'u', report_user_avatar: 'a' }],
    ['user', 'fraud', 'user_avatar', { report_user_id: 'u', report_user_avatar: 'a' }]
] as const)('a complaint about a %s for "%s" is one of %s', (subject, type, report_source, metadata) => {
    expect(about(subject, type, { user_id: 'u', avatar: 'a' })).toEqual({ report_source, report_type: type, metadata });
});

// Names land at the odd indexes, so two mentions side by side leave empty pieces around them. The
// name must come last and the mention must stay on one line; otherwise the text remains whole.
test.each([
    ['Hi {{#"id":"1","name": "王芳"#}}, <b>', ['Hi ', '王芳', ', <b>']],
    ['{{#"name":"A"#}}{{#"name":"B"#}}', ['', 'A', '', 'B', '']],
    ['{{#"id":"1"#}} {{', ['{{#"id":"1"#}} {{']],
    ['{{#"name":"A","id":"1"#}}', ['{{#"name":"A","id":"1"#}}']],
    ['{{#\n"name":"A"#}}', ['{{#\n"name":"A"#}}']]
])('mentions in %j', (content, pieces) => {
    expect(splitMentions(content)).toEqual(pieces);
});

test('a post that can not be read is none', () => {
    // '{' does not parse, 'null' parses but has no field to read, and a null record becomes
    // undefined through `??`.
    expect([undefined, '{', 'null', '{}', '{"record":null}'].map(readPost)).toEqual(Array(5).fill(undefined));
});

// Months count from 0, so 1 is February. The date is built in local time, which makes the expected
// text hold in every time zone.
test.each([
    [new Date(2022, 1, 3, 9, 5).getTime(), '2022-02-03 09:05'],
    ['2022-12-13 19:45:10', '2022-12-13 19:45'],
    ['yesterday', 'yesterday'],
    [null, '']
])('the time %j reads %j', (time, text) => {
    expect(formatTime(time)).toBe(text);
});

// A code needs white space on both sides, so one at the very end is missed and the default
// applies. Where both codes fit, the order in `CODES` decides, not that in the text.
test.each([
    ['quorvane en-us Mobile', 'en-us'],
    ['en-us zh-cn en-us ', 'zh-cn'],
    ['quorvane en-us', 'zh-cn']
])('%j speaks %s', (userAgent, locale) => {
    expect(chooseLocale(userAgent)).toBe(locale);
});
