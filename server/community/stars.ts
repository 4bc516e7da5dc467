import { CURRENCY } from '../../src/data/config/currency';
import { LIMITS } from '../../src/data/config/limits';
import { STAR_SECRET } from '../../src/data/config/parties';
import { CFG_ID } from '../../src/data/messages';
import { anyOf } from '../anyOf';
import { idAfter } from '../ids';
import { DENIED, Refusal } from '../router';
import { Daily } from './daily';
import { isPreferred, speaking } from './preferences';
import { give } from './reader';
import { pay } from './wallet';
import { isRude, type Words } from './words';
import type { Account, World } from './world';

const { STAR_ESCAPE: NO_STAR, SENSITIVE_WORD: RUDE } = CFG_ID.c_msgCode;
/** The free number of each per day; more cost diamonds. */
const FREE = 3;
const { shortest: SHORTEST, longest: LONGEST } = LIMITS.star;

/** Suggested texts. */
export const READY_WORDS: Words<readonly string[]> = {
  zh: [
    '如果可以重来，你想回到哪一天？',
    '今天被陌生人夸了，开心了一整天。',
    '想找一个人，一起数到一百颗星星。',
    '有人和我一样还没睡吗？',
    '推荐一首你循环了一整天的歌吧。',
    '今天最想感谢的人是谁？',
    '你小时候的梦想后来怎么样了？',
    '如果能去任何地方，你明天在哪儿？',
    '说一件让你偷偷开心的小事。',
  ],
  en: [
    "I sing in the shower and I'm proud of it.",
    'What song are you hiding from your friends?',
    "It's 2 a.m. and the kettle is my best friend.",
    'Is anybody else still awake?',
    'Which song have you played all day?',
    'Whom would you like to thank today?',
    'What became of your childhood dream?',
    'Where would you wake up tomorrow?',
    'Tell me about a small, secret joy.',
  ],
};

/** What floats through the sky: secrets of people who want no answer. */
export const WHISPERS: Words<readonly string[]> = {
  zh: [
    '今天被陌生人夸了，开心了一整天。',
    '我还留着三年前那张电影票。',
    '其实我每天都绕路，只为看一眼海。',
    '搬家以后，第一次有人跟我说晚安。',
    '我给楼下的流浪猫起了你的名字。',
    '偷偷练了两个月的歌，还没敢唱给任何人听。',
    '想找一个人，一起数到一百颗星星。',
    '如果可以重来，你想回到哪一天？',
  ],
  en: [
    'A stranger praised me today. I smiled all the way home.',
    'I still keep the cinema ticket from three years ago.',
    'I take the long way to work, just to see the sea.',
    'Somebody said good night to me. The first time since I moved.',
    'I named the cat downstairs after you.',
    'Two months of practice, and nobody has heard my song yet.',
    'Looking for somebody to count a hundred stars with.',
    'Which day would you like to live again?',
  ],
};

/** What the simulated users have sent. */
const SECRETS: readonly Words<string>[] = [
  { zh: '凌晨两点，水壶是我最好的朋友。', en: "It's 2 a.m. and the kettle is my best friend." },
  { zh: '我洗澡时唱歌，而且很骄傲。', en: "I sing in the shower and I'm proud of it." },
  { zh: '你有一首从不告诉朋友的歌吗？', en: 'What song are you hiding from your friends?' },
  { zh: '我给植物都起了名字，有一盆不理我。', en: 'All my plants have names. One of them ignores me.' },
  { zh: '我假装在等电话，其实只是想再坐一会儿。', en: 'I pretend to wait for a call. I just want to sit here longer.' },
  { zh: '如果明天放假，你第一件事做什么？', en: 'If tomorrow were a holiday, what would you do first?' },
  { zh: '我还记得第一次听见下雪的声音。', en: 'I still remember the first time I heard snow fall.' },
  { zh: '今天在电梯里对着镜子练习了微笑。', en: 'I practised smiling in the lift mirror today.' },
  { zh: '我写了一封信，三年了还没寄。', en: 'I wrote a letter three years ago. It is still in my drawer.' },
  { zh: '最近一次让你笑出声的是什么？', en: 'What made you laugh out loud the last time?' },
  {
    zh: '搬来这座城市一年，终于有人记得我的咖啡。',
    en: 'After a year in this city, somebody remembers how I take my coffee.',
  },
  { zh: '我怕打电话，却很想听人说话。', en: 'I am afraid of phone calls, but I love to hear people talk.' },
  { zh: '有人也会和路边的猫打招呼吗？', en: 'Does anybody else greet the cats in the street?' },
  { zh: '我把最后一块蛋糕吃了，说是弟弟吃的。', en: 'I ate the last piece of cake and blamed my brother.' },
  { zh: '十年后的你，会感谢今天的什么？', en: 'What will you thank today for in ten years?' },
  { zh: '我攒了一盒别人丢掉的纽扣。', en: 'I keep a box of buttons that other people have lost.' },
];

