import { account } from './account';
import { cards } from './cards';
import { chat } from './chat';
import { circles } from './circles';
import { common } from './common';
import { errors } from './errors';
import { family } from './family';
import { games } from './games';
import { gifts } from './gifts';
import { intimacy } from './intimacy';
import { levels } from './levels';
import { notices } from './notices';
import { party } from './party';
import { posts } from './posts';
import { stars } from './stars';
import { stickers } from './stickers';
import { wallet } from './wallet';
import { words } from './words';

const texts = {
  ...common,
  ...account,
  ...posts,
  ...notices,
  ...games,
  ...circles,
  ...errors,
  ...words,
  ...chat,
  ...levels,
  ...stickers,
  ...gifts,
  ...wallet,
  ...party,
  ...stars,
  ...cards,
  ...intimacy,
  ...family,
};

/** The name of every text that the app can show. */
export type TextKey = keyof typeof texts;

/** The texts of the app by name. A misspelt name fails the build. */
export const LANG: Readonly<Record<TextKey, string>> = texts;
