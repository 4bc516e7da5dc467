import { worded } from '../../../data/lang/wording';
import type { Notice } from '../../../data/requests/notices';
import { G } from '../../../framework';
import { type Part, SYSTEM_NOTICES } from './systemTable';

const MORE = '>>';
const SENTENCE = /[.!。！]\s*$/;
const capital = (text: string): string => text.replace(/\p{L}/u, (letter) => letter.toUpperCase());

/** Splits the text of a system message into parts; empty for an unknown status. */
export function partsOf(notice: Notice): Part[] {
  const { body, values = {}, advice, end = [], hasMore } = SYSTEM_NOTICES[notice.status ?? -1] ?? {};
  if (!body) return [];
  const unplaced = new Map(Object.entries(values));
  const parts = G.LANG[body].split(/\$\{([^}]*)\}/).map((piece, at): Part => {
    // Odd elements are the names of placeholders.
    if (at % 2 === 0) return { text: piece };
    unplaced.delete(piece);
    return values[piece]?.(notice) ?? { text: '' };
  });
  const rest = [...unplaced.values()].map((value) => value(notice));
  const isSentence = SENTENCE.test(parts.at(-1)?.text ?? '');
  const tail = [
    ...(advice
      ? [isSentence ? capital(G.LANG[advice]) : worded(`，${G.LANG[advice].trim()}`, `.${capital(G.LANG[advice])}`)]
      : []),
    ...end.map((key) => G.LANG[key]),
    ...(hasMore ? [MORE] : []),
  ].map((text) => ({ text }));
  return [...parts, ...rest, ...tail].filter(({ text }) => text);
}
