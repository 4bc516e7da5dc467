import { readdirSync, readFileSync } from 'node:fs';
import { join, sep } from 'node:path';
import { PARTY_GAMES } from '../../src/data/config/parties';
import { inLanguageOf } from '../community/words';
import { gameHere } from './rules';

const TYPES = { html: 'text/html; charset=utf-8', css: 'text/css', js: 'text/javascript' } as const;
/** The paths of everything in this folder that browsers may load. */
const PATHS = readdirSync(import.meta.dirname, { recursive: true, encoding: 'utf8' })
  .map((path) => path.replaceAll(sep, '/'))
  .filter((path) => (path.split('.').at(-1) ?? '') in TYPES);
const read = (path: string): string => readFileSync(join(import.meta.dirname, path), 'utf8');

/** All parts are requested at once, not one after the other as they name each other. */
const linkTo = (path: string): string =>
  path.endsWith('.css') ? `<link rel="stylesheet" href="${path}" />` : `<link rel="modulepreload" href="${path}" />`;
/** The page of a party's game gets the sheets and modules of that game only, so no game can change how another looks. */
function tablePage(query: URLSearchParams): string | undefined {
  const game = gameHere(query.get('gameId'));
  if (!game) return undefined;
  const { name: en, chinese: zh } = PARTY_GAMES[game];
  const reader = { lang: query.get('lang') ?? '' };
  const parts: Readonly<Record<string, string>> = {
    game,
    title: inLanguageOf(reader, { en, zh }).replaceAll('&', '&amp;'),
    links: PATHS.filter((path) => path.startsWith(`${game}/`) || path.startsWith('pages/room/'))
      .map(linkTo)
      .join(''),
  };
  const page = read('pages/room.html').replace('lang="en"', `lang="${inLanguageOf(reader, { en: 'en', zh: 'zh' })}"`);
  return page.replace(/\{\{(\w+)\}\}/g, (_mark, part: string) => parts[part] ?? '');
}

/** A page of the games, by its name, or a file that it loads. */
export function webFile(path: string, query: URLSearchParams): { type: string; text: string } | undefined {
  if (path === 'room') {
    const text = tablePage(query);
    return text === undefined ? undefined : { type: TYPES.html, text };
  }
  const file = path.includes('.') ? path : `pages/${path}.html`;
  if (!PATHS.includes(file)) return undefined;
  return { type: TYPES[file.split('.').at(-1) as keyof typeof TYPES], text: read(file) };
}
