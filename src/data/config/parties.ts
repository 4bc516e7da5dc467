import type { ConfigTable } from './table';

/** A game for parties: what the app, its pictures and the community have to know of it. */
interface PartyGame {
  /** The type of its parties, which is also its place in lists. */
  type: number;
  /** Its id on the games' platform. */
  id: string;
  name: string;
  chinese: string;
  /** How many can play. */
  seats: number;
  /** The folder with its pictures. */
  pictures: string;
  /** What they and the covers of its parties show, and its sign: an emoji and an icon of the sets in `art/look.ts`. */
  thing: string;
  icon: string;
  /** The colours of its parties in lists. */
  tone: readonly [string, string];
  /** The height of the app's buttons over the page, in design units: on low or wide screens, and elsewhere. */
  buttons?: readonly [low: number, elsewhere: number];
  /** Set if they stand above the phone's own bar. */
  isAboveBar?: boolean;
  /** Set if the page leaves room at both sides of a low screen. */
  isNarrow?: boolean;
  isHiddenAtHome?: boolean;
}
const byName = <Name extends string>(games: Readonly<Record<Name, PartyGame>>) => games;
/** Each game has the name of its folder in `server/games`. */
export const PARTY_GAMES = byName({
  drawing: {
    type: 2,
    id: '1461228410184400899',
    name: 'Draw & Guess',
    chinese: '你画我猜',
    seats: 9,
    pictures: 'nhwc',
    thing: 'artist-palette',
    icon: 'palette',
    tone: ['#FFC27A', '#D9742F'],
    buttons: [50, 162],
    isNarrow: true,
  },
  undercover: {
    type: 3,
    id: '1599672757949743105',
    name: 'Undercover',
    chinese: '谁是卧底',
    seats: 9,
    pictures: 'sswd',
    thing: 'detective',
    icon: 'detective',
    tone: ['#6F86D6', '#39508F'],
    buttons: [30, 122],
  },
  fiveInARow: {
    type: 4,
    id: '1461297734886621238',
    name: 'Five in a Row',
    chinese: '五子棋',
    seats: 2,
    pictures: 'wzq',
    thing: 'black-circle',
    icon: 'subtract',
    tone: ['#A99BF2', '#7A63D8'],
  },
  flyingChess: {
    type: 5,
    id: '1468180338417074177',
    name: 'Flying Chess',
    chinese: '飞行棋',
    seats: 4,
    pictures: 'fxq',
    thing: 'game-die',
    icon: 'airplane-tilt',
    tone: ['#7FC8F0', '#3E86C4'],
    buttons: [14, 100],
    isAboveBar: true,
    isNarrow: true,
  },
  bubbles: {
    type: 6,
    id: '1461227817776713818',
    name: 'Bubble Fight',
    chinese: '泡泡大战',
    seats: 9,
    pictures: 'ppwzq',
    thing: 'bubbles',
    icon: 'circles-three',
    tone: ['#7FD8D0', '#2F9A9C'],
    buttons: [40, 48],
    isHiddenAtHome: true,
  },
});
export type GameName = keyof typeof PARTY_GAMES;
const games = Object.values<PartyGame>(PARTY_GAMES);
/** The game with that id or that folder of pictures. */
export const gameWith = (key: 'id' | 'pictures', value: unknown): PartyGame | undefined =>
  games.find((game) => game[key] === String(value));

/** The ids of the games on their platform. */
export const GAME = Object.fromEntries(
  Object.entries<PartyGame>(PARTY_GAMES).map(([name, { id }]) => [name, id]),
) as Readonly<Record<GameName, string>>;

interface PartyType {
  partyTypeName: string;
  tagName: string;
  sort: number;
  /** 1 shows the type on the home screen. */
  recommend: number;
  /** 1 offers it to hosts. */
  status: number;
  /** The folder with its pictures; empty for parties without a game. */
  webGameUiLocation: string;
  /** The id on the games' platform; empty for parties without a game. */
  gameId: string;
  partySeatMax: number;
}
const typeOf = ({ type, id, name, seats, pictures, isHiddenAtHome }: PartyGame): PartyType => ({
  partyTypeName: name,
  tagName: 'Game',
  sort: type,
  recommend: isHiddenAtHome ? 0 : 1,
  status: 1,
  webGameUiLocation: pictures,
  gameId: id,
  partySeatMax: seats,
});
export const PARTY_TYPES: ConfigTable<PartyType> = {
  rows: {
    1: {
      partyTypeName: 'Chatting',
      tagName: 'Talk',
      sort: 1,
      recommend: 0,
      status: 1,
      webGameUiLocation: '',
      gameId: '',
      partySeatMax: 9,
    },
    ...Object.fromEntries(games.map((game) => [game.type, typeOf(game)])),
  },
};

interface FloatingNotice {
  dec: string;
}
export const FLOATING_NOTICES: ConfigTable<FloatingNotice> = {
  rows: { 1: { dec: '${nickname1} gave ${nickname2} a ${itemname1} and it opened to ${itemname2}!' } },
};

interface StarSecretValues {
  /** How many messages two strangers must exchange before they may reveal their identities. */
  $dialogue_Public: number;
  /** The price in diamonds for sending a star, and for catching one. */
  $emission_Price: number;
  $extract_Price: number;
}
export const STAR_SECRET: ConfigTable<object, StarSecretValues> = {
  rows: {},
  single: { $dialogue_Public: 10, $emission_Price: 10, $extract_Price: 10 },
};
