import { type ReactElement, type ReactNode, useRef } from 'react';
import type { FlatList as List } from 'react-native';
import { FlatList } from '../../../framework/rx';
import { useStickyList } from '../../../ui';

/** A tab of the page that is no list, and scrolls the page's header away as the lists do. */
export function StickyPanel({ children }: { children: ReactElement }): ReactNode {
  const list = useRef<List<never>>(null);
  const sticky = useStickyList(list);
  return (
    <FlatList<never>
      {...sticky}
      ref={list}
      data={[]}
      renderItem={() => null}
      ListHeaderComponent={children}
      showsVerticalScrollIndicator={false}
    />
  );
}
