/*
 * Fills a circle with posts, likes and comments dated relative to the moment of the call. Each
 * plan is shorthand: contentOf turns its text, pictures or link into a content, and seedCircle
 * publishes the plans from the oldest to the newest and adds likes and comments to the topic it
 * gets back. seedMany reuses the plans to put bare posts before the oldest topic. It needs a
 * circle that already has topics: with none, Math.min gives Infinity and toISOString throws at the
 * first post.
 */
import type { Circle } from './circle';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/**
 * People are named by keys such as "anna", which seedCircle turns into the user id "u-anna". Lists
 * of people or pictures are split at single spaces.
 */
interface Plan {
    who: string;
    /** Hours ago. */
    ago: number;
    text: string;
    /** Sizes and looks of the pictures: "1200x800-3". */
    pictures?: string;
    link?: { url: string; summary: string; icon?: string };
    /** Who is mentioned, and who likes it. */
    at?: string;
    likes?: string;
    /** Who says what; "ben>anna" answers her last comment. */
    comments?: [who: string, text: string][];
}

/**
 * VOTE picks from these by the remainder of nine. A name added here writes no comment there, and
 * with one removed a comment has no writer, so the split in seedCircle throws.
 */
const EVERYBODY = 'anna ben chen dora emil fang gita hugo ines';

