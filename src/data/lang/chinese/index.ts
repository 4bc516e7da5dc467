import type { TextKey } from '..';
import { account } from './account';
import { cards } from './cards';
import { chat } from './chat';
import { circles } from './circles';
import { deployment } from './deployment';
import { errors } from './errors';
import { games } from './games';
import { gifts } from './gifts';
import { intimacy } from './intimacy';
import { levels } from './levels';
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

let texts: Readonly<Partial<Record<TextKey, string>>> | undefined;
/**
 * Chinese versions of texts whose original is English, in files named like those of the originals. They are put together
 * when somebody reads Chinese, as it would delay every start.
 */
export const chineseTexts = () =>
  (texts ??= {
    ...account,
    ...cards,
    ...chat,
    ...circles,
    ...deployment,
    ...errors,
    ...games,
    ...gifts,
    ...intimacy,
    ...levels,
    ...notices,
    ...party,
    ...posts,
    ...profile,
    ...published,
    ...rankings,
    ...search,
    ...settings,
    ...sharing,
    ...starlight,
    ...stickers,
    ...wallet,
    ...words,
  });
