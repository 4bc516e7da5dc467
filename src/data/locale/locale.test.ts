/*
 * Pins down what the helpers for languages, phone numbers, dates, numbers, countries and markup
 * return, mostly in tables of input and expected result. Two settings of the language are at play:
 * `speak` fills the global state, which the formats of dates and the names of countries follow,
 * while `setTextLanguage` switches the wording, from which the units of numbers come. Before each
 * test the clock is set to `NOW` and the app to English, so a test changes only what it is about.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { fillG } from '../../framework/testing';
import { setTextLanguage } from '../lang/wording';
import { countryCode } from './countries';
import { digitsIn } from './digits';
import { customerLangAdapter, isShortLang, pluralAdapter, recognizeLang, topTabWidth } from './LangAdapter';
import { appCode } from './languageCodes';
import { LangUtils, namesOfLanguages } from './languageNames';
import { briefNumber, convertNum } from './numbers';
import { areaIn, nationalDigits, withoutTrunkPrefix } from './phoneNumbers';
import { formatDatetime, formatDay, formatSeconds, monthName, timeFormat, timeOfRecommended } from './times';
import { Ubb2Rn } from './Ubb2Rn';

/**
 * `transformSize` hands sizes back unchanged, so the widths expected from `topTabWidth` don't
 * depend on a screen.
 */
const speak = (rnLang?: string, isCN = false) =>
  fillG({ sdkCfg: { appConfigData: { rnLang } }, appInfo: { isCN }, transformSize: (size: number) => size });

/**
 * Noon on 15 March 2024 in the local time zone. Going back whole days from there may cross a
 * change of daylight saving time, and an hour more or less at noon still leaves the same date.
 */
const NOW = new Date(2024, 2, 15, 12).getTime();
const SECOND = 1000;
const DAY = 86_400 * SECOND;

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
  speak('en');
});
afterEach(() => {
  vi.useRealTimers();
});

// `zh-Hans-HK` is the tricky one: Hong Kong alone would mean traditional signs, but the named
// script wins. `fra` shows that a code of the app's own passes through unchanged.
it.each([
  ['zh', 'zh'],
  ['zh-Hans-CN', 'zh'],
  ['zh-Hans-HK', 'zh'],
  ['zh_TW', 'cht'],
  ['zh-Hant', 'cht'],
  ['fr-CA', 'fra'],
  ['fra', 'fra'],
  ['en-GB', 'en'],
])('recognises the phone language %s', (given, code) => {
  expect(appCode(given)).toBe(code);
});

// The country code goes only where it is recognisable: after "+" or "00", or, for China, when
// there are more than 11 digits. In `0151 49 5678` the 49 stands inside the number and stays, as
// does the 0 at the beginning, which is left to `withoutTrunkPrefix`. Twelve Chinese digits that
// don't begin with 86 are cut to 11.
it.each([
  ['86', '139 5551 2345', '13955512345'],
  ['86', ' +86 (139) 5551-2345', '13955512345'],
  ['86', '139555123456', '13955512345'],
  ['49', '+49 151 2345678', '1512345678'],
  ['49', '0151 49 5678', '0151495678'],
  ['86', '86 138 0013 8000', '13800138000'],
  ['86', '0086 13800138000', '13800138000'],
])('takes the digits of a number in +%s that was typed as "%s"', (area, text, digits) => {
  expect(nationalDigits(area, text)).toBe(digits);
});

// Without "+" no country is found, even if the digits begin with a valid code, and "+49" alone is
// too short to count as a number.
it.each([
  ['+1 (415) 555-0100', '1'],
  ['+44 7700 900123', '44'],
  [' +86 139 5551 2345', '86'],
  ['14155550100', undefined],
  ['+49', undefined],
])('finds the country of the pasted number "%s": %s', (text, area) => {
  expect(areaIn(text, countryCode.getCL())).toBe(area);
});

