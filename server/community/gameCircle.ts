/*
 * Supplies the fixed content of one circle (characters, tabs, columns, guide parts) and keeps
 * track of which users have linked a game character there. The tables are built once on loading,
 * with their texts passed through inBothLanguages. Rankings are not stored: they are computed from
 * the gifts in World on every call, so they follow each new gift. A user counts as linked while a
 * map has an entry for them; code() and show() add it, unbind() removes it, and the badge in the
 * account's ranks changes along with it.
 */
import { PostType } from '../../src/data/config/posts';
import type { Id } from '../ids';
import type { Post } from './posts';
import { EVERYBODY, inBothLanguages } from './reader';
import { receive } from './wallet';
import { inLanguageOf } from './words';
import type { Account, World } from './world';

/** The circle that a game's makers run themselves. */
export const GAME_CIRCLE = 6;
export const GAME_GROUP = 2;

/**
 * The position decides the id, and gifts refer to a character by that id. New characters therefore
 * belong at the end: one inserted earlier would take over the gifts of its successor.
 */
const ROLE_SEEDS: readonly (readonly [name: string, desc: string, category: number])[] = [
  ['The Lantern Keeper', 'Lights the way through the lower halls, and never says where she has been.', 1],
  ['Sir Quillfeather', 'A knight of many words and one very small sword.', 1],
  ['Mossy', 'Has lived in the well since before there was a castle.', 1],
  ['Bellringer Tam', 'Knows every hour, and what happened in it.', 1],
  ['The Pale Baron', 'Asks riddles to which he has forgotten the answers.', 2],
  ['Madame Cinder', 'Her tea is excellent. Do not drink it.', 2],
];
/**
 * The ids count from 1 and have to match the third value of each seed above, so 'Villains' is 2.
 */
export const ROLE_CATEGORIES = ['Heroes', 'Villains'].map((categoryName, at) =>
  inBothLanguages({ categoryId: at + 1, categoryName }, 'categoryName'),
);
const FIRST_ROLE = 9001;
const picturesOf = (face: string) => ({
  roleImage: `custom/poster/750x1062/${face}.svg`,
  deputyRoleImage: `custom/poster/750x700/${face}.svg`,
  roleHeadImg: `custom/face/200x200/${face}.svg`,
});

/**
 * Compared with the seeds' names letter by letter, so a renamed character has to be renamed here
 * too. The pictures of these two are called she9001 and she9006, the others just by their id, such
 * as 9002.
 */
const WOMEN = ['The Lantern Keeper', 'Madame Cinder'];
export const ROLES = ROLE_SEEDS.map(([roleName, roleDesc, roleCategoryId], at) => ({
  roleId: FIRST_ROLE + at,
  words: inBothLanguages({ roleName, roleDesc }, 'roleName', 'roleDesc'),
  roleCategoryId,
  circleId: GAME_CIRCLE,
  ...picturesOf(`${WOMEN.includes(roleName) ? 'she' : ''}${FIRST_ROLE + at}`),
  // Some characters have no voice yet.
  roleVoice: at % 2 ? undefined : `custom/voice/6/${FIRST_ROLE + at}.wav`,
}));

/** The circle's tabs: everything, then one for each type of post. */
export const CATEGORIES = [
  { id: 1, name: 'News', recommendType: 0 },
  { id: 2, name: 'For you', recommendType: 1 },
  { id: 3, name: 'Pictures', recommendType: 0 },
  { id: 4, name: 'Questions', recommendType: 0 },
].map((category) => inBothLanguages(category, 'name'));
/**
 * Tabs without an entry here, or no tab at all, let every post through, since isOfKind() falls
 * back to true.
 */
const KINDS: Readonly<Record<number, (post: Post) => boolean>> = {
  3: ({ photo }) => !!photo,
  4: ({ type }) => type === PostType.question,
};
/** A post also appears under the tab that its author has chosen. */
export const isOfKind = (post: Post, category?: Id): boolean =>
  post.categoryId === Number(category) || (KINDS[Number(category)]?.(post) ?? true);

const icon = (name: string): string => `custom/sign/200x200/${name}.webp`;
/**
 * Columns of this type come with a style and a category; the others name an appView instead.
 */
const LIST = 3;
export const COLUMN = { notices: 11, events: 12, guides: 13 } as const;
export const COLUMNS = [
  { id: COLUMN.notices, name: 'Notices', icon: icon('notices'), type: LIST, style: 1, categoryId: 1 },
  { id: COLUMN.events, name: 'Events', icon: icon('events'), type: LIST, style: 2, categoryId: 1 },
  { id: COLUMN.guides, name: 'Guides', icon: icon('guides'), type: LIST, style: 3, categoryId: 4 },
  { id: 14, name: 'Guardians', icon: icon('guardians'), type: 1, appView: 'Guard', guardTag: 1 },
  { id: 15, name: 'Party', icon: icon('hosts'), type: 1, appView: 'RankingPartyList' },
].map((column) => inBothLanguages(column, 'name'));
/** Guides have subcategories. */
export const GUIDES_FOR = { beginners: 1, masters: 2 } as const;
/**
 * They share the categoryId of the guides column.
 */
