/**
 * Draws the circle's faces from the open font Noto Color Emoji. Needs that font (Debian: fonts-noto-color-emoji),
 * Chromium and pngquant.
 *
 *     node tools/faces.js
 */
import { execFileSync } from 'node:child_process';
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from 'playwright-core';

import { root } from './build/paths.js';
import { findBrowser } from './install.js';

/** Five pages of twenty, in the order of the codes in `www/colleague-circle/faces/codes.ts`. */
const PAGES = [
    '🙂 😕 😍 😦 😎 😢 😊 🤐 😴 😭 😬 😡 😜 😁 😮 🙁 🤠 😰 😫 🤮',
    '🤭 🥰 🙄 😌 😋 😪 😱 😓 😄 🪖 💪 🤬 🤨 🤫 😵 😖 🥴 💀 🔨 👋',
    '😅 👃 👏 😳 😏 😤 😠 🥱 😒 😣 😿 😈 😘 😨 🥺 🔪 🍉 🍺 🏀 🏓',
    '☕ 🍚 🐷 🌹 🥀 💋 ❤️ 💔 🎂 ⚡ 💣 🗡️ ⚽ 🐞 💩 🌙 ☀️ 🎁 🤗 👍',
    '👎 🤝 ✌️ 🙏 👉 👊 🤏 🤟 🙅 👌 💞 😙 🕺 😾 💃 🙇 🔙 🥶 🤸 🙋'
].map(page => page.split(' '));

const folder = join(root, 'www/colleague-circle/static/face');
const browser = await chromium.launch({ executablePath: findBrowser(), args: ['--no-sandbox'] });
const page = await browser.newPage();

mkdirSync(folder, { recursive: true });
await page.setContent(`<style>
    body { margin: 0; background: none }
    span { display: block; width: 64px; height: 64px; overflow: hidden; font: 52px/64px "Noto Color Emoji"; text-align: center }
</style>${PAGES.flat()
    .map(face => `<span>${face}</span>`)
    .join('')}`);

const cells = await page.locator('span').all();

for (const [at, cell] of cells.entries()) {
    const path = join(folder, `emo${Math.floor(at / 20) + 1}_${String((at % 20) + 1).padStart(2, '0')}.png`);

    await cell.screenshot({ path, omitBackground: true });
    execFileSync('pngquant', ['--force', '--strip', '--ext', '.png', '64', path]);
}
await browser.close();