const POSTS: Plan[] = [
    {
        who: 'emil',
        ago: 0.1,
        text: 'First draft of the new reception. The plants are real, I promise [/Smile]',
        pictures: '1200x800-0 900x1200-5 1000x1000-3',
        likes: 'anna fang',
        comments: [
            ['fang', '植物很好看！'],
            ['emil>fang', '谢谢 [/Rose]']
        ]
    },
    {
        who: 'chen',
        ago: 0.7,
        text: '新版本今晚十点发布，服务会中断大约五分钟。有问题随时找我。',
        at: 'anna ben',
        likes: 'ben',
        comments: [['ben', 'Thank you for the early word [/ThumbsUp]']]
    },
    {
        who: 'ben',
        ago: 2,
        text: 'The coffee machine on the third floor is back. It now also makes tea, in theory.',
        pictures: '1100x1100-3',
        likes: 'anna chen dora gita hugo',
        comments: [
            ['hugo', 'In theory [/Laugh]'],
            ['dora', 'And in practice?'],
            ['ben>dora', 'Hot water with a memory of coffee.'],
            ['gita', 'My favourite.']
        ]
    },
    {
        who: 'fang',
        ago: 4,
        text: '周末的徒步活动照片来啦！感谢大家早起 [/太阳] 下一次我们去湖边。',
        pictures:
            '1600x1000-0 1000x1400-5 1200x900-10 1000x1000-15 1600x900-20 900x1300-25 1200x800-2 1000x1000-1 1500x1000-0',
        likes: EVERYBODY,
        comments: [
            ['anna', '太美了！'],
            ['ines', 'Next time I am in. Promise!'],
            ['fang>ines', '说好了 [/OK]']
        ]
    },
    {
        who: 'dora',
        ago: 7,
        text: 'Worth the ten minutes: how other teams keep their meetings short.',
        link: {
            url: 'https://example.com/articles/short-meetings?from=circle&lang=en',
            summary: 'Meetings that end early: seven teams tell what they stopped doing, and what they miss',
            icon: 'avatar-Weekly'
        },
        likes: 'ben'
    },
    {
        who: 'anna',
        ago: 9,
        text: [
            'Dear all,',
            '',
            'this was a good quarter, and I want to say why.',
            'We moved two offices without a single lost day.',
            'We answered nine of ten customers within the hour.',
            'And we hired four people who make the rest of us look slow.',
            '',
            'Thank you. There is cake in the kitchen, and it will not be there for long [/Cake]'
        ].join('\n'),
        likes: 'ben chen dora emil fang gita hugo ines',
        comments: [['gita', 'It was not there for long.']]
    },
    {
        who: 'hugo',
        ago: 12,
        text: '',
        pictures: '2400x600-1'
    },
    {
        who: 'gita',
        ago: 22,
        text: 'Does anybody know whose bicycle this is? It has been in front of the archive since Monday.',
        pictures: '800x1100-12 1000x750-7',
        comments: [['hugo', 'Not mine, mine is faster.']]
    },
    { who: 'ines', ago: 26, text: 'Receipts for October until Friday, please <b>all</b> of them & the taxi ones too.' },
    { who: 'emil', ago: 30, text: 'The long version of the poster.', pictures: '500x2000-6', likes: 'anna dora' },
    {
        who: 'chen',
        ago: 33,
        text: '分享一篇文章',
        link: { url: 'https://example.com/zh/posts/42', summary: '写给忙人的数据库索引入门' }
    },
    {
        who: 'fang',
        ago: 46,
        text: '欢迎新同事 Inês！她的座位在窗边 [/鼓掌]',
        pictures: '1000x1300-2',
        at: 'ines',
        likes: 'ines anna ben'
    },
    { who: 'hugo', ago: 50, text: '[/Beer][/Beer][/Beer]', likes: 'emil' },
    {
        who: 'dora',
        ago: 55,
        text: 'Four views of the same harbour.',
        pictures: '1200x800-1 1200x800-21 1000x1000-11 800x1200-16'
    },
    { who: 'anna', ago: 72, text: 'Board meeting moved to Thursday.', at: 'dora ben', likes: 'dora' },
    {
        who: 'gita',
        ago: 75,
        text: 'An address that never was one',
        link: { url: '', summary: 'A link that was never valid' }
    },
    { who: 'ben', ago: 80, text: 'Fire drill at three. It is really a drill.', pictures: '1600x900-2 1600x900-7' },
    { who: 'ines', ago: 100, text: '午饭去哪儿？', comments: [['chen', '楼下新开的面馆不错。']] },
    {
        who: 'emil',
        ago: 120,
        text: 'Colours of the week',
        pictures: '900x900-0 900x900-10 900x900-5 900x900-15 900x900-20 900x900-25'
    },
    { who: 'chen', ago: 150, text: '有人要一起打乒乓球吗？[/乒乓]', likes: 'fang hugo' },
    {
        who: 'hugo',
        ago: 200,
        text: 'Back from the fair. Seven talks, two colds, one contract.',
        pictures: '1300x900-2'
    },
    { who: 'dora', ago: 24 * 20, text: 'Greetings from Lisbon.', pictures: '1400x900-1 900x1200-6 1000x1000-0' },
    { who: 'fang', ago: 24 * 45, text: '年度体检的时间表已经发到邮箱。' },
    {
        who: 'anna',
        ago: 24 * 90,
        text: 'Ten years at this desk. The chair is new.',
        pictures: '900x1200-3',
        likes: 'ben'
    },
    { who: 'anna', ago: 24 * 380, text: 'Happy new year, everybody!', pictures: '1500x1000-4', likes: EVERYBODY }
];

/**
 * VOTE takes every fifth line. Five and eight share no divisor, so all eight lines come up before
 * one returns: 0, 5, 2, 7, 4, 1, 6, 3.
 */
const TALK = [
    'I would take the blue one.',
    '我投绿色一票。',
    'Is there a version with a window?',
    '[/Heart]',
    'The blue one, but smaller.',
    '支持！',
    'What does it cost?',
    'We had this talk last year, and the year before, and I still have the slides if anybody wants to see them again.'
];

const VOTE: Plan = {
    who: 'anna',
    ago: 31,
    text: 'Which colour for the big meeting room? You have until tomorrow.',
    pictures: '1200x800-2 1200x800-5 1200x800-3 1200x800-1 1200x800-0',
    likes: EVERYBODY,
    comments: Array.from({ length: 60 }, (_, at) => [EVERYBODY.split(' ')[at % 9], TALK[(at * 5) % TALK.length]])
};

/** Covers that the server recommends. */
export const COVERS = [
    'scene-1200x900-0',
    'scene-1200x900-1',
    'scene-1200x900-2',
    'scene-1200x900-5',
    'scene-1200x900-6'
];

