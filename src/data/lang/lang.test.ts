/*
 * Checks that the merged texts in LANG, the families they come from and the translations in
 * LANGUAGES fit together and fit the code that fills them. The first group looks at the originals
 * and scans the sources under `src` for calls that leave a placeholder without a value. The second
 * group runs once for each language code. `setTextLanguage` overwrites LANG in place, so a test
 * that switches the language goes back to `en` at its end, because later tests read the same
 * object.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { describe, expect, it } from 'vitest';
import { LONGEST_NOTICE } from '../config/rooms';
import { FAMILIES, LANG, type TextKey } from '.';
import { LANGUAGES } from './languages';
import { setTextLanguage } from './wording';

/**
 * Taken when the module loads, before any test switches the language. The pairs hold the strings
 * themselves, so later changes to LANG don't reach them.
 */
const texts = Object.entries(LANG) as [TextKey, string][];
/**
 * Gives each name once, in order of first appearance: a text with `${num}` twice yields just
 * `num`. The texts are ordinary strings, not template literals, so the `${...}` is still there to
 * be found.
 */
const placeholders = (text: string) => [...new Set([...text.matchAll(/\$\{([^}]*)\}/g)].map(([, name = '']) => name))];

/** The second text stands inside the first: screens turn it into a link there, or it is the title of a button. */
const NAMED: readonly (readonly [container: TextKey, named: TextKey])[] = [
  ['welcome_to_zirvol_app_content', 'star_agree'],
  ['welcome_to_zirvol_app_content_zirvol', 'star_agree'],
  ['welcome_to_zirvol_app_content', 'user_agreement'],
  ['welcome_to_zirvol_app_content', 'privacy_agreement'],
  ['welcome_to_zirvol_app_content_zirvol', 'user_agreement'],
  ['welcome_to_zirvol_app_content_zirvol', 'privacy_agreement'],
  ['accept_by_continuing', 'user_agreement'],
  ['accept_by_continuing', 'privacy_agreement'],
  ['read_and_agree_protocol', 'user_agreement'],
  ['read_and_agree_protocol', 'privacy_agreement'],
  ['party_violation', 'party_use_protocol'],
  ['unbound_get_back', 'contact_customer_service'],
  ['chat_illegal_text', 'about_userAgreement'],
  ['chat_illegal_picture', 'about_userAgreement'],
  ['chat_illegal_video', 'about_userAgreement'],
  ['chat_illegal_audio', 'about_userAgreement'],
  ['expand_greet_hint1', 'expand'],
  ['expand_greet_hint2', 'expand'],
];

/**
 * Two levels above this folder, which is `src`.
 */
const SOURCES = join(import.meta.dirname, '../..');
function* sources(): Generator<[file: string, text: string]> {
  for (const file of readdirSync(SOURCES, { recursive: true, encoding: 'utf8' })) {
    // The lookbehind leaves out names that end in `.test.ts` or `.test.tsx`, so sample calls in
    // tests aren't taken for real ones.
    if (/(?<!\.test)\.tsx?$/.test(file)) yield [file, readFileSync(join(SOURCES, file), 'utf8')];
  }
}

describe('the texts', () => {
  it('have unique names and are not empty', () => {
    // Counts the names per family, before merging. If two families shared a name, the merge would
    // keep only the later text, and LANG would have fewer entries than this sum.
    expect(Object.values(FAMILIES).flatMap(Object.keys)).toHaveLength(texts.length);
    // A text made only of white space counts as empty too.
    expect(texts.filter(([, text]) => !text.trim())).toEqual([]);
    // Screens use "#" as a separator.
    expect(texts.filter(([, text]) => text.includes('#'))).toEqual([]);
  });

  it('have valid placeholders, the same in singular and plural', () => {
    expect(texts.filter(([, text]) => /\$(?!\{@?\w+\})/.test(text))).toEqual([]);
    // These are the names that `pluralAdapter` accepts. It supplies `num` and nothing else,
    // whichever of the three forms it picks, so no form may ask for another value.
    for (const key of ['more_reply', 'from_day', 'candy_num'] as const) {
      expect([key, LANG[key], LANG[`${key}_1`], LANG[`${key}_2`]].slice(1).map(placeholders)).toEqual([
        ['num'],
        ['num'],
        ['num'],
      ]);
    }
  });

  it('get a value for every placeholder', () => {
    const empty: string[] = [];
    for (const [file, source] of sources()) {
      // Finds only calls that name the text directly and pass an object literal without inner
      // braces. A computed name, like `LANG[form]` in `pluralAdapter`, isn't seen here, which is
      // why the plural forms have their own test.
      for (const [, key = '', values = ''] of source.matchAll(/LANG\.(\w+),\s*\{([^{}]*)\}/g)) {
        // Reduces `{ num, name: user.name }` to `num` and `name`: the part before the first colon,
        // or the whole of a shorthand property.
        const given = values.split(',').map((value) => value.split(':')[0]?.trim());
        // What a spread object contains can't be read from the source text, so such a call is
        // skipped rather than reported.
        if (given.some((name) => name?.startsWith('...'))) continue;
        for (const name of placeholders(LANG[key as TextKey] ?? '')) {
          if (!given.includes(name)) empty.push(`${file}: ${key} lacks "${name}"`);
        }
      }
    }
    expect(empty).toEqual([]);
  });
});

// A language without `texts`, such as `en`, gets an empty table, so the placeholder test has
// nothing to compare there.
describe.each(Object.entries(LANGUAGES))('in the language "%s"', (code, { texts: translated = {} }) => {
  it('the texts keep their placeholders', () => {
    // Both lists are sorted because a translation may put its placeholders in a different order.
    // The arrays are compared as joined strings, since `!==` on arrays would compare identity.
    const wrong = Object.entries(translated).filter(
      ([key, text]) => String(placeholders(text).sort()) !== String(placeholders(LANG[key as TextKey]).sort()),
    );
    expect(wrong).toEqual([]);
  });

  it('the texts name links and buttons as these are called', () => {
    setTextLanguage(code);
    // LANG now holds the chosen language, so both texts of a pair are compared as users of that
    // language see them. The match is exact, including case and punctuation.
    expect(NAMED.filter(([container, named]) => !LANG[container].includes(LANG[named]))).toEqual([]);
    setTextLanguage('en');
  });

  it("a party's welcome isn't collapsed: its link stands at the end", () => {
    setTextLanguage(code);
    expect(LANG.party_violation.length).toBeLessThanOrEqual(LONGEST_NOTICE);
    setTextLanguage('en');
  });
});

it('explains relationships in Chinese', () => {
  // These names are put together when the texts are read, so no search finds a missing one.
  const read = texts.map(([key]) => key).filter((key) => /^intimacy_description_relationship_(?!15$)/.test(key));
  // An empty translation counts as missing, just like an absent one. The pattern above exempts
  // only the name that ends in exactly `15` after the prefix.
  expect(read.filter((key) => !LANGUAGES.zh?.texts?.[key])).toEqual([]);
});