export const PARTS = [
  { id: GUIDES_FOR.beginners, categoryId: 4, name: 'First steps' },
  { id: GUIDES_FOR.masters, categoryId: 4, name: 'For masters' },
].map((part) => inBothLanguages(part, 'name'));
const HOW_TO_USE_CODES = {
  en: 'Copy the code and come back to the circle: the castle has then bound your character.',
  zh: '复制兑换码后回到圈子，城堡就已绑定你的角色。',
};
const ACTIVITY = {
  id: 1,
  type: 0,
  activityData: { exchangeBatch: 7, buttonColor: '#5B4FD0', buttonBorderColor: '#5B4FD0' },
};
/** Roses for the backpack. */
const WELCOME = [[10001, 5]] as const;
/**
 * Every linked user has these same characters. The first is the one shown after linking, so the
 * order matters; the second has no vip and thus brings no badge.
 */
const BOUND = [
  { roleId: 501, roleName: 'Riddlemaster', vip: 'V3' },
  { roleId: 502, roleName: 'Second Thoughts' },
].map((role) => inBothLanguages(role, 'roleName'));

/** Features of game circles only: characters whom users guard with gifts, and the users' own characters in the game. */
export class GameCircle {
  /** Which users have linked a game account, and which of its characters they show. */
  private readonly shown = new Map<number, number>();
  /** Who has had the gift for the first link. */
  private readonly welcomed = new Set<number>();
  constructor(private readonly world: World) {}

  readonly group = GAME_GROUP;

  /**
   * Gifts from users who are gone don't count, because gifts.ranking() leaves them out. Characters
   * with equal sums keep their order in ROLES, and one without gifts is still listed, with 0.
   */
  ranked() {
    const { gifts } = this.world;
    return ROLES.map(({ words, ...role }) => {
      const givers = gifts.ranking('from', ({ roleId }) => roleId === role.roleId);
      const guardCount = givers.reduce((sum, [, worth]) => sum + worth, 0);
      // The givers come sorted by worth, so these are the faces of the top four, while the sum
      // above includes all of them.
      const guard = givers.slice(0, 4).map(([id]) => ({ headImage: this.world.faceFor(EVERYBODY, id).headImage }));
      return { ...role, ...words, guardCount, guard, circleName: this.world.circles.find(role.circleId)?.name };
    })
      .sort((a, b) => b.guardCount - a.guardCount)
      .map((role, at) => ({ ...role, sort: at + 1 }));
  }
  /** The same for the rankings of gifts. */
  roles() {
    return this.ranked().map(({ guard: _guard, roleCategoryId: _category, ...role }) => role);
  }
  /**
   * Goes through the whole ranking, since the character's place and sum depend on it. A missing id
   * becomes NaN, which equals no roleId, so the result is undefined.
   */
  role(id: Id | undefined) {
    return this.roles().find(({ roleId }) => roleId === Number(id));
  }

  /** Returns a code for linking a game account, which happens a moment later. */
  code(account: Account): string {
    const { id } = account;
    // Asking for the code again must not replace a character that the user has chosen since.
    if (!this.shown.has(id)) this.show(account, BOUND[0]?.roleId);
    // Unlinking leaves this set alone, so linking again brings no second gift.
    if (!this.welcomed.has(id)) receive(account, WELCOME, this.world.now());
    this.welcomed.add(id);
    return `RIDDLE-${id}`;
  }
  rolesOf({ id }: Account): typeof BOUND {
    return this.shown.has(id) ? BOUND : [];
  }
  /**
   * An unknown id changes nothing. A known one also links a user who had not linked yet, as
   * rolesOf() checks only for an entry.
   */
  show(account: Account, roleId: unknown): void {
    const role = BOUND.find((one) => one.roleId === Number(roleId));
    if (!role) return;
    this.shown.set(account.id, role.roleId);
    this.wear(account, role.vip);
  }
  unbind(account: Account): void {
    this.shown.delete(account.id);
    this.wear(account);
  }
  /** The shown character's rank is a badge on the user's profile. */
  private wear(account: Account, vip?: string): void {
    // Badges of other groups stay. Removing the old one of this group first means there is at most
    // one, however often the user switches.
    const others = (account.ranks ?? []).filter(({ groupId }) => groupId !== GAME_GROUP);
    // 'V3' becomes level 3. Without a vip the old badge just disappears, as after switching from
    // 501 to 502.
    account.ranks = vip ? [...others, { groupId: GAME_GROUP, vipLevel: Number(vip.slice(1)) }] : others;
  }
  activities({ id, lang }: Account) {
    const content = `<p>${inLanguageOf({ lang }, HOW_TO_USE_CODES)}</p>`;
    // The attribute is the shown character, or undefined as long as the user has not linked any.
    return [{ ...ACTIVITY, content, attribute: BOUND.find(({ roleId }) => roleId === this.shown.get(id)) }];
  }
}
