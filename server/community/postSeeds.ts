import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { PostType } from '../../src/data/config/posts';
import { HOUR_MS } from '../../src/data/durations';
import { type PhotoName, photo, smallPhoto } from '../prints/addresses';
import type { Post, Posts } from './posts';
import { give, inBothLanguages } from './reader';
import { coverPathOf } from './uploads';
import type { Words } from './words';
import type { Account, World } from './world';

type Seed = Partial<Post> & { words?: Words<string>; video?: ReturnType<typeof film> };
const SEEDS: readonly (readonly [content: string, pictures: readonly PhotoName[], circle: number, topic: number])[] = [
  ['Half of tonight’s sunset is yours.', ['dusk', 'pier', 'flameSea'], 2, 1],
  ['Found a noodle place with six seats and no menu. Best lunch of the year.', ['noodles'], 1, 1],
  ['The cat sleeps on my sheet music. No practice tonight.', ['violin', 'catMusic'], 3, 3],
  ['Learning this song since March. Day 84: the chorus holds.', [], 4, 2],
  ['Hiked alone this weekend. The wind at the top took all my worries.', ['summit', 'trail', 'peak', 'valley'], 5, 1],
  ['Anyone awake? Tell me one good thing that happened today.', [], 0, 3],
  ['Homemade tiramisu: plain looks, full marks for taste!', ['tiramisu', 'baking'], 1, 1],
  ['The first snow always arrives when nobody looks.', ['firstSnow'], 2, 4],
  ['I named the mint on my balcony “Greenie”. It has grown.', ['mint'], 0, 6],
  ['Morning train, window seat, old playlist.', ['train'], 5, 2],
  ['Rainy days are made for sleeping, and for missing someone.', [], 0, 7],
  ['My cat has learned to open the fridge. Send help.', ['catFridge'], 3, 1],
  ['After a month of practice my chord changes no longer stumble.', [], 4, 8],
  ['Postcard from the coast: it smells of salt and fried fish.', ['sea', 'harbour', 'pier'], 5, 1],
  ['The new bakery downstairs smells wonderful from four in the morning.', ['croissant'], 1, 7],
  ['Three clouds in a row, all shaped like ducks.', ['ducks', 'duck', 'duckling'], 2, 6],
  ['The cat’s plans for today: sun, food, more sun.', ['catWindow', 'catLunch', 'catBed', 'catYarn'], 3, 1],
  ['Looking for a bass player who also owns a van.', [], 4, 2],
  [
    'The old town’s stone lanes are even quieter than in the pictures.',
    ['lane', 'bridge', 'teahouse', 'lanterns'],
    5,
    1,
  ],
  ['What do you cook when you are too tired to cook?', [], 1, 5],
  ['The rainbow lasted three minutes, and I happened to look up.', ['rainbow'], 2, 1],
  ['Adopted a grumpy old tabby. He already owns the sofa.', ['catSofa', 'catBox'], 3, 8],
  ['I wrote a song without a chorus. Want to hear it?', [], 4, 2],
  ['Missed the last bus, found the best view of the city.', ['cityNight', 'busStop'], 5, 3],
  ['Grandma’s braised pork: ten years of learning, still not quite there.', ['stew'], 1, 1],
  ['Fog at seven, sun at eight, coffee in between.', ['fog', 'beans'], 2, 4],
  ['Heard the same song a hundred times today. Not tired of it.', [], 0, 2],
  ['Vet says he is not fat, he is "confident".', ['catVet'], 3, 1],
  ['First time on stage. My hands shook, but I sang it to the end.', ['onStage', 'crowd'], 4, 2],
  ['Slept in a tent. The stars did not.', ['tent', 'stars', 'beachFire'], 5, 4],
  ['A corner shop at midnight is a little lighthouse.', ['shop'], 0, 3],
  ['Dumpling count tonight: 31. No regrets.', ['dumplings'], 1, 6],
  ['The clouds are on fire! Look out of the window!', ['flame', 'flameRoofs'], 2, 1],
  ['Does anybody else talk to pigeons, or is it just me?', ['pigeons'], 0, 5],
  ['Allergic to cats, and now I have a second one.', ['catNight', 'catBlack'], 3, 3],
  ['Recorded rain on a tin roof. It is the whole track.', [], 4, 2],
  [
    'Two days, one night, one backpack and a beach without a plan.',
    ['palms', 'swim', 'iceCream', 'parasol', 'shells', 'beachFire'],
    5,
    1,
  ],
  ['Call your mum. That is the post.', ['beans'], 0, 5],
  ['The day of the first snow, a note in the stairwell said: “Dress warmly”.', ['scarf'], 2, 4],
  ['Good morning from the night shift.', ['roofs'], 0, 3],
];
const QINGDAO = { formattedAddress: 'Qingdao·Old Harbour', globalCityAdr: 'China-Shandong-Qingdao' };
/** Posts that say where they were written, by their position above. */
const PLACES: Readonly<Record<number, typeof QINGDAO>> = { 13: QINGDAO, 36: QINGDAO };
/** Comments that suit every post, and those that suit only one circle: food, or travel. */
const REMARKS = ['So beautiful!', 'Same here.', 'Be happy tomorrow, too', 'More, please.'];
const CIRCLE_REMARKS: Readonly<Record<number, readonly string[]>> = {
  1: ['Give me a bite 😋', 'More, please.', 'Same here.'],
  5: ['I know that place!', 'So beautiful!', 'Same here.'],
};

