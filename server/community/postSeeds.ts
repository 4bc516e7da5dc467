import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { PostType } from '../../src/data/config/posts';
import { HOUR_MS } from '../../src/data/durations';
import type { Post, Posts } from './posts';
import type { Account, World } from './world';

const SEEDS: readonly (readonly [content: string, pictures: number, circle: number, topic: number])[] = [
  ['今天的晚霞，分你一半。', 3, 2, 1],
  ['Found a noodle place with six seats and no menu. Best lunch of the year.', 1, 1, 1],
  ['猫把我的琴谱当床了，今晚练不了琴。', 2, 3, 3],
  ['Learning this song since March. Day 84: the chorus holds.', 0, 4, 2],
  ['周末一个人爬山，山顶的风把烦恼都吹走了。', 4, 5, 1],
  ['Anyone awake? Tell me one good thing that happened today.', 0, 0, 3],
  ['自己做的提拉米苏，卖相一般，味道满分！', 2, 1, 1],
  ['The first snow always arrives when nobody looks.', 1, 2, 4],
  ['给阳台的薄荷起名叫“阿绿”，它长高了。', 1, 0, 1],
  ['Morning train, window seat, old playlist.', 1, 5, 2],
  ['下雨天适合睡觉，也适合想念。', 0, 0, 3],
  ['My cat has learned to open the fridge. Send help.', 1, 3, 1],
  ['练了一个月的和弦转换，终于不卡了。', 0, 4, 2],
  ['Postcard from the coast: it smells of salt and fried fish.', 6, 5, 1],
  ['楼下新开的面包店，凌晨四点就有香味。', 2, 1, 1],
  ['Three clouds in a row, all shaped like ducks.', 3, 2, 1],
  ['猫咪今日行程：晒太阳、吃、再晒太阳。', 4, 3, 1],
  ['Looking for a bass player who also owns a van.', 0, 4, 2],
  ['古镇的石板路，比照片里还安静。', 5, 5, 1],
  ['What do you cook when you are too tired to cook?', 0, 1, 3],
  ['彩虹只出现了三分钟，我刚好抬头。', 1, 2, 1],
  ['Adopted a grumpy old tabby. He already owns the sofa.', 2, 3, 1],
  ['写了一首没有副歌的歌，想听吗？', 0, 4, 2],
  ['Missed the last bus, found the best view of the city.', 2, 5, 3],
  ['外婆的红烧肉，学了十年还差一点点。', 1, 1, 1],
  ['Fog at seven, sun at eight, coffee in between.', 1, 2, 4],
  ['今天听了一百遍同一首歌，不腻。', 0, 0, 2],
  ['Vet says he is not fat, he is "confident".', 1, 3, 1],
  ['第一次上台，手抖，但是唱完了。', 2, 4, 2],
  ['Slept in a tent. The stars did not.', 3, 5, 4],
  ['深夜的便利店，像一座小小的灯塔。', 1, 0, 3],
  ['Dumpling count tonight: 31. No regrets.', 2, 1, 1],
  ['火烧云！快看窗外！', 2, 2, 1],
  ['Does anybody else talk to pigeons, or is it just me?', 0, 0, 3],
  ['猫毛过敏，但还是养了第二只。', 2, 3, 3],
  ['Recorded rain on a tin roof. It is the whole track.', 0, 4, 2],
  ['两天一夜，一个背包，一个没有计划的海边。', 6, 5, 1],
  ['Call your mum. That is the post.', 0, 0, 3],
  ['初雪那天，楼道里贴着一张“记得加衣服”。', 1, 2, 4],
  ['Good morning from the night shift.', 1, 0, 1],
];
/** What readers say of a post. */
const REMARKS = ['太好看了！', 'I know that place!', '分我一口 😋', 'Same here.', '明天也要开心呀', 'More, please.'];

const PICTURE = '800x600';
const pictures = (count: number, from: number): string[] =>
  Array.from({ length: count }, (_, at) => `custom/scene/${PICTURE}/${from + at}.svg`);

const QUARTER_MS = HOUR_MS / 4;
const CLIP = 'custom/clip/360x640/evening.webm';
const FILM = { videoUrl: CLIP, timeLength: 4, finishType: 0 };
const voice = (seconds: number, seed: number) => ({
  voiceUrl: `custom/voice/${seconds}/${seed}.wav`,
  timeLength: seconds,
  voiceImg: `custom/scene/200x200/${seed + 700}.svg`,
});
const line = (text: string): string => `<div>${text}</div>`;
const image = (seed: number): string =>
  `<img style="width: 100%; height: 260px;" src="custom/scene/800x600/${seed}.svg" /><br/><br/>`;

