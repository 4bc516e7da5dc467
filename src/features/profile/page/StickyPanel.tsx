import { type ReactElement, type ReactNode, useRef } from 'react';
import type { FlatList as List } from 'react-native';
import { FlatList } from '../../../framework/rx';
import { useStickyList } from '../../../ui';

/** A tab without a list, which collapses the page's header when scrolled, like the lists do. */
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
