/*
 * Cuts a list into pages of eight entries, keeping their order, and hands them to `Pages`, to
 * which the dot styles pass unchanged.
 */
import type { ComponentProps, ReactNode } from 'react';
import { type StyleInput, View } from '../../framework/rx';
import { du, Pages } from '../../ui';

export const COLUMNS = 4;
export const PER_PAGE = 2 * COLUMNS;
export const ROW = du(226);

interface GiftPagesProps<Entry> extends Pick<ComponentProps<typeof Pages>, 'dotStyle' | 'activeDotStyle'> {
  entries: readonly Entry[];
  renderEntry: (entry: Entry) => ReactNode;
  /** The style of each page's grid. */
  style?: StyleInput;
}

/**
 * An empty list still makes one page without entries, so `Pages` gets at least one. Nine entries
 * give Math.ceil(9 / 8) = 2 pages, the second with a single entry.
 */
function pagesOf<Entry>(entries: readonly Entry[]): Entry[][] {
  const count = Math.max(1, Math.ceil(entries.length / PER_PAGE));
  return Array.from({ length: count }, (_, page) => entries.slice(page * PER_PAGE, (page + 1) * PER_PAGE));
}

/** A grid of gifts, eight per page. */
export const GiftPages = <Entry,>({ entries, renderEntry, style, ...dots }: GiftPagesProps<Entry>): ReactNode => (
  <Pages
    {...dots}
    pages={pagesOf(entries)}
    renderPage={(page) => <View style={[GRID, style]}>{page.map(renderEntry)}</View>}
  />
);
const GRID = { flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start' } as const;
