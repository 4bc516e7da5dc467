import { type ConfigTable, rowsOf } from './table';

/** The ids of the games on their platform. */
export const GAME = {
  drawing: '1461228410184400899',
  fiveInARow: '1461297734886621238',
  undercover: '1599672757949743105',
  flyingChess: '1468180338417074177',
  bubbles: '1461227817776713818',
} as const;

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
export const PARTY_TYPES: ConfigTable<PartyType> = {
  rows: rowsOf<PartyType>(
    ['partyTypeName', 'tagName', 'sort', 'recommend', 'status', 'webGameUiLocation', 'gameId', 'partySeatMax'],
    [
      [1, 'Chatting', 'Talk', 1, 0, 1, '', '', 9],
      [2, 'Draw & Guess', 'Game', 2, 1, 1, 'nhwc', GAME.drawing, 9],
      [3, 'Undercover', 'Game', 3, 1, 1, 'sswd', GAME.undercover, 9],
      [4, 'Five in a Row', 'Game', 4, 1, 1, 'wzq', GAME.fiveInARow, 2],
      [5, 'Flying Chess', 'Game', 5, 1, 1, 'fxq', GAME.flyingChess, 4],
      [6, 'Bubble Fight', 'Game', 6, 0, 1, 'ppwzq', GAME.bubbles, 9],
    ],
  ),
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
