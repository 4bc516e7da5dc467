import { CURRENCY } from '../../src/data/config/currency';
import { STAR_SECRET } from '../../src/data/config/parties';
import { CFG_ID } from '../../src/data/messages';
import { DENIED, Refusal } from '../router';
import { Daily } from './daily';
import { isPreferred, randomOf, speaking } from './preferences';
import { pay } from './wallet';
import { isRude, type Words } from './words';
import type { Account, World } from './world';

const { STAR_ESCAPE: NO_STAR, SENSITIVE_WORD: RUDE } = CFG_ID.c_msgCode;
/** The free number of each per day; more cost diamonds. */
const FREE = 3;
const SHORTEST = 5;
const LONGEST = 200;

/** Suggested texts. */
export const READY_WORDS: Words<readonly string[]> = {
  zh: ['如果可以重来，你想回到哪一天？', '今天被陌生人夸了，开心了一整天。', '想找一个人，一起数到一百颗星星。'],
  en: [
    "I sing in the shower and I'm proud of it.",
    'What song are you hiding from your friends?',
    "It's 2 a.m. and the kettle is my best friend.",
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

export interface Star {
  id: number;
  from: number;
  content: string;
  time: number;
  /** Who has caught it; others can catch it again once it is thrown back. */
  heldBy?: number;
  isAnswered?: boolean;
}

/** Messages to nobody in particular, called stars. */
export class Stars {
  readonly all: Star[] = [];
  private readonly today: Daily<'emit' | 'pick'>;

  constructor(private readonly world: World) {
    this.today = new Daily(() => world.now());
    const [, ...people] = world.accounts.values();
    // The simulated users have sent some too.
    const sent = [...READY_WORDS.zh, ...READY_WORDS.en];
    for (const [index, content] of sent.entries()) this.add(people[index * 2] ?? world.guide, content);
  }
  private add({ id: from }: Account, content: string): void {
    this.all.push({ id: this.all.length + 1, from, content, time: this.world.now() });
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
      const isFree = author && author !== me && heldBy === undefined && !this.world.talks.areApart(me.id, from);
      // Two users share a single anonymous chat: a second star would lead to the existing one and reveal who wrote it.
      return isFree && isPreferred(author, me.preferences.starrySkyLikeType) && !this.world.talks.haveMet(me, author);
    });
  }
  hasFor(me: Account): boolean {
    return this.waitingFor(me).length > 0;
  }
  pick(me: Account): Star {
    const star = randomOf(
      speaking(this.waitingFor(me), me.preferences, ({ content, from }) => [content, this.world.accounts.get(from)]),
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
    if (star) star.heldBy = undefined;
  }
}
