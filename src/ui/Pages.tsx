import { type ReactNode, useState } from 'react';
import { ScrollView, screen, View } from '../framework/rx';
import { VIOLET } from './colours';
import { transformSize as du } from './design';

interface PagesProps<Page> {
  pages: readonly Page[];
  renderPage: (page: Page) => ReactNode;
  /** The room that the pages have; all of the screen's width where it isn't said. */
  width?: number;
}

/** What doesn't fit side by side, on pages to be swiped; what is on them can be pressed. */
export function Pages<Page>({ pages, renderPage, width = screen.width }: PagesProps<Page>): ReactNode {
  const [page, setPage] = useState(0);
  return (
    <View>
      <ScrollView
        horizontal
        pagingEnabled
        scrollEnabled={pages.length > 1}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={64}
        onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / width))}
        style={{ width }}
      >
        {pages.map((each, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: pages are places
          <View key={at} style={{ width }}>
            {renderPage(each)}
          </View>
        ))}
      </ScrollView>
      {pages.length > 1 && (
        <View style={DOTS}>
          {pages.map((_, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: dots are only places
            <View key={at} style={[DOT, at === page && { width: du(20), backgroundColor: VIOLET }]} />
          ))}
        </View>
      )}
    </View>
  );
}
const DOTS = { flexDirection: 'row', justifyContent: 'center', gap: du(8), marginTop: du(12) } as const;
const DOT = { width: du(10), height: du(10), borderRadius: du(5), backgroundColor: '#D6D3EC' };
