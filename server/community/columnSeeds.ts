import { PostType } from '../../src/data/config/posts';
import { DAY_MS } from '../../src/data/durations';
import type { PhotoName } from '../prints/addresses';
import { COLUMN, GAME_CIRCLE, GUIDES_FOR } from './gameCircle';
import { translate } from './phrasebook';
import { image } from './postSeeds';
import type { Posts } from './posts';
import { give, inBothLanguages, speakingTo } from './reader';
import type { World } from './world';

interface Seed {
  column: number;
  /** The audience of a guide. */
  part?: number;
  /** The start and end of an event, in days from now. */
  days?: readonly [from: number, until: number];
  title: string;
  text: string;
  picture?: PhotoName;
  isAboutGame?: boolean;
}
/** One Lantern Week follows another. */
const YEARS = 3650;
const SEEDS: readonly Seed[] = [
  {
    column: COLUMN.notices,
    title: 'Who is the Game Star?',
    text: 'Whoever wins the most nights in the castle leads the Game Star ranking. It begins anew every day.',
    picture: 'torch',
    isAboutGame: true,
  },
  {
    column: COLUMN.notices,
    title: 'Bring your character along',
    text: 'Copy your code here in the circle: the castle binds your character, and your profile shows its rank.',
    isAboutGame: true,
  },
  {
    column: COLUMN.events,
    days: [0, YEARS],
    title: 'Lantern Week',
    text: 'Gifts in a party or under a post light lanterns. Whose will shine the brightest?',
    picture: 'lanterns',
  },
  {
    column: COLUMN.events,
    days: [YEARS, YEARS + 7],
    title: 'The next Lantern Week',
    text: 'All lanterns go out, and both lists start again.',
    picture: 'castle',
  },
  {
    column: COLUMN.events,
    days: [-12, -9],
    title: 'The silent duel',
    text: 'No word for a whole evening. Thank you all: it has never been so loud.',
  },
  {
    column: COLUMN.guides,
    part: GUIDES_FOR.beginners,
    title: 'Your first hour in the castle',
    text: 'Take the torch by the gate, talk to Mossy, and never follow the music.',
  },
  {
    column: COLUMN.guides,
    part: GUIDES_FOR.masters,
    title: 'All seven answers for the Pale Baron',
    text: 'He asks in the order of the moon. Count the candles before you speak.',
  },
  {
    column: COLUMN.notices,
    title: 'How we treat each other here',
    text: 'Be kind to beginners, hide the answers behind a blank line, and leave the bats alone.',
  },
];

const timesOf = (world: World, days: Seed['days']) => {
  const [from, until] = days?.map((day) => world.now() + day * DAY_MS) ?? [];
  return { from, until };
};

/** Posts in the columns of the game's circle, from the last days. Players write the guides. */
export function seedColumns(world: World, posts: Posts): void {
  const owner = world.accounts.get(world.circles.need(GAME_CIRCLE).ownerId) ?? world.guide;
  const players = [...world.accounts.values()].filter(({ id }) => id !== owner.id);
  for (const [place, { column, part, days, title, text, picture, isAboutGame }] of SEEDS.entries()) {
    const author = (column === COLUMN.guides && players[place]) || owner;
    const given = {
      title,
      circleId: GAME_CIRCLE,
      ...(isAboutGame && { isAboutGame }),
      column: { id: column, part, ...timesOf(world, days) },
    };
    const post = inBothLanguages(posts.add(author, { type: PostType.long, ...given }), 'title');
    const below = picture ? image(picture) : '';
    give(post, 'content', {
      en: `<div>${text}</div>${below}`,
      zh: `<div>${translate(text, 'zh') ?? text}</div>${below}`,
    });
    post.createTime = world.now() - (place / 2 + 1) * DAY_MS;
    for (const { id } of players.slice(0, SEEDS.length - place)) post.likes.add(id);
  }
}

/** In communities that were stored earlier, the first Lantern Week was the last. */
export function renewLanternWeek(world: World): void {
  speakingTo({ lang: 'en' }, () => {
    for (const { column: id, days, title } of SEEDS) {
      const post =
        days?.includes(YEARS) && world.posts.all.findLast((one) => one.column?.id === id && one.title === title);
      if (post) post.column = { id, ...timesOf(world, days) };
    }
  });
}