const toPicture = (name: string) => {
    // "1200x800-3" gives 1200, 800 and 3. The last number is no size, but it stays in the media id
    // "scene-1200x800-3".
    const [width, height] = name.split(/[x-]/).map(Number);

    return { mediaId: `scene-${name}`, width, height };
};

/**
 * Pictures win over a link, and a link over bare text, so a plan yields exactly one kind.
 */
function contentOf({ text, pictures, link }: Plan) {
    if (pictures) {
        return { kind: 'textImg', textImg: { text, imgs: pictures.split(' ').map(toPicture) } };
    }

    // Only an empty bare text becomes a space; a post with pictures, such as hugo's 2400x600 one,
    // keeps its empty text.
    return link ? { kind: 'quote', quote: { text, ...link } } : { kind: 'text', text: text || ' ' };
}

export function seedCircle(circle: Circle) {
    // The code below writes to these accounts and compares them with ===, so it relies on
    // circle.master giving the same object for the same key each time.
    const account = (key: string) => circle.master(`u-${key}`);
    const now = Date.now();

    for (const [key, introduction] of [
        ['anna', 'Ask me anything before nine.'],
        ['ben', 'The office is a living thing.'],
        ['chen', '代码写得越少，错误越少。'],
        [
            'dora',
            'Currently in a train somewhere between two meetings, reachable by message, happily offline in tunnels.'
        ]
    ]) {
        account(key).introduction = introduction;
    }
    account('anna').homePageBackground = COVERS[0];
    circle.addAccount({
        username: 'u-ben',
        nickname: 'Night owl',
        avatar: 'avatar-Owl',
        introduction: 'Hoo.',
        isMajia: true,
        domainId: 'quorvane'
    });

    // The largest ago comes first, so publish is called in order of date; VOTE with 31 falls
    // between 33 and 30. The new array keeps sort from reordering POSTS, which seedMany walks
    // through as it stands.
    for (const plan of [...POSTS, VOTE].sort((one, other) => other.ago - one.ago)) {
        const { who, ago, at = '', likes = '', comments = [] } = plan;
        const written = now - ago * HOUR;
        // Splitting an empty string gives one empty string, not an empty list. Without the filter
        // a post that mentions nobody would mention "u-".
        const remindWho = at
            .split(' ')
            .filter(Boolean)
            .map(key => ({ username: `u-${key}` }));
        const topic = circle.publish(
            account(who),
            { content: contentOf(plan), remindWho },
            new Date(written).toISOString()
        );

        for (const key of likes.split(' ').filter(Boolean)) {
            topic.favors.push(account(key));
        }
        // The order matters, because an answer can find only comments that were added before it.
        for (const [index, [people, words]] of comments.entries()) {
            const [writer, answered] = people.split('>');
            // For "ben>dora" this is dora's latest comment under the same post. Without a ">", or
            // when she has not spoken yet, it is undefined and reply gets no id.
            const before = answered && topic.replies.findLast(({ replier }) => replier === account(answered));
            // Comments are spread evenly between the post and now, or over its first day if it is
            // older. Emil's two, on a post six minutes old, come two and four minutes after it.
            // Dividing by one more than their number keeps the last one before now.
            const date = written + ((index + 1) / (comments.length + 1)) * Math.min(now - written, DAY);

            circle.reply(
                account(writer),
                topic._id,
                words,
                before ? before._id : undefined,
                new Date(date).toISOString()
            );
        }
    }
    // Everybody has seen most of it.
    for (const { username } of [...circle.accounts]) {
        circle.readAll(username, 3);
    }
}

/** Many posts of every kind, older than the rest. */
export function seedMany(circle: Circle, number: number) {
    // Read before the loop, which itself adds older topics.
    const oldest = Math.min(...circle.topics.map(({ date }) => Date.parse(date)));

    for (let index = 0; index < number; index++) {
        const plan = POSTS[index % POSTS.length];

        // Each post is an hour older than the one before, beginning one hour before the oldest
        // topic. Likes, comments and mentions of the plan are left out.
        circle.publish(
            circle.master(`u-${plan.who}`),
            { content: contentOf(plan) },
            new Date(oldest - (index + 1) * HOUR).toISOString()
        );
    }

    return number;
}