it.each(['٠١٢٣٤٥٦٧٨٩', '۰۱۲۳۴۵۶۷۸۹', '०१२३४५६७८९', '0１2３4５6７8９'])('reads the digits %s', (text) =>
  expect(digitsIn(`(${text})`)).toBe('0123456789'),
);

// After +7 an 8 is dropped only if ten digits follow it: `89123456789` loses it, while
// `8121234567` has just nine behind it and keeps it. Italy has no prefix to drop, so its 0 stays.
it.each([
  ['49', '01512345678', '1512345678'],
  ['7', '89123456789', '9123456789'],
  ['7', '8121234567', '8121234567'],
  ['39', '0612345678', '0612345678'],
])('finds after +%s the digits that follow in "%s"', (area, number, digits) => {
  expect(withoutTrunkPrefix(area, number)).toBe(digits);
});

describe('times', () => {
  // Both sides of the limits are tried: 259,199 seconds are one short of three days and still give
  // 2 days, and one more gives the date. The year appears only if it differs from the current one,
  // as 80 days back. An instant in the future counts as just now.
  it.each([
    [-3600, 'Just now'],
    [59, 'Just now'],
    [60, '1min'],
    [3600, '1h'],
    [259_199, '2d'],
    [259_200, '12-03'],
    [80 * 86_400, '26-12-2023'],
    [Number.NaN, ''],
  ])('%d seconds ago read "%s"', (seconds, text) => expect(timeFormat(NOW - seconds * SECOND)).toBe(text));

  // Here days go on until 365 hours, which are 1,314,000 seconds, or a little over 15 days.
  it.each([
    [0.5, 'Rec. just now'],
    [1, 'Rec. 1s ago'],
    [1_313_999, 'Rec. 15D ago'],
    [1_314_000, '29-02'],
  ])('a recommendation of %d seconds ago reads "%s"', (seconds, text) =>
    expect(timeOfRecommended(NOW - seconds * SECOND)).toBe(text),
  );

  it("formats dates for the app's language", () => {
    expect(formatDatetime(NOW)).toBe('15-03-2024');
    speak('zh');
    expect(formatDatetime(NOW)).toBe('2024-03-15');
    expect(timeFormat(NOW - 80 * DAY)).toBe('2023年12月26日');
    // Words after the parts need both a language that puts the year first and `isCN`: Chinese
    // without `isCN` has just given dashes, and English with it keeps the day in front.
    speak('kor', true);
    expect(formatDatetime(NOW)).toBe('2024년03월15일');
    speak('en', true);
    expect(formatDatetime(NOW)).toBe('15-03-2024');
    expect(monthName(12)).toBe('Dec.');
    speak('fra');
    expect(monthName(12)).toBe('déc.');
    // The Thai calendar would call this year 2567.
    speak('th');
    expect(formatDay(NOW)).toContain('2024');
  });

  // Below a minute the minutes have two digits, from then on the first part has no leading zero.
  // Fractions are cut off, not rounded.
  it.each([
    [undefined, '00:00'],
    ['9.9', '00:09'],
    [60, '1:00'],
    [3599, '59:59'],
    [3725, '1:02:05'],
  ])('a length of %s reads "%s"', (length, text) => expect(formatSeconds(length)).toBe(text));
});

describe('numbers', () => {
  // The chosen wording outlives a test, and the loop below ends with Chinese.
  afterEach(() => setTextLanguage('en'));
  // 99,500,001 is the first number with the largest unit: counted in 千万 it would be rounded to
  // 10.0, in 亿 it reads 1.0. Numbers below 10,000, and so all negative ones, stay as they are.
  it.each([
    [undefined, '0', '0'],
    [9999, '9999', '9999'],
    [-20_000, '-20000', '-20000'],
    [12_345, '12.3K', '1.2万'],
    [1_234_567, '1.2M', '123.5万'],
    [25_000_000, '25.0Million', '2.5千万'],
    [99_500_001, '99.5Million', '1.0亿'],
    [300_000_000, '300.0Million', '3.0亿'],
  ])('%s reads "%s", in Chinese "%s"', (number, english, chinese) => {
    // Korean texts are English, and so are their units.
    for (const [language, text] of Object.entries({ en: english, kor: english, zh: chinese })) {
      setTextLanguage(language);
      expect(convertNum(number)).toBe(text);
    }
  });
  it('have only units of one letter where there is little space', () => {
    expect(briefNumber(25_000_000)).toBe('25.0M');
    setTextLanguage('zh');
    expect(briefNumber(25_000_000)).toBe('2500.0万');
  });
});

