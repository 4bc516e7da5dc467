import { createRequire } from 'node:module';
import type { BrowserName, CompatData, Identifier } from '@mdn/browser-compat-data';

/** The oldest version of each browser that has to do. */
export type Oldest = Partial<Record<BrowserName, number>>;
/** A script or a style sheet. */
export interface Source {
  file: string;
  text: string;
}

export const FEATURES = createRequire(import.meta.url)('@mdn/browser-compat-data') as CompatData;
/** The features that belong to one, such as the methods of a class. */
export const partsOf = (feature: Identifier = {}): [string, Identifier][] =>
  Object.entries(feature).filter(([name]) => name !== '__compat') as [string, Identifier][];
const numberOf = (version: string): number => Number.parseFloat(version.replace('≤', ''));

/**
 * Which of the browsers have a feature only later, or only with a prefix: "chrome 92". What a browser has never had isn't
 * named: whoever writes a page sees that at once.
 */
export function lateIn(oldest: Oldest, feature?: Identifier, prefix?: string): string | undefined {
  const { support } = feature?.__compat ?? {};
  const late = Object.entries(oldest).flatMap(([browser, version]) => {
    const entries = [support?.[browser as BrowserName] ?? []]
      .flat()
      .filter((each) => each.version_added && !each.flags && !each.alternative_name);
    // Where a prefix does all of it, the plain name once did only a part.
    const isPrefixed = entries.some((each) => each.prefix);
    const own = entries.filter((each) => each.prefix === prefix && !(isPrefixed && each.partial_implementation));
    const since = Math.min(...own.map((each) => numberOf(each.version_added || '')));
    if (own.length) return since > version ? `${browser} ${since}` : [];
    return entries.length ? `${browser} ${entries[0]?.prefix ?? 'without prefix'}` : [];
  });
  return late.join(', ') || undefined;
}

const LONGEST = 100;
/** Says what of a source is late, and in which line. */
export function complaint({ file, text }: Source, at: number, name: string, late: string): string {
  const start = text.lastIndexOf('\n', at - 1) + 1;
  const [line = ''] = text.slice(start).split('\n', 1);
  return `${file}: "${name}" needs ${late}: ${line.trim().slice(0, LONGEST)}`;
}
