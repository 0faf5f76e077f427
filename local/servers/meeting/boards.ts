/** What a meeting's whiteboard, shared document and moving pictures need of their deployment. */
import type { FastifyInstance, FastifyRequest } from 'fastify';

import { bodyOf } from '../answer';

/** Of one board, as its page draws them: a colour and then the points of a line. */
type Stroke = unknown;

/**
 * The keys serve twice: the search compares its words with them, and they are the last part of
 * each picture's address.
 */
const GIFS: Record<string, { colors: [string, string]; text: string }> = {
    applause: { colors: ['#f94', '#fd4'], text: '👏' },
    cat: { colors: ['#48c', '#8cf'], text: '🐈' },
    coffee: { colors: ['#642', '#a85'], text: '☕' },
    dance: { colors: ['#a3c', '#f6c'], text: '💃' },
    hello: { colors: ['#2a6', '#8e5'], text: '👋' },
    rocket: { colors: ['#124', '#46a'], text: '🚀' }
};

/**
 * Both animations end on the value they began with, so they repeat without a jump. The symbol hops
 * twice, at .6s each, while the background goes through its colours once in 1.2s.
 */
const drawGif = ({ colors: [from, to], text }: (typeof GIFS)[string]) =>
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 150"><rect width="200" height="150" fill="${from}">
<animate attributeName="fill" values="${from};${to};${from}" dur="1.2s" repeatCount="indefinite"/></rect>
<text x="100" y="100" font-size="72" text-anchor="middle">${text}
<animateTransform attributeName="transform" type="translate" values="0 0;0 -18;0 0" dur=".6s" repeatCount="indefinite"/>
</text></svg>`;

/**
 * Sets html and body to full height, without which the text field's height of 100% would have
 * nothing to measure against. Title and body go in as they are, so they have to be finished
 * markup.
 */
const page = (title: string, body: string) =>
    `<!doctype html><html><meta charset="utf-8"><meta name="viewport" content="width=device-width,user-scalable=no">
