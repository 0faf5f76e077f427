/**
 * Draws the meeting client's icons, in the order of its icon table, out of an openly licensed set:
 *
 *     cd /tmp/icons && npm install lucide-static svgpath
 *     node tools/icons.js /tmp/icons
 *
 * Each icon becomes one line of 24 by 24: one path is one view on the phone.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join, resolve } from 'node:path';

import { root } from './build/paths.js';

/** Name of the icon: a drawing of the set, or what to draw. `solid` fills what the lines enclose. */
const table = {
    IconAddUser: 'user-plus',
    IconArrowBack: 'arrow-left',
    IconArrowDown: 'chevron-down',
    IconArrowDownLarge: 'arrow-down',
    IconArrowLeft: 'chevron-left',
    IconArrowUp: 'chevron-up',
    IconArrowUpLarge: 'arrow-up',
    IconAudioOnly: 'audio-lines',
    IconAudioOnlyOff: 'audio-lines-off',
    IconBluetooth: 'bluetooth',
    IconBell: 'bell',
    IconCalendar: 'calendar',
    IconCameraRefresh: 'switch-camera',
    IconCar: 'car',
    IconChatUnread: 'message-square-dot',
    IconCheck: 'check',
    IconCloseCircle: 'circle-x',
    IconCloseLarge: 'x',
    IconCloudUpload: 'cloud-upload',
    IconCode: 'code-xml',
    IconConnection: 'signal',
    IconConnectionInactive: 'signal-low',
    IconCopy: 'copy',
    IconDeviceHeadphone: 'headphones',
    IconDotsHorizontal: 'ellipsis',
    IconDownload: 'download',
    IconDropbox: 'package-open',
    IconE2EE: 'lock-keyhole',
    IconEdit: 'pencil',
    IconEnlarge: 'maximize-2',
    IconEnterFullscreen: 'maximize',
    IconEnvelope: 'mail',
    IconEmotionsAngry: 'angry',
    IconEmotionsDisgusted: 'annoyed',
    IconEmotionsFearful: { path: `${circle()}M9 9h.01M15 9h.01M8 16l2-1.5 2 1.5 2-1.5 2 1.5` },
    IconEmotionsHappy: 'smile',
    IconEmotionsNeutral: 'meh',
    IconEmotionsSad: 'frown',
    IconEmotionsSurprised: { path: `${circle()}M9 9h.01M15 9h.01M14 15.5a2 2 0 1 1-4 0 2 2 0 1 1 4 0` },
    IconExclamationSolid: { path: 'M12 5v8M12 18.5h.01', width: 3.5 },
    IconExclamationTriangle: 'triangle-alert',
    IconExitFullscreen: 'minimize',
    IconFaceSmile: 'smile-plus',
    IconFavorite: 'star',
    IconFavoriteSolid: { from: 'star', solid: true },
    IconFeedback: 'message-square-text',
    IconGear: 'settings',
    IconGoogle: { path: letterBadge('M14.8 9.2a4 4 0 1 0 1.2 2.8h-3') },
    IconHangup: { from: 'phone', turn: 135, scale: 0.78, solid: true },
    IconHelp: 'circle-question-mark',
    IconHighlight: 'highlighter',
    IconImage: 'image',
    IconInfo: { path: 'M12 11v7M12 6h.01', width: 2.5 },
    IconInfoCircle: 'info',
    IconMessage: 'message-square',
    IconMeter: 'activity',
    IconMic: 'mic',
    IconMicSlash: 'mic-off',
    IconModerator: 'crown',
    IconNoiseSuppressionOff: 'ear-off',
    IconNoiseSuppressionOn: 'ear',
    IconArrowRight: 'chevron-right',
    IconOffice365: { path: letterBadge('M12 8.6a3.4 3.4 0 1 0 0 6.8 3.4 3.4 0 1 0 0-6.8') },
    IconPerformance: 'gauge',
    IconPhoneRinging: 'phone-call',
    IconPin: 'pin',
    IconPinned: { from: 'pin', solid: true },
    IconPlay: 'play',
    IconPlus: 'plus',
    IconRaiseHand: 'hand',
    IconRecord: { path: `${circle()}M13 12a1 1 0 1 1-2 0 1 1 0 1 1 2 0M14.5 12a2.5 2.5 0 1 1-5 0 2.5 2.5 0 1 1 5 0` },
    IconRecordAccount: 'building-2',
    IconRecordContact: 'contact',
    IconRecordLead: 'user-star',
    IconRecordOpportunity: 'handshake',
    IconRemoteControlStart: 'mouse-pointer-click',
    IconRemoteControlStop: 'mouse-pointer-ban',
    IconReply: 'reply',
    IconRestore: 'history',
    IconRingGroup: 'network',
    IconScreenshare: 'screen-share',
    IconSearch: 'search',
    IconSecurityOff: 'shield',
    IconSecurityOn: 'shield-check',
    IconSend: 'send-horizontal',
    IconShare: 'share-2',
    IconShareDoc: 'file-text',
    IconShortcuts: 'keyboard',
    IconSip: 'phone',
    IconSites: 'globe',
    IconStop: 'circle-stop',
    IconSubtitles: 'captions',
    IconTileView: 'layout-grid',
    IconTrash: 'trash-2',
    IconUserDeleted: 'user-x',
    IconUsers: 'users',
    IconUser: 'user',
    IconVideo: 'video',
    IconVideoOff: 'video-off',
    IconVolumeOff: 'volume-x',
    IconVolumeUp: 'volume-2',
    IconWarning: 'triangle-alert',
    IconWarningCircle: 'circle-alert',
    IconWhiteboard: 'presentation',
    IconWhiteboardHide: 'monitor-off',
    IconWifi1Bar: 'wifi-low',
    IconWifi2Bars: 'wifi-high',
    IconWifi3Bars: 'wifi',
    IconYahoo: { path: letterBadge('M9 8.5l3 4 3-4M12 12.5v3') }
};

