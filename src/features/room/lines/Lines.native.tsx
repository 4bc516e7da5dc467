import { memo, type ReactNode, useImperativeHandle, useRef } from 'react';
import { Platform, type ScrollView as Scroll, type ScrollViewProps } from 'react-native';
import { RowApart, ScrollView, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { FROM_FIRST } from '../../../ui/lists/keepPlace';
import type { LinesProps } from './Lines';

const MARGIN = 8;
/** As the toolkit does it for its lists: an Android phone scrolls too slowly if only the height is turned. */
const TURNED = { transform: [Platform.OS === 'android' ? { scale: -1 } : { scaleY: -1 }] };
/** Makes Android's screen reader go through the lines in their order. */
const READ_UPWARDS = { isInvertedVirtualizedList: true } as ScrollViewProps;

const Line = memo(({ id, draw }: { id: string } & Pick<LinesProps, 'draw'>) => (
  <View collapsable={false} style={TURNED}>
    <RowApart of={id}>{draw(id)}</RowApart>
  </View>
));

/**
 * All lines stay drawn, and come several a second in a lively party. The toolkit's list would render each of them again
 * for every new one, as it numbers them from the newest.
 */
export function Lines({ ref, ids, draw, ...scroll }: LinesProps): ReactNode {
  const view = useRef<Scroll>(null);
  useImperativeHandle(ref, () => ({
    scrollToOffset: ({ offset, animated }) => view.current?.scrollTo({ y: offset, animated: animated ?? true }),
  }));
  return (
    <ScrollView {...scroll} {...READ_UPWARDS} ref={view} maintainVisibleContentPosition={FROM_FIRST} style={TURNED}>
      <View collapsable={false} style={{ height: du(MARGIN) }} />
      {ids.map((id) => (
        <Line key={id} id={id} draw={draw} />
      ))}
    </ScrollView>
  );
}