<title>${title}</title><style>html,body{height:100%;margin:0;background:#fff;font:16px sans-serif}</style>${body}</html>`;

/** Joins the room that its address names, or opens one; draws what the others draw. */
const WHITEBOARD = page(
    'Whiteboard',
    `<style>canvas{display:block;touch-action:none}p{position:fixed;margin:8px;color:#888}</style>
<p></p><canvas></canvas><script>
const text = new URLSearchParams(location.hash.slice(1)).get('state') || 'e30';
const bytes = Uint8Array.from(atob(text.replace(/-/g, '+').replace(/_/g, '/')), c => c.charCodeAt(0));
const { collabServerUrl, localParticipantName = '', roomId = newId(), roomKey = newId() } =
    JSON.parse(new TextDecoder().decode(bytes));
const server = new URL(collabServerUrl);
const board = server.pathname + '/boards/' + server.searchParams.get('room') + '-' + roomId;
const canvas = document.querySelector('canvas');
const pen = canvas.getContext('2d');
const color = 'hsl(' + Math.floor(Math.random() * 360) + ' 80% 40%)';
let strokes = [], line;
function newId() { return Math.random().toString(36).slice(2); }
function draw() {
    canvas.width = innerWidth; canvas.height = innerHeight; pen.lineWidth = 4; pen.lineCap = pen.lineJoin = 'round';
    for (const [color, ...points] of line ? [...strokes, line] : strokes) {
        pen.strokeStyle = color; pen.beginPath();
        for (const [x, y] of points) pen.lineTo(x * innerWidth, y * innerWidth);
        pen.stroke();
    }
    canvas.dataset.strokes = strokes.length;
}
const point = event => [event.clientX / innerWidth, event.clientY / innerWidth];
canvas.onpointerdown = event => { line = [color, point(event)]; };
canvas.onpointermove = event => { if (line) { line.push(point(event)); draw(); } };
onpointerup = async () => {
    if (!line) return;
    const body = JSON.stringify({ stroke: line });
    strokes.push(line); line = undefined; draw();
    await fetch(board, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body });
};
onresize = draw;
document.querySelector('p').textContent = localParticipantName;
const message = JSON.stringify({ roomId, roomKey });
window.ReactNativeWebView ? ReactNativeWebView.postMessage(message) : parent.postMessage(message, '*');
(async function follow() {
    try { if (!line) { strokes = await (await fetch(board)).json(); draw(); } } catch {}
    setTimeout(follow, 500);
})();
</script>`
);

/** A text that everybody writes; the last one to write wins. */
const DOCUMENT = page(
    'Document',
    `<style>textarea{box-sizing:border-box;width:100%;height:100%;padding:16px;border:0;font:inherit}</style>
<textarea placeholder="Write together"></textarea><script>
const field = document.querySelector('textarea');
let written = 0;
field.oninput = () => {
    written = Date.now();
    fetch(location.pathname + '/text', { method: 'POST', headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ text: field.value }) });
};
(async function follow() {
    try {
        const { text } = await (await fetch(location.pathname + '/text')).json();
        if (Date.now() - written > 1500 && text !== field.value) field.value = text;
    } catch {}
    setTimeout(follow, 700);
})();
</script>`
);

/**
 * `name` has to be spelled as in the route's path, because the cast hides from the compiler that
 * another name gives undefined.
 */
const paramOf = (request: FastifyRequest, name: string) => (request.params as Record<string, string>)[name];

export function registerBoards(app: FastifyInstance) {
    // Both maps live in memory and belong to one call of registerBoards: everybody who reaches
    // this app shares them, and they are gone when the process ends.
    const boards = new Map<string, Stroke[]>();
    const documents = new Map<string, string>();

    // The page is the same for every room. It reads its room from the part of the address after
    // "#", which browsers do not send, and then builds the path of its board itself. Points travel
    // as shares of the window's width, for y as well as x, so shapes keep their proportions: (180,
    // 90) in a window 360 wide is sent as [0.5, 0.25] and drawn at (600, 300) in one 1200 wide.
    app.get('/static/whiteboard.html', (_request, reply) => reply.type('text/html; charset=utf-8').send(WHITEBOARD));
    // Pages ask again half a second after each answer and replace all their strokes with this
    // list, except while a line is being drawn. A board that nobody has drawn on gives an empty
    // list and is not created by reading.
    app.get('/boards/:board', request => boards.get(paramOf(request, 'board')) ?? []);
    app.post('/boards/:board', request => {
        const board = paramOf(request, 'board');

        // Adds the stroke at the end, so later ones are painted over earlier ones. Nothing is
        // awaited between reading the list and setting it, so two strokes that arrive together are
        // both kept.
        boards.set(board, [...(boards.get(board) ?? []), bodyOf(request).stroke]);

        return {};
    });

    // The page finds its text by adding "/text" to its own path, so this route and the two below
    // have to keep the same beginning.
    app.get('/documents/:name', (_request, reply) => reply.type('text/html; charset=utf-8').send(DOCUMENT));
    // Pages ask about every 700 ms but leave their field alone until 1.5 seconds after the last
    // key press, so that an older text does not overwrite what somebody is typing.
    app.get('/documents/:name/text', request => ({ text: documents.get(paramOf(request, 'name')) ?? '' }));
    app.post('/documents/:name/text', request => {
        // Each post carries the whole text and replaces what was there; nothing is merged.
        documents.set(paramOf(request, 'name'), String(bodyOf(request).text));

        return {};
    });

    app.get('/gifs/search', request => {
        const { q = '' } = request.query as { q?: string };
        // Absolute, as the address is meant for embedding elsewhere. It spells out "/meeting", so
        // the links reach the route below only while these routes are mounted under that prefix.
        const base = `${request.protocol}://${request.host}/meeting/gifs/id/`;

        // Finds the word anywhere in a name and ignores its case: "CO" gives only coffee.
        return Object.keys(GIFS)
            .filter(name => name.includes(q.toLowerCase()))
            .map(name => ({ embed_url: base + name }));
    });
    app.get('/gifs/id/:name', (request, reply) => {
        const gif = GIFS[paramOf(request, 'name')];

        // What is sent is an animated SVG, so the type has to say so in spite of the path.
        return gif ? reply.type('image/svg+xml').send(drawGif(gif)) : reply.code(404).send();
    });
}