/**
 * The ring starts and ends at its right edge, 22 12, and takes two half arcs, since one arc that
 * ends where it starts draws nothing. What callers append has to begin with its own M. As a
 * function declaration it can already be called while the table above is being built; a const
 * would throw there.
 */
function circle() {
    return 'M22 12a10 10 0 1 1-20 0 10 10 0 1 1 20 0';
}

/** A service without its logo: a letter in a rounded square. */
function letterBadge(letter) {
    // The square reaches from 3 to 21 with corners of radius 3. The letter is joined on without a
    // space or a Z between, so it must begin with an absolute M.
    return `M6 3h12a3 3 0 0 1 3 3v12a3 3 0 0 1-3 3H6a3 3 0 0 1-3-3V6a3 3 0 0 1 3-3${letter}`;
}

/**
 * Attributes arrive as text, and a plus would join them: '4' + 2 is '42'. A missing one counts as
 * 0, as it does in SVG.
 */
const number = value => Number(value ?? 0);

/** The element's outline as path data. */
const outlines = {
    path: ({ d }) => d,
    line: ({ x1, y1, x2, y2 }) => `M${x1} ${y1}L${x2} ${y2}`,
    // Further pairs of numbers after an M are read as lines, so the points can be taken over as
    // they are.
    polyline: ({ points }) => `M${points}`,
    polygon: ({ points }) => `M${points}Z`,
    circle: ({ cx, cy, r }) => outlines.ellipse({ cx, cy, rx: r, ry: r }),
    // Two half arcs from the leftmost point: with cx and cy 12 and rx 10 it starts at 2 12, goes
    // 20 to the right and 20 back. Only cx needs number(), as minus and times turn text into
    // numbers by themselves.
    ellipse: ({ cx, cy, rx, ry }) =>
        `M${number(cx) - rx} ${cy}a${rx} ${ry} 0 1 0 ${rx * 2} 0a${rx} ${ry} 0 1 0 ${-rx * 2} 0`,
    // Goes clockwise from the end of the top left corner. A square of 18 at 3 3 with rx 2 gives M5
    // 3, h14, a corner, v14, a corner, h-14, a corner, v-14 and the last corner.
    rect: ({ x, y, width, height, rx, ry }) => {
        // Either radius serves for both directions; with neither it is 0.
        const r = number(rx ?? ry);
        // Without a radius the corners vanish and the sides, now at full length, meet at right
        // angles.
        const corner = (dx, dy) => (r ? `a${r} ${r} 0 0 1 ${dx} ${dy}` : '');

        return [
            `M${number(x) + r} ${number(y)}h${width - 2 * r}${corner(r, r)}v${height - 2 * r}${corner(-r, r)}`,
            `h${2 * r - width}${corner(-r, -r)}v${2 * r - height}${corner(r, -r)}z`
        ].join('');
    }
};

