/*
 * Checks the translations against the source code itself: texts that the app uses must be
 * translated, placeholders must survive, and translations without a use must go. The sources are
 * read once into a single string, in which keys and texts are then looked up. Apart from the check
 * of placeholders, the tests compare what is left over with an empty list, so a failure shows the
 * texts concerned.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { ITEMS } from '../config/items';
import { FLOATING_NOTICES } from '../config/parties';
import { MESSAGES } from '../messages/table';
import { LANG, type TextKey } from '.';
import { CHINESE_WORDS } from './chinese/byOriginal';
import { ENGLISH } from './english';
import { ENGLISH_LABELS } from './labels';
import { LANGUAGES } from './languages';

const SOURCES = join(import.meta.dirname, '../..');
/**
 * Tests and the folders of texts and messages are left out, as keys and texts would otherwise
 * count as used through their own definitions. The dot after `data` matches either kind of path
 * separator.
 */
const sources = readdirSync(SOURCES, { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.test)\.tsx?$/.test(file) && !/^data.(lang|messages)/.test(file))
  .map((file) => readFileSync(join(SOURCES, file), 'utf8'))
  .join('\n');
/**
 * Keys are found only as whole words, so one that is put together at run time counts as unused
 * unless it is also written out somewhere.
 */
const words = new Set(sources.match(/\w+/g));

const isChinese = (text: unknown): text is string => /\p{Script=Han}/u.test(String(text));
/** Phones recognise a copied invitation by this text; the English build has its own. */
const STAYS = [LANG.external_sharing_game_2];
const texts = Object.entries(LANG).flatMap(([key, text]) => (words.has(key) && isChinese(text) ? text : []));
/** The messages about families are never shown. */
const messages = (Object.values(MESSAGES) as readonly (readonly (string | number)[])[])
  .filter(([name]) => !String(name).startsWith('FAMILY_'))
  .flatMap((row) => row.filter(isChinese));

it('translates every Chinese text that the app shows', () => {
  const said = new Set([...texts, ...messages]);
  expect([...said].filter((text) => !(text in ENGLISH) && !STAYS.includes(text))).toEqual([]);
  // The sources are searched too, because a Chinese text may stand directly in the code.
  const strays = Object.keys(ENGLISH).filter((text) => !said.has(text) && !sources.includes(text));
  expect(strays).toEqual([]);
});

it('translates every message that the code names and every announcement in parties into Chinese', () => {
  const named = Object.values(MESSAGES).filter(([name]) => words.has(name));
  // Skips the first two columns, then drops numbers and parts without small Latin letters.
  const said = named.flatMap(([, , ...rest]) => rest.filter((part) => /[a-z]/.test(String(part)) && !isChinese(part)));
  said.push(...Object.values(FLOATING_NOTICES.rows).map(({ dec }) => dec));
  expect(said.filter((text) => !(text in CHINESE_WORDS))).toEqual([]);
});

const whole = Object.entries(LANGUAGES).filter(([code, { isWhole }]) => isWhole && code !== 'en');
it.each(whole)('shows no English to readers of "%s"', (_code, { texts = {}, keepsOriginals }) => {
  // Placeholders are removed first, since their names contain letters: "${num}%" is clear, but
  // "${num} coins" isn't.
  const isClear = (text: string) =>
    !/[a-z]/i.test(text.replace(/\$\{\w+\}/g, '')) || (keepsOriginals && isChinese(text));
  const missing = (Object.keys(LANG) as TextKey[]).filter(
    (key) => words.has(key) && !texts[key] && !isClear(LANG[key]),
  );
  expect(missing).toEqual([]);
});

it.each(Object.entries(LANGUAGES))('keeps the placeholders of "%s"', (_code, { words }) => {
  // Removing duplicates and sorting allows a translation to repeat or reorder its placeholders, as
  // word order differs between languages.
  const placeholders = (text: string) => [...new Set(text.match(/\$\{\w+\}/g))].sort();
  for (const [text, other] of Object.entries(words)) {
    expect([text, placeholders(other)]).toEqual([text, placeholders(text)]);
  }
});

it('contains no Chinese in its translations', () => {
  expect(Object.values(ENGLISH).filter(isChinese)).toEqual([]);
});

it('contains no unused translations', () => {
  const said: unknown[] = [...Object.values(MESSAGES).flat(), ...Object.values(ENGLISH_LABELS)];
  for (const { name, desc } of Object.values(ITEMS.rows)) said.push(name, desc);
  expect(Object.keys(CHINESE_WORDS).filter((text) => !said.includes(text) && !sources.includes(text))).toEqual([]);
});