/** Posts of the other kinds; each comes in front of the last so many ordinary ones. */
const OTHERS: readonly (readonly [before: number, Partial<Post>])[] = [
  [
    9,
    {
      type: PostType.voice,
      content: 'Hummed this on the way home. Does it have a name already?',
      voice: voice(18, 9),
      gambitIds: [2],
    },
  ],
  [8, { type: PostType.video, content: '傍晚六点，风刚刚好。', video: FILM, circleId: 5, gambitIds: [1] }],
  [
    6,
    {
      type: PostType.long,
      title: 'Two days by the sea with one backpack',
      content: [
        line('We left on Saturday with the first train. <b>No plan</b>, no booking, one towel between us.'),
        image(210),
        line('<font size="5" color="#7F76E2">What we would pack again</font>'),
        line('A lamp, too many peaches, and the old camera that only works when it likes you.'),
        image(211),
        line('The map is <a href="https://example.org/map">here</a>. Go before the summer does.'),
      ].join(''),
      circleId: 5,
      gambitIds: [1],
      formattedAddress: 'Qingdao·Old Harbour',
      globalCityAdr: 'China-Shandong-Qingdao',
    },
  ],
  [
    5,
    {
      type: PostType.question,
      title: 'How do you keep basil alive in a dark kitchen?',
      content: line('Mine gives up after ten days, every time. I talk to it, I water it, I even played it some jazz.'),
      circleId: 1,
      gambitIds: [3],
    },
  ],
  [
    4,
    {
      type: PostType.video,
      content: 'Ten seconds of calm for your evening.',
      video: FILM,
      circleId: 2,
      gambitIds: [4],
    },
  ],
  [
    6,
    {
      type: PostType.short,
      content: 'Found the hidden door behind the bell tower. Knock three times, then once.',
      photo: pictures(1, 401).join(','),
      circleId: 6,
      gambitIds: [],
    },
  ],
  [
    14,
    {
      type: PostType.short,
      content: 'The castle opens at nine tonight. Bring a friend and a torch.',
      photo: pictures(2, 405).join(','),
      circleId: 6,
      isTop: 1,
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
  [3, { type: PostType.voice, content: '睡不着的人，听一段。', voice: voice(12, 5), circleId: 4, gambitIds: [3] }],
];

/** Who passed what on, and what they said; in the order in which it happened. */
const FORWARDS: readonly (readonly [hoursAgo: number, who: number, isWanted: (post: Post) => boolean, note: string])[] =
  [
    [7.5, 3, ({ type }) => type === PostType.long, 'Taking notes for next weekend [ccut]'],
    [3.5, 11, ({ originId }) => !!originId, 'I have the towel. Who has the peaches?'],
    [
      1.5,
      17,
      ({ type, photo }) => type === PostType.short && photo.split(',').length === 3,
      '原来不止我一个人抬头看天。',
    ],
  ];

/** Lets the community have talked for some days before anybody looks. */
export function seedPosts(world: World, posts: Posts): void {
  world.uploads.put(CLIP, readFileSync(join(import.meta.dirname, '../album/evening.webm')));
  const people = [...world.accounts.values()];
  const all: [seed: number, post: Partial<Post>][] = SEEDS.map(([content, count, circle, topic], index) => [
    index,
    { content, photo: pictures(count, index * 10).join(','), circleId: circle || undefined, gambitIds: [topic] },
  ]);
  for (const [place, [before, post]] of OTHERS.entries()) {
    all.splice(all.length - before, 0, [SEEDS.length + place * 3, post]);
  }
  const coverPhotoUrl = world.uploads.coverOf(CLIP);
  const person = (at: number): Account => people[at % people.length] ?? world.guide;
  for (const [place, [seed, given]] of all.entries()) {
    const video = given.video && { ...given.video, coverPhotoUrl };
    const post = posts.add(person(seed * 5 + 7), { ...given, video });
    post.createTime = world.now() - (all.length - place) * HOUR_MS;
    for (let at = 0; at < (seed * 7) % 11; at++) post.likes.add(person(seed + 5 + at * 3).id);
    for (let at = 0; at < seed % 4; at++) {
      const content = REMARKS[(seed + at) % REMARKS.length] ?? '';
      posts.comments.add(person(seed + at + 1), { postId: post.id, content }).createTime =
        post.createTime + at * QUARTER_MS;
    }
  }
  for (const [hoursAgo, who, isWanted, content] of FORWARDS) {
    const post = posts.all.find(isWanted);
    if (post) posts.pass(person(who), post, { content }).createTime -= hoursAgo * HOUR_MS;
  }
}
