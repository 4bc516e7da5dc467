import { LIMITS } from '../../src/data/config/limits';

/** How people write on phones, and the one spelling in which others hear it. */
const SIGNS: readonly (readonly [RegExp, string])[] = [
  [/[’'`]/g, ''],
  [/[😂🤣😄😆😁😅]/gu, ' haha '],
  [/[😢🥺😞😔💔]/gu, ' crying '],
  [/[👍👌❤💜💕😊🥰😘🌹🎉🙏]/gu, ' ok '],
];
const SPELLINGS: typeof SIGNS = [
  [/(\p{L})\1{2,}/gu, '$1'],
  [/\bwann?a\b/g, 'want to'],
  [/\bgonna\b/g, 'going to'],
  [/\bwhatcha\b/g, 'what you'],
  [/\bu\b/g, 'you'],
  [/\br\b/g, 'are'],
  [/\bur\b/g, 'your'],
  [/\bi (am|m)\b/g, 'im'],
  [/\b(do|does|did|is|was|has|have) not\b/g, '$1nt'],
  [/\bcan ?not\b/g, 'cant'],
  [/\b(any|my) (more|self)\b/g, '$1$2'],
  [/\bpl[sz]\b/g, 'please'],
  // Gifts, calls and a party game aren't violence, nor are followers in the app a danger.
  [/打赏/g, '送礼物'],
  [/打了?我(\S{1,2}个|微信)?(电话|手机)/g, '通电话'],
  [/\bhits? me up\b/g, 'writes'],
  [/\b(thanks?|thank you|thx|tysm|ty)( \w+){0,3} for following me\b(?! (home|to|around)\b)/g, 'thanks'],
  [/\b(nobody|no one|not|isnt|are you|did you( stop)?)( is)? following me\b/g, 'followers'],
  [/狼人杀/g, '桌游'],
  [/\b\d\d+k? people are following me\b(?! (home|to|around)\b)/g, 'followers'],
];

/** The end of a text, up to the length of the longest post: nobody can enter more. */
export const readIn = (text: string): string => text.slice(-LIMITS.longPost.longest);
/** Only letters, digits and spaces, with each sentence on a line. */
export function heardIn(text: string): string {
  const isEnd = (gap: string) => /[.!?。！？…\n]/.test(gap);
  const signs = SIGNS.reduce((heard, [usual, one]) => heard.replace(usual, one), readIn(text).toLowerCase());
  const words = signs.replace(/[^\p{L}\p{N}]+/gu, (gap) => (isEnd(gap) ? '\n' : ' ')).trim();
  return SPELLINGS.reduce((heard, [usual, one]) => heard.replace(usual, one), words);
}

/** What may stand for "…": a few words, or a few Chinese signs. */
const BETWEEN = { words: '.{0,20}', signs: '.{0,4}' };
function patternOf(phrase: string): string {
  const isChinese = /\p{Script=Han}/u.test(phrase);
  const parts = phrase.split('…').map((part) => {
    const words = part.trim().replace(/[^\s/]+(\/[^\s/]+)+/g, (any) => `(?:${any.replaceAll('/', '|')})`);
    return isChinese ? words.replaceAll(' ', '').replace(/\.$/, '(?!\\S)') : `\\b${words.replaceAll('*', '\\w*')}\\b`;
  });
  return parts.join(isChinese ? BETWEEN.signs : BETWEEN.words);
}
/**
 * Phrases between commas, in the spelling of `heardIn`. "he/she left" is one of both, "cheat*" has any ending, "put … down" a
 * few words between, and behind "想死." a sentence or a part of it ends.
 */
export const phrases = (list: string): RegExp =>
  new RegExp(
    list
      .trim()
      .split(/\s*,\s*/)
      .map(patternOf)
      .join('|'),
  );
