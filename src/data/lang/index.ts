import { account } from './account';
import { cards } from './cards';
import { chat } from './chat';
import { circles } from './circles';
import { deployment } from './deployment';
import { earnings } from './earnings';
import { errors } from './errors';
import { family } from './family';
import { games } from './games';
import { gifts } from './gifts';
import { intimacy } from './intimacy';
import { levels } from './levels';
import { minors } from './minors';
import { notices } from './notices';
import { party } from './party';
import { posts } from './posts';
import { profile } from './profile';
import { published } from './published';
import { rankings } from './rankings';
import { search } from './search';
import { settings } from './settings';
import { sharing } from './sharing';
import { starlight } from './starlight';
import { stickers } from './stickers';
import { wallet } from './wallet';
import { words } from './words';

/** The texts by topic, one file each. */
export const FAMILIES = {
  account,
  cards,
  chat,
  circles,
  deployment,
  earnings,
  errors,
  family,
  games,
  gifts,
  intimacy,
  levels,
  minors,
  notices,
  party,
  posts,
  profile,
  published,
  rankings,
  search,
  settings,
  sharing,
  starlight,
  stickers,
  wallet,
  words,
};

type Families = typeof FAMILIES;
type KeyOf<Family> = Family extends unknown ? keyof Family : never;

/** The name of every text that the app can show. */
export type TextKey = KeyOf<Families[keyof Families]>;

/** Texts of one topic in another language. */
export type Translation<Family extends keyof Families> = Readonly<Partial<Record<keyof Families[Family], string>>>;

/** The texts of the app by name. A misspelt name fails the build. */
export const LANG = Object.assign({}, ...Object.values(FAMILIES)) as Readonly<Record<TextKey, string>>;
