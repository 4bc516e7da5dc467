import { type ReactNode, useState } from 'react';
import { FlatList, type StyleInput, screen, View } from '../../framework/rx';
import { VIOLET } from '../colours';
import { du } from '../design';
import { Later } from '../pages/Later';

const MOST_DOTS = 16;

interface PagesProps<Page> {
  pages: readonly Page[];
  renderPage: (page: Page) => ReactNode;
  /** The width of a page; by default that of the screen. */
  width?: number;
  dotStyle?: StyleInput;
  /** The style of the current page's dot. */
  activeDotStyle?: StyleInput;
}

/** Content that doesn't fit side by side, on pages to swipe through; it can be pressed. */
export function Pages<Page>({
  pages,
  renderPage,
  width = screen.width,
  dotStyle = DOT,
  activeDotStyle = ACTIVE_DOT,
}: PagesProps<Page>): ReactNode {
  const [page, setPage] = useState(0);
  return (
    <View>
      <FlatList
        horizontal
        pagingEnabled
        data={pages}
        initialNumToRender={1}
        maxToRenderPerBatch={1}
        windowSize={5}
        scrollEnabled={pages.length > 1}
        keyExtractor={(_page, at) => String(at)}
        getItemLayout={(_data, index) => ({ length: width, offset: width * index, index })}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / width))}
        // The list mounts the second page together with the first, so its content is rendered later.
        renderItem={({ item, index }) => (
          <View style={{ width }}>{index ? <Later>{renderPage(item)}</Later> : renderPage(item)}</View>
        )}
        // A phone's list would take all the height that there is.
        style={{ width, flexGrow: 0 }}
      />
      {pages.length > 1 && pages.length <= MOST_DOTS && (
        <View style={DOTS}>
          {pages.map((_, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: dots are identified by position.
            <View key={at} style={[dotStyle, at === page && activeDotStyle]} />
          ))}
        </View>
      )}
    </View>
  );
}
const DOTS = { flexDirection: 'row', justifyContent: 'center', gap: du(8), marginTop: du(12) } as const;
const DOT = { width: du(10), height: du(10), borderRadius: du(5), backgroundColor: '#D6D3EC' };
const ACTIVE_DOT = { width: du(20), backgroundColor: VIOLET };
