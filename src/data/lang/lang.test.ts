import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { describe, expect, it } from 'vitest';
import { FAMILIES, LANG, type TextKey } from '.';
import { CHINESE } from './chinese';

const texts = Object.entries(LANG) as [TextKey, string][];
const placeholders = (text: string) => [...new Set([...text.matchAll(/\$\{([^}]*)\}/g)].map(([, name = '']) => name))];

/** Screens look for the second text inside the first to make a link of it. */
const LINKS: readonly (readonly [container: TextKey, link: string])[] = [
  ['welcome_to_zirvol_app_content', LANG.user_agreement],
  ['welcome_to_zirvol_app_content', LANG.privacy_agreement],
  ['welcome_to_zirvol_app_content_zirvol', LANG.user_agreement],
  ['welcome_to_zirvol_app_content_zirvol', LANG.privacy_agreement],
  ['read_and_agree_protocol', LANG.user_agreement],
  ['read_and_agree_protocol', LANG.privacy_agreement],
  ['party_violation', LANG.party_use_protocol],
  ['unbound_get_back', LANG.contact_customer_service],
  ['chat_illegal_text', LANG.about_userAgreement],
  ['chat_illegal_picture', LANG.about_userAgreement],
  ['chat_illegal_video', LANG.about_userAgreement],
  ['chat_illegal_audio', LANG.about_userAgreement],
  ['expand_greet_hint1', LANG.expand],
  ['expand_greet_hint2', LANG.expand],
];

const SOURCES = join(import.meta.dirname, '../..');
function* sources(): Generator<[file: string, text: string]> {
  for (const file of readdirSync(SOURCES, { recursive: true, encoding: 'utf8' })) {
    if (/(?<!\.test)\.tsx?$/.test(file)) yield [file, readFileSync(join(SOURCES, file), 'utf8')];
  }
}

describe('the texts', () => {
  it('stand in one family each, and say something', () => {
    expect(Object.values(FAMILIES).flatMap(Object.keys)).toHaveLength(texts.length);
    expect(texts.filter(([, text]) => !text.trim())).toEqual([]);
    // Screens fill texts with "#" to split them there.
    expect(texts.filter(([, text]) => text.includes('#'))).toEqual([]);
  });

  it('have whole placeholders, the same in every form of a counted text', () => {
    expect(texts.filter(([, text]) => /\$(?!\{@?\w+\})/.test(text))).toEqual([]);
    for (const key of ['more_reply', 'from_day', 'candy_num'] as const) {
      expect([key, LANG[key], LANG[`${key}_1`], LANG[`${key}_2`]].slice(1).map(placeholders)).toEqual([
        ['num'],
        ['num'],
        ['num'],
      ]);
    }
  });

  it.each(LINKS)('%s holds the text of its link "%s"', (container, link) => {
    expect(LANG[container]).toContain(link);
  });

  it('get a value for every placeholder from whoever fills them', () => {
    const empty: string[] = [];
    for (const [file, source] of sources()) {
      for (const [, key = '', values = ''] of source.matchAll(/LANG\.(\w+),\s*\{([^{}]*)\}/g)) {
        const given = values.split(',').map((value) => value.split(':')[0]?.trim());
        if (given.some((name) => name?.startsWith('...'))) continue;
        for (const name of placeholders(LANG[key as TextKey] ?? '')) {
          if (!given.includes(name)) empty.push(`${file}: ${key} lacks "${name}"`);
        }
      }
    }
    expect(empty).toEqual([]);
  });
});

it('says the same in Chinese, with the same gaps to fill, and names the same links', () => {
  const wrong = Object.entries(CHINESE).filter(
    ([key, text]) => String(placeholders(text)) !== String(placeholders(LANG[key as TextKey])),
  );
  expect(wrong).toEqual([]);
  const words = { ...LANG, ...CHINESE };
  expect(words.party_violation).toContain(words.party_use_protocol);
  for (const hint of [words.expand_greet_hint1, words.expand_greet_hint2]) expect(hint).toContain(words.expand);
});
