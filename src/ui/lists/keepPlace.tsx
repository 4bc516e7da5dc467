import { useEffect, useRef, useState } from 'react';
import { Platform, ScrollView, type ScrollViewProps, View } from 'react-native';
import { ke } from '../../framework';
import { du } from '../design';
import { useScreenInFront } from '../motion/useInFront';

export const FROM_FIRST = { minIndexForVisible: 0 };

/**
 * For chats, whose lists start at the bottom with the newest row: new rows don't move the one that is being read. Phones
 * hold the first visible view of the list in place; at the newest row this is the margin below it, so that a chat goes
 * on there. Browsers do the same by themselves.
 */
export const keepPlace = (margin: number) => ({
  ListHeaderComponent: <View style={{ height: du(margin) }} />,
  renderScrollComponent: (props: ScrollViewProps) => (
    <ScrollView {...props} maintainVisibleContentPosition={FROM_FIRST} />
  ),
});

/** A page that comes back is in the window soon after it has the focus. */
const RETURN_MS = 200;

/**
 * Whether new rows have to wait, with `isReading` while the user has scrolled to older ones: Android holds a list in place only
 * while its page is in the window, and takes out those that are covered.
 */
export function useIsAway(isReading: boolean): boolean {
  const asks = isReading && Platform.OS === 'android';
  const isInFront = useScreenInFront(asks);
  const [isBack, setBack] = useState(true);
  useEffect(() => {
    if (!isInFront) return setBack(false);
    const timer = ke.setTimeout(() => setBack(true), RETURN_MS);
    return () => ke.clearTimeout(timer);
  }, [isInFront]);
  return asks && !(isInFront && isBack);
}

const MANY = 5;
const MOST_DRAWN = 400;
/**
 * How many of the newest rows have to be drawn. Browsers hold a list in place by the row that is being read, which wouldn't be
 * drawn for a moment when many new ones come at once, as after a tunnel.
 */
export function useDrawn(newestFirst: readonly { id: string }[], isReading: boolean): number | undefined {
  const newest = useRef('');
  const drawn = useRef<number>(undefined);
  const added = newestFirst.findIndex(({ id }) => id === newest.current);
  newest.current = newestFirst[0]?.id ?? '';
  if (!isReading || Platform.OS !== 'web') drawn.current = undefined;
  else if (added > MANY) drawn.current = Math.min(newestFirst.length, MOST_DRAWN);
  return drawn.current;
}