/**
 * The folder in which npm install was run, not the one of a package within it.
 */
const source = process.argv[2];

if (!source) {
    throw new Error('Where is the icon set installed?');
}
/**
 * Packages are looked up from that folder instead of from this file's place. Only the folder part
 * of the name counts, so package.json need not exist, but the path has to be absolute, hence
 * resolve.
 */
const require = createRequire(join(resolve(source), 'package.json'));
const svgpath = require('svgpath');

/** The path data of all elements of a drawing. */
function outline(name) {
    // A name that the set lacks throws here. As all drawings are made before the first file is
    // written, a wrong table entry leaves the old files as they were.
    const svg = readFileSync(require.resolve(`lucide-static/icons/${name}.svg`), 'utf8');

    // Takes the elements in the order of the drawing and passes over tags of other kinds, such as
    // svg itself. A kind added to this pattern needs a function of the same name in outlines.
    return [...svg.matchAll(/<(path|line|polyline|polygon|circle|ellipse|rect) ([^>]*)>/g)]
        .map(([, kind, text]) => {
            // For example cx="12" r="10" becomes { cx: '12', r: '10' }; attributes that an outline
            // does not ask for do no harm.
            const values = Object.fromEntries(
                [...text.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, key, value]) => [key, value])
            );

            // Every element starts where it says, not where the one before it ended.
            return svgpath(outlines[kind](values)).abs().toString();
        })
        .join('');
}

/** Turned and scaled about the middle. */
const placed = (path, turn, scale) =>
    svgpath(path).translate(-12, -12).rotate(turn).scale(scale).translate(12, 12).round(2);

/**
 * Makes the source line for one icon. A plain string is short for { from }, and a path of its own
 * goes before a drawing of the set, which is then not read at all. IconHangup, for one, is the
 * phone turned by 135 degrees, shrunk to 0.78 and marked as solid.
 */
function draw(name, entry) {
    const { from, path, scale = 1, turn = 0, solid, width } = typeof entry === 'string' ? { from: entry } : entry;
    // Without turn and scale the shape stays where it is and is only rounded to two decimals.
    const fields = [`line: '${placed(path ?? outline(from), turn, scale)}'`];

    // These fields are left out unless they are set, so the Drawing type has to keep them
    // optional.
    if (solid) {
        fields.push('solid: true');
    }
    if (width) {
        fields.push(`width: ${width}`);
    }

    return `    ${name}: { ${fields.join(', ')} }`;
}

/**
 * Both files below are made from this one list, so their names and order agree.
 */
const names = Object.keys(table);
/**
 * The folder has to exist already, as writing a file does not create it.
 */
const folder = join(root, 'features/base/icons');

// Replaces the whole file, so changes belong in the table above and not in the result. With
// satisfies each entry is checked while the type keeps the exact icon names.
writeFileSync(
    join(folder, 'drawings.ts'),
    `// Made by tools/icons.js; the licence of the drawings lies beside this file.
import type { Drawing } from './types';

export const drawings = {
${names.map(name => draw(name, table[name])).join(',\n')}
} satisfies Record<string, Drawing>;
`
);
// Each key of the table becomes the name of an export, so renaming one there means changing its
// imports too.
writeFileSync(
    join(folder, 'constants.ts'),
    `// Made by tools/icons.js.
import { makeBrandedIcon } from './components/makeBrandedIcon';

${names.map(name => `export const ${name} = makeBrandedIcon('${name}');`).join('\n')}
`
);
writeFileSync(join(folder, 'LICENSE'), readFileSync(require.resolve('lucide-static/LICENSE')));