const pictures = (names: readonly PhotoName[]): string => names.map(photo).join(',');

const ALBUM = join(import.meta.dirname, '../album');
const QUARTER_MS = HOUR_MS / 4;
/** Videos in the album with their first frames, which the file server also provides at these addresses. */
const FILMS = {
  evening: '720x1280',
  calm: '1280x720',
  aurora: '432x768',
  rain: '432x768',
  train: '768x432',
  snowfall: '432x768',
} as const;
type Film = keyof typeof FILMS;
const clip = (name: Film): string => `custom/clip/${FILMS[name]}/${name}.mp4`;
const film = (name: Film) => ({ videoUrl: clip(name), timeLength: 5, finishType: 0 });
const filmed = (content: string, name: Film): Seed => ({ type: PostType.video, content, video: film(name) });
const voice = (seconds: number, seed: number, picture: Parameters<typeof smallPhoto>[0]) => ({
  voiceUrl: `custom/voice/${seconds}/${seed}.wav`,
  timeLength: seconds,
  voiceImg: smallPhoto(picture),
});
const line = (text: string): string => `<div>${text}</div>`;
export const image = (name: PhotoName): string =>
  `<img style="width: 100%; height: 260px;" src="${photo(name)}" /><br/><br/>`;

/** Longer texts include their formatting, in both languages. */
const BY_THE_SEA: Words<string> = {
  en: [
    line(
      'We left on Saturday with the first train. <b>No plan</b>, no booking, one towel between us, and nobody who would have known where to find us.',
    ),
    image('parasol'),
    line('<font size="5" color="#7F76E2">What we would pack again</font>'),
    line('A lamp, too many peaches, and the old camera that only works when it likes you.'),
    image('packed'),
    line('The map is <a href="https://example.org/map">here</a>. Go before the summer does.'),
  ].join(''),
  zh: [
    line('我们星期六坐第一班火车出发。<b>没有计划</b>，没有预订，两个人一条毛巾。'),
    image('parasol'),
    line('<font size="5" color="#7F76E2">下次还会带的东西</font>'),
    line('一盏灯，太多的桃子，还有那台只有喜欢你时才工作的旧相机。'),
    image('packed'),
    line('地图在<a href="https://example.org/map">这里</a>。趁夏天还没走，快去吧。'),
  ].join(''),
};
const BASIL: Words<string> = {
  en: line('Mine gives up after ten days, every time. I talk to it, I water it, I even played it some jazz.'),
  zh: line('我的每次都撑不过十天。我陪它说话，给它浇水，甚至放爵士乐给它听。'),
};

