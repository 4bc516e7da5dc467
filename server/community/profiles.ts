import { LIMITS } from '../../src/data/config/limits';
import type { RecordOf } from '../../src/data/records';
import { isSame } from '../ids';
import { background, smallPhoto } from '../prints/addresses';
import { dateOf, dayOf } from './calendar';
import { inBothLanguages } from './reader';
import type { Account } from './world';

type Tag = RecordOf<'IuserTag'>;

/** The available profile tags. */
const TAGS: Readonly<Record<string, readonly string[]>> = {
  Music: [
    'Jazz',
    'Rap',
    'Folk',
    'Karaoke',
    'Rock',
    'Musicals',
    'Guitar',
    'Vinyl',
    'Piano',
    'Soundtracks',
    'Festivals',
    'Lo-fi',
    'Songwriting',
    'Choir',
    'Blues',
    'Violin',
    'Drums',
    'Bass',
    'Dancing',
    'Indie',
    'Ballads',
    'Live shows',
    'Always in headphones',
  ],
  Games: [
    'Chess',
    'Werewolf',
    'Board games',
    'Anime',
    'Puzzles',
    'Racing',
    'Trivia',
    'Card games',
    'Role-play',
    'Co-op',
    'Farming games',
    'Speedruns',
    'Sudoku',
    'Arcade',
    'Strategy',
    'Jigsaws',
    'Escape rooms',
    'Retro games',
    'Simulations',
    'Party games',
  ],
  Life: [
    'Early bird',
    'Coffee',
    'Cat person',
    'Night owl',
    'Slow to warm up',
    'Hotpot',
    'Travel',
    'Film camera',
    'Hiking',
    'Sweet tooth',
    'Baking',
    'Houseplants',
    'Running',
    'Thrift shops',
    'Museums',
    'Dog person',
    'Cooking',
    'Reading',
    'Yoga',
    'Camping',
    'Cycling',
    'Swimming',
    'Drawing',
  ],
};
const PER_TYPE = 100;

export const TAG_TYPES = Object.entries(TAGS).map(([typeName, names], type) => {
  const tag = (tagName: string, at: number): Tag =>
    inBothLanguages({ id: type * PER_TYPE + at + 1, typeId: type + 1, tagName, status: 1 }, 'tagName');
  return inBothLanguages({ id: type + 1, typeName, sort: type, userTags: names.map(tag) }, 'typeName');
});
const ALL_TAGS = TAG_TYPES.flatMap(({ userTags }) => userTags);
const idsOf = (names: readonly string[]): number[] =>
  ALL_TAGS.filter(({ tagName = '' }) => names.includes(tagName)).map(({ id }) => Number(id));

/** In the order in which the user chose them. */
export const tagsOf = ({ tagIds }: Account): Tag[] =>
  tagIds.flatMap((id) => ALL_TAGS.find((tag) => isSame(tag.id, id)) ?? []);

const INTERESTS: readonly (readonly string[])[] = [
  ['Karaoke', 'Cat person', 'Night owl'],
  ['Board games', 'Coffee', 'Slow to warm up'],
  ['Hotpot', 'Travel', 'Film camera'],
  ['Hiking', 'Folk'],
  [],
  ['Anime', 'Werewolf', 'Sweet tooth'],
];
/** The backgrounds of their profiles, in the order of the users. */
const VIEWS = [
  'bowlShelf',
  'cityNight',
  'hillsGold',
  'bearShelf',
  'blueStage',
  'diceShelf',
  'coast',
  'catShelf',
  'peaks',
  'plantShelf',
  'winter',
  'stage',
  'cityGold',
  'radioShelf',
  'hillsRose',
  'cityBlue',
  'coastGold',
  'hillsNight',
  'hillsFog',
  'blueStage',
  'hillsRose',
  'bowlShelf',
  'winter',
  'hillsNight',
] as const;
/** Their pictures, in the same order: themselves, or something that they like. */
const FACES = [
  ...(['lin', 'leo', 'ali', 'mika', 'guitar', 'noah', 'harbour', 'cat', 'summit', 'ivy', 'bai', 'sunny'] as const),
  ...(['dumplings', 'aria', 'mint', 'kevin', 'nan', 'catNight', 'jiu', 'elena', 'peach', 'tom', 'ye', 'luna'] as const),
];
const PURPLE = 1;
const YELLOW = 3;
const VERIFIED: Readonly<Record<number, Account['verified']>> = {
  1: { accountType: PURPLE, accountTypeDesc: 'Host of Late Night Radio' },
  4: { accountType: YELLOW, accountTypeDesc: 'Guitar teacher' },
};

for (const person of Object.values(VERIFIED)) if (person) inBothLanguages(person, 'accountTypeDesc');

/** Fills the profile of a simulated user, each a little different. */
export function presentSelf(account: Account, index: number): void {
  const timeLength = 4 + (index % 9);
  Object.assign(account, {
    tagIds: idsOf(INTERESTS[index % INTERESTS.length] ?? []),
    verified: VERIFIED[index],
    headImage: smallPhoto(FACES[index] ?? 'lin'),
    // The guide's profile shows the defaults.
    ...(index && { background: background(VIEWS[index] ?? VIEWS[0]) }),
    ...(index % 2 === 1 && { voiceSign: { voiceUrl: `custom/voice/${timeLength}/${account.id}.wav`, timeLength } }),
    charm: (index * 1300) % 9000,
    wealth: (index * 2900) % 12_000,
    points: (index * 170) % 1500,
  });
}

/** Star signs with the day of the year (month times 100 plus day) on which the next one begins. */
const SIGNS: readonly (readonly [before: number, sign: string])[] = [
  [120, 'capricorn'],
  [219, 'aquarius'],
  [321, 'pisces'],
  [420, 'aries'],
  [521, 'taurus'],
  [622, 'gemini'],
  [723, 'cancer'],
  [823, 'leo'],
  [923, 'virgo'],
  [1024, 'libra'],
  [1123, 'scorpio'],
  [1222, 'sagittarius'],
  [1300, 'capricorn'],
];
export function signOf(birthday = ''): string | undefined {
  const [, month = 0, day = 0] = birthday.split(/[-/]/).map(Number);
  return month ? SIGNS.find(([before]) => month * 100 + day < before)?.[1] : undefined;
}
const HALF_A_YEAR = 6;
/**
 * Another day that leads to the same age, for others; none for minors, as nobody sees how old they are. It lies half a year
 * back, as phones in other time zones may have another date, on New Year's Eve even another year.
 */
export function birthdayForOthers(birthday: string, today = dateOf(dayOf(Date.now()))): string | undefined {
  const [now, born] = [today, birthday].map((day) => {
    const [year = 0, month = 0, date = 0] = day.split(/[-/]/).map(Number);
    return year * 10_000 + month * 100 + date;
  }) as [number, number];
  const age = Math.floor((now - born) / 10_000);
  if (age < LIMITS.adult) return undefined;
  const [year, month] = [Math.floor(now / 10_000), Math.floor(now / 100) % 100];
  const [bornIn, since] =
    month > HALF_A_YEAR ? [year - age, month - HALF_A_YEAR] : [year - age - 1, month + HALF_A_YEAR];
  return `${bornIn}/${String(since).padStart(2, '0')}/01`;
}
