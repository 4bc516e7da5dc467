import type { ReactElement, ReactNode, Ref } from 'react';
import type { ScrollViewProps } from 'react-native';
import { FlatList } from '../../../framework/rx';
import { keepPlace } from '../../../ui/lists/keepPlace';

const MARGIN = 8;
const KEEPS_PLACE = keepPlace(MARGIN);

export interface Scroller {
  scrollToOffset(place: { offset: number; animated?: boolean | null }): void;
}
export interface LinesProps extends Omit<ScrollViewProps, 'style' | 'ref'> {
  ref: Ref<Scroller>;
  /** Newest first. */
  ids: readonly string[];
  /** Always the same function, as otherwise each new line would draw all of them again. */
  draw: (id: string) => ReactElement | null;
}

/** The lines of a chat, upside down: the newest is at the start of the list. */
export const Lines = ({ ref, ids, draw, ...scroll }: LinesProps): ReactNode => (
  <FlatList<string>
    {...scroll}
    {...KEEPS_PLACE}
    ref={ref as Ref<never>}
    inverted
    data={ids}
    // Keeps all lines drawn: without the oldest one for a moment, the list would seem to be scrolled to its end.
    initialNumToRender={ids.length}
    keyExtractor={(id) => id}
    renderItem={({ item }) => draw(item)}
  />
);