export interface Star {
  id: number;
  from: number;
  content: string;
  time: number;
  /** Who has caught it; others can catch it again once it is thrown back. */
  heldBy?: number;
  thrownBackBy: Set<number>;
  isAnswered?: boolean;
}

/** Messages to nobody in particular, called stars. */
export class Stars {
  readonly all: Star[] = [];
  private readonly today: Daily<'emit' | 'pick'>;

  constructor(private readonly world: World) {
    this.today = new Daily(() => world.now());
    const [, ...people] = world.accounts.values();
    for (const [index, words] of SECRETS.entries()) {
      give(this.add(people[index] ?? world.guide, words.en), 'content', words);
    }
  }
  private add({ id: from }: Account, content: string): Star {
    const star = {
      id: idAfter(this.all.map(({ id }) => id)),
      from,
      content,
      time: this.world.now(),
      thrownBackBy: new Set<number>(),
    };
    this.all.push(star);
    return star;
  }

  /** What the user has done today, and how much of it is free, in the format of the app. */
  counts({ id }: Account) {
    return {
      starCount: this.today.count(id, 'emit'),
      pickStarCount: this.today.count(id, 'pick'),
      emissionFreeCount: FREE,
      extractFreeCount: FREE,
    };
  }
  private payFor(me: Account, deed: 'emit' | 'pick'): void {
    const { $emission_Price = 0, $extract_Price = 0 } = STAR_SECRET.single ?? {};
    if (this.today.count(me.id, deed) >= FREE) {
      pay(me, [CURRENCY.diamond, deed === 'emit' ? $emission_Price : $extract_Price]);
    }
    this.today.add(me.id, deed);
  }

  emit(me: Account, content: string): void {
    if (content.trim().length < SHORTEST || content.length > LONGEST) throw new Refusal(DENIED);
    if (isRude(content)) throw new Refusal(RUDE);
    this.world.bans.checkWords(me);
    this.payFor(me, 'emit');
    this.add(me, content);
  }
  private waitingFor(me: Account): Star[] {
    return this.all.filter(({ from, heldBy }) => {
      const author = this.world.accounts.get(from);
      const isFree = author && author !== me && heldBy === undefined && this.world.talks.mayMatch(me.id, from);
      if (!isFree) return false;
      // Two users share a single anonymous chat: a second star would lead to the existing one and reveal who wrote it.
      return isPreferred(author, me.preferences.starrySkyLikeType) && !this.world.talks.haveMet(me, author);
    });
  }
  hasFor(me: Account): boolean {
    return this.waitingFor(me).length > 0;
  }
  pick(me: Account): Star {
    const waiting = this.waitingFor(me);
    const unread = waiting.filter(({ thrownBackBy }) => !thrownBackBy.has(me.id));
    const star = anyOf(
      speaking(unread.length ? unread : waiting, me.preferences, ({ content, from }) => [
        content,
        this.world.accounts.get(from),
      ]),
    );
    if (!star) throw new Refusal(NO_STAR);
    this.payFor(me, 'pick');
    star.heldBy = me.id;
    return star;
  }
  /** Takes the star from a certain author that the user is answering; nothing if the answer is repeated. */
  answer(me: Account, author: Account): Star | undefined {
    const star = this.all.findLast(({ from, heldBy }) => from === author.id && heldBy === me.id);
    if (!star || star.isAnswered) return undefined;
    star.isAnswered = true;
    return star;
  }
  throwBack(me: Account, id: number): void {
    const star = this.all.find((one) => one.id === id && one.heldBy === me.id);
    if (!star) return;
    star.heldBy = undefined;
    star.thrownBackBy.add(me.id);
  }
}
