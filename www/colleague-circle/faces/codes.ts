import { twoDigits } from '../../foundation/phrases/dates';

/** Names of the faces, five pages of twenty each. A text holds one as "[/Smile]", in the language of its writer. */
const PAGES = {
    en: [
        'Smile/Grimace/Drool/Scow/CoolGuy/Sob/Shy/Silent/Sleep/Cry/Awkward/Angry/Tongue/Grin/Surprise/Frown/Cool/Blush/Scream/Puke',
        'Chuckle/Joyful/Slight/Smug/Hunger/Drowsy/Panic/Sweat/Laugh/Commando/Determined/Scold/Shocked/Shhh/Dizzy/Scream/Toasted/Skull/Hammer/Wave',
        'Speechless/NosePick/Clap/Shame/Trick/Bah! L/Bah! R/Yawn/Pooh-pooh/Shrunken/TearingUp/Sly/Kiss/Scowl/whimper/Cleaver/Watermelon/Beer/Basketball/PingPong',
        'Coffee/Rice/Pig/Rose/Wilt/Lips/Heart/BrokenHeart/Cake/Lightning/Bomb/Knife/Football/Ladybug/Poop/Moon/Sun/Gift/Hug/ThumbsUp',
        'ThumbsDown/Shake/Peace/Baoquan/Beckon/Fist/Poor/LoveYou/NO/OK/Love/Kissing/Waddle/Aaagh!/Twirl/Kowtow/Repent/Tremble/RopeSkipping/Waved'
    ],
    'zh-CN': [
        '微笑/撇嘴/色/发呆/得意/流泪/害羞/闭嘴/睡/大哭/尴尬/发怒/调皮/呲牙/惊讶/难过/酷/冷汗/抓狂/吐',
        '偷笑/可爱/白眼/傲慢/饥饿/困/惊恐/流汗/憨笑/大兵/奋斗/咒骂/疑问/嘘/晕/折磨/衰/骷髅/敲打/再见',
        '擦汗/抠鼻/鼓掌/糗大了/坏笑/左哼哼/右哼哼/哈欠/鄙视/委屈/快哭了/阴险/亲亲/吓/可怜/菜刀/西瓜/啤酒/篮球/乒乓',
        '咖啡/饭/猪头/玫瑰/凋谢/示爱/爱心/心碎/蛋糕/闪电/炸弹/刀/足球/瓢虫/便便/月亮/太阳/礼物/拥抱/强',
        '弱/握手/胜利/抱拳/勾引/拳头/差劲/爱您/NO/OK/爱情/飞吻/跳跳/怄火/转圈/磕头/回头/发抖/跳绳/挥手'
    ],
    'zh-rTW': [
        '微笑/撇嘴/色/發呆/得意/流淚/害羞/閉嘴/睡/大哭/尷尬/發怒/調皮/呲牙/驚訝/難過/酷/冷汗/抓狂/吐',
        '偷笑/可愛/白眼/傲慢/饑餓/困/驚恐/流汗/憨笑/大兵/奮鬥/咒駡/疑問/嘘/暈/折磨/衰/骷髏/敲打/再見',
        '擦汗/摳鼻/鼓掌/糗大了/壞笑/左哼哼/右哼哼/哈欠/鄙視/委屈/快哭了/陰險/親親/嚇/可憐/菜刀/西瓜/啤酒/籃球/桌球',
        '咖啡/飯/豬頭/玫瑰/凋謝/示愛/愛心/心碎/蛋糕/閃電/炸彈/刀/足球/瓢蟲/便便/月亮/太陽/禮物/擁抱/强',
        '弱/握手/勝利/抱拳/勾引/拳頭/差勁/愛您/NO/OK/愛情/飛吻/跳跳/慪火/轉圈/磕頭/回頭/發抖/跳繩/揮手'
    ]
};

type Language = keyof typeof PAGES;

/** The codes of the faces by page, as a language writes them. */
export const codesOf = (language: Language) => PAGES[language].map(page => page.split('/').map(name => `[/${name}]`));

/** "emo2_07" is the seventh face of the second page. */
const pictureName = (page: number, cell: number) => `emo${page + 1}_${twoDigits(cell + 1)}`;

/** Where the picture of a face lies, seen from the entry page. */
export const pictureOf = (name: string) => `../static/face/${name}.png`;

export const pictureAt = (page: number, cell: number) => pictureOf(pictureName(page, cell));

/** Every code of every language. Of two faces with one name, the later one has it. */
const pictures = new Map<string, string>();

for (const language of ['zh-CN', 'en', 'zh-rTW'] as const) {
    codesOf(language).forEach((codes, page) => {
        codes.forEach((code, cell) => {
            pictures.set(code, pictureName(page, cell));
        });
    });
}

export const pictureNameOf = (code: string) => pictures.get(code);

/** The code by which a picture's name is written again. */
export function codeOfPicture(name: string) {
    const [, page, cell] = /^emo([1-5])_(\d\d)$/.exec(name) ?? [];

    return codesOf('zh-CN')[Number(page) - 1]?.[Number(cell) - 1];
}