describe('languages', () => {
  it('determine the sizes in layouts', () => {
    expect([isShortLang(), isShortLang(['en'])]).toEqual([false, true]);
    expect([topTabWidth('de', 'Following'), topTabWidth('de', 'Circle'), topTabWidth('zh', 'Circle')]).toEqual([
      240, 140, 100,
    ]);
  });

  it.each([
    [1, '1 more reply'],
    ['3', '3 more replies'],
    [21, '21 more replies'],
  ])('count %s as "%s"', (count, text) => expect(pluralAdapter(count, 'more_reply')).toBe(text));

  it('have names for rooms and the customer service', () => {
    expect(['tur', 'jp', undefined].map(LangUtils.getLocalLanguage)).toEqual(['Türkçe', '日本語', '中文']);
    expect(['zh-Hant-TW', 'es-419', 'es', undefined].map(customerLangAdapter)).toEqual(['zh_cn', 'es', 'en', 'en']);
    speak('kor');
    expect(Object.values(LangUtils.getSupportLanguageList() ?? {}).at(-1)).toBe('한국어');
    speak('ja');
    // There are no Japanese names in this case, so the English ones appear.
    expect(namesOfLanguages().zh).toBe('Simplified Chinese');
  });
});

describe('countries', () => {
  it('have the same order in every language, in a list that callers may change', () => {
    for (const [language, list] of Object.entries(countryCode.countries)) {
      // The language stands in the compared value so that a failure tells which list is wrong.
      expect([language, list.length, list.filter(({ name }) => !name)]).toEqual([language, 253, []]);
    }
    speak('ru');
    const list = countryCode.getCL();
    expect(list[46]).toEqual({ key: 46, name: 'Китай', code: 'CN', select: false, areaCode: '+86' });
    // Removing 250 entries must not shorten the list that the next caller gets.
    list.splice(0, 250);
    expect(countryCode.getCL()).toHaveLength(253);
    speak(undefined);
    expect(countryCode.getCL()[6]).toMatchObject({ name: 'America', areaCode: '+1' });
  });
});

describe('bulletin-board markup', () => {
  // Quotes in values are escaped so that they can't end the attribute early. An address that isn't
  // accepted costs only the link: its text remains.
  it.each([
    ['a<b', 'a&lt;b'],
    ['[B]x[/b]', '<B>x</b>'],
    ['[color=re"d]x[/color]', '<font color="re&quot;d">x</font>'],
    ['[list=1][li]a\nb[/li][/list]', '<ol type="1"><li>a<br />b</li></ol>'],
    ['[url=https://a.b/?q="]x[/url]', '<a href="https://a.b/?q=&quot;">x</a>'],
    ['[url=javascript:alert(1)]x[/url]', 'x'],
    ['[url]ftp://a[/url]', 'ftp://a'],
  ])('%s becomes %s', (text, markup) => expect(Ubb2Rn(text)).toBe(markup));
});

it('detects the language of a text unless it is too short', async () => {
  // The last text has one sign, below the detector's minimum of two, so no code of the app matches
  // its answer.
  const texts = [
    '我今天很高兴见到你们大家',
    'Heute scheint die Sonne und wir gehen schwimmen',
    '오늘 날씨가 좋네요',
    'a',
  ];
  expect(await Promise.all(texts.map(recognizeLang))).toEqual(['zh', 'de', 'kor', undefined]);
});