/** Posts of other types; each is inserted after a number of ordinary ones. */
const OTHERS: readonly (readonly [before: number, Seed])[] = [
  [
    9,
    {
      type: PostType.voice,
      content: 'Hummed this on the way home. Does it have a name already?',
      voice: voice(18, 9, 'tram'),
      gambitIds: [2],
    },
  ],
  [
    8,
    {
      ...filmed('Six in the evening, and the wind is just right.', 'evening'),
      circleId: 5,
      gambitIds: [1],
    },
  ],
  [
    6,
    {
      type: PostType.long,
      title: 'Two days by the sea with one backpack',
      words: BY_THE_SEA,
      circleId: 5,
      gambitIds: [1],
      ...QINGDAO,
    },
  ],
  [
    5,
    {
      type: PostType.question,
      title: 'How do you keep basil alive in a dark kitchen?',
      words: BASIL,
      circleId: 1,
      gambitIds: [3],
    },
  ],
  [
    4,
    {
      ...filmed('A moment of calm for your evening.', 'calm'),
      circleId: 2,
      gambitIds: [1],
    },
  ],
  [
    6,
    {
      type: PostType.short,
      content: 'Found the hidden door behind the bell tower. Knock three times, then once.',
      photo: pictures(['belltower']),
      circleId: 6,
      gambitIds: [],
    },
  ],
  [
    14,
    {
      type: PostType.short,
      content: 'The castle is open day and night. Bring a friend and a torch.',
      photo: pictures(['castle', 'torch']),
      circleId: 6,
      isTop: 1,
      isAboutGame: true,
    },
  ],
  [
    9,
    {
      type: PostType.question,
      title: 'What does the Pale Baron want to hear?',
      circleId: 6,
      gambitIds: [],
      content: 'I have tried "a shadow", "an echo" and "please".',
    },
  ],
  [
    3,
    {
      type: PostType.voice,
      content: 'For those who can’t sleep: listen to this.',
      voice: voice(12, 5, 'stars'),
      circleId: 4,
      gambitIds: [3],
    },
  ],
  [24, filmed('Got up at two for this sky. I would do it again.', 'aurora')],
  [27, filmed('Rain on the window, tea in my hand, nowhere to be.', 'rain')],
  [30, filmed('The last train home has the best seats.', 'train')],
  [33, filmed('The lamp in our street has been waiting for this all year.', 'snowfall')],
];

/** Who forwarded which post, with their comment; in chronological order. */
const FORWARDS: readonly (readonly [hoursAgo: number, who: number, isWanted: (post: Post) => boolean, note: string])[] =
  [
    [7.5, 3, ({ type }) => type === PostType.long, 'Taking notes for next weekend [ccut]'],
    [3.5, 11, ({ originId }) => !!originId, 'I have the towel. Who has the peaches?'],
    [
      1.5,
      17,
      ({ type, photo }) => type === PostType.short && photo.split(',').length === 3,
      'So I am not the only one who looks up at the sky.',
    ],
  ];

/** Creates posts and comments of the last days. */
export function seedPosts(world: World, posts: Posts): void {
  for (const name of Object.keys(FILMS) as Film[]) {
    const [film, cover] = ['mp4', 'webp'].map((type) => readFileSync(join(ALBUM, `${name}.${type}`))) as [
      Buffer,
      Buffer,
    ];
    const path = clip(name);
    world.uploads.put(coverPathOf(path), 'image/webp', cover);
    // Communities that were stored earlier know them by the second name.
    for (const known of [path, path.replace('mp4', 'webm')]) world.uploads.put(known, 'video/mp4', film);
  }
  const people = [...world.accounts.values()];
  const all: [seed: number, post: Seed][] = SEEDS.map(([content, names, circle, topic], index) => [
    index,
    { content, photo: pictures(names), circleId: circle || undefined, gambitIds: [topic], ...PLACES[index] },
  ]);
  for (const [place, [before, post]] of OTHERS.entries()) {
    all.splice(all.length - before, 0, [SEEDS.length + place * 3, post]);
  }
  const person = (at: number): Account => people[at % people.length] ?? world.guide;
  for (const [place, [seed, { words, ...given }]] of all.entries()) {
    const video = given.video && { ...given.video, coverPhotoUrl: coverPathOf(given.video.videoUrl) };
    const written = posts.add(person(seed * 5 + 7), { ...given, video });
    const post = inBothLanguages(written, 'title', 'content', 'formattedAddress');
    if (words) give(post, 'content', words);
    post.createTime = world.now() - (all.length - place) * HOUR_MS;
    for (let at = 0; at < (seed * 7) % 11; at++) post.likes.add(person(seed + 5 + at * 3).id);
    const remarks = CIRCLE_REMARKS[given.circleId ?? 0] ?? REMARKS;
    for (let at = 0; at < seed % 4; at++) {
      const content = remarks[(seed + at) % remarks.length] ?? '';
      const comment = inBothLanguages(
        posts.comments.add(person(seed + at + 1), { postId: post.id, content }),
        'content',
      );
      comment.createTime = post.createTime + at * QUARTER_MS;
    }
  }
  for (const [hoursAgo, who, isWanted, content] of FORWARDS) {
    const shared = posts.all.find(isWanted);
    if (!shared) continue;
    const post = inBothLanguages(posts.pass(person(who), shared, { content }), 'content');
    const [note] = post.forwardList ?? [];
    if (note) inBothLanguages(note, 'content');
    post.createTime -= hoursAgo * HOUR_MS;
  }
}
