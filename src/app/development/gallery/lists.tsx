/*
 * Fills whole tabs with lists: a long mixed one, a paged one, two paged ones under a shared
 * header, and three catalogues of pictures. The plain list reports its scroll events in a line
 * above it. Pages plays the server itself, answering from an array through a timer. The catalogues
 * share one grid component and differ in their names, their column count and the function that
 * draws a cell.
 */
import { type ReactNode, useState } from 'react';
import { ke } from '../../../framework';
import { FlatList, Image, Text, View } from '../../../framework/rx';
import { AnimationAdapter, Avatar, Icon, ListRow, PagedList, StickyTabs, SVG, UI_K } from '../../../ui';
import { GREY_550, LILAC } from '../../../ui/colours';

const RELOAD_MS = 1200;
/**
 * Runs from 1 to 5000. The numbers are unique, so they serve as row keys.
 */
const ROWS = Array.from({ length: 5000 }, (_, index) => index + 1);
const CARD = { backgroundColor: 'white' };

/** Rows of three kinds and heights, as in a feed. */
function MixedRow({ number }: { number: number }): ReactNode {
  // Numbers 3, 6, 9 and so on become people. Their sex alternates: 3 gives 2, and 6 gives 1.
  if (number % 3 === 0) {
    const user = { accountId: number, nickname: `Person ${number}`, sex: (number % 2) + 1 };
    return <ListRow leftIcon={<Avatar data={user} />} content={user.nickname} contentStyle={CARD} />;
  }
  // Numbers 1, 4 and 7 get a picture. For 2, 5 and 8 the expression is false, which React draws as
  // nothing.
  const picture = number % 3 === 1 && <Image source="gift_box" style={{ width: 60, height: 60 }} />;
  return <ListRow content={`Row ${number}`} rightIcon={picture} contentStyle={CARD} />;
}
/**
 * Defined outside Rows so that its identity stays the same when a scroll event changes the state
 * there.
 */
const drawRow = ({ item }: { item: number }) => <MixedRow number={item} />;

/** A long list with pull to refresh that shows the events it gets. */
export function Rows(): ReactNode {
  const [refreshing, setRefreshing] = useState(false);
  const [heard, setHeard] = useState('');
  // The data never changes, so a reload only shows the spinner for 1200 ms.
  const reload = () => {
    setRefreshing(true);
    ke.setTimeout(() => setRefreshing(false), RELOAD_MS);
  };
  return (
    <View style={{ flex: 1 }}>
      <Text role="status" style={{ padding: 12 }}>
        {heard || 'Scroll or pull the list'}
      </Text>
      <FlatList
        data={ROWS}
        keyExtractor={String}
        renderItem={drawRow}
        refreshing={refreshing}
        onRefresh={reload}
        onScrollBeginDrag={() => setHeard('drag')}
        onMomentumScrollEnd={() => setHeard('rest')}
      />
    </View>
  );
}

const PAGE = 10;
/**
 * With 23 entries and pages of 10, the third page is short and has only 3.
 */
const SERVED = Array.from({ length: 23 }, (_, index) => ({ id: index + 1 }));
const ANSWER_MS = 400;

/** Three pages from a server that fails at every second reload. */
export function Pages(): ReactNode {
  // Counts requests for the first page. The count belongs to one mounted Pages, so the two tabs of
  // Header count and fail apart from each other.
  const [tries, setTries] = useState(0);
  return (
    <PagedList<{ id: number }>
      onFetch={(page, ok, fail) => {
        // Decided at the time of the request and kept for the late answer: the first load has
        // tries 0 and succeeds, the next reload has 1 and fails, the one after has 2 and succeeds.
        // Later pages neither fail nor count.
        const isDown = page === 1 && tries % 2 === 1;
        if (page === 1) setTries(tries + 1);
        // Calls exactly one of ok and fail after 400 ms. Page 3 slices from 20 to 30 and gets
        // entries 21 to 23, and a page beyond that gets an empty array.
        ke.setTimeout(() => (isDown ? fail() : ok(SERVED.slice((page - 1) * PAGE, page * PAGE))), ANSWER_MS);
      }}
      renderItem={({ item }) => (
        <ListRow content={`Person ${item.id}`} contentStyle={{ height: 90, backgroundColor: 'white' }} />
      )}
    />
  );
}

/** Two lists below one header. */
export const Header = (): ReactNode => (
  <StickyTabs
    header={<View style={{ height: 160, backgroundColor: LILAC }} />}
    headerHeight={160}
    routes={[
      { key: 'first', title: 'Posts' },
      { key: 'second', title: 'Friends' },
    ]}
    renderScene={() => <Pages />}
  />
);

interface CatalogueProps {
  /**
   * Also used as row keys and captions, so a name may occur only once.
   */
  names: readonly string[];
  columns: number;
  draw: (name: string) => ReactNode;
}
/**
 * The cell width follows from the column count: 4 columns give 25% and 3 give about 33.3%. The
 * padding inside that share makes the gaps. CELL is declared further down, which works because it
 * is read only when a cell is drawn.
 */
const Catalogue = ({ names, columns, draw }: CatalogueProps): ReactNode => (
  <FlatList
    data={names}
    numColumns={columns}
    keyExtractor={(name) => name}
    renderItem={({ item }) => (
      <View style={{ width: `${100 / columns}%`, padding: 4, alignItems: 'center' }}>
        <View style={['flex_center', CELL]}>{draw(item)}</View>
        <Text numberOfLines={2} style={{ fontSize: 9, color: GREY_550, textAlign: 'center' }}>
          {item}
        </Text>
      </View>
    )}
  />
);

/** A background on which white pictures are visible as well. */
const CELL = { width: '100%', height: 72, borderRadius: 12, backgroundColor: '#D5D1EC' } as const;

/**
 * The names come from the picture table itself, so an added icon appears without a change here.
 */
export const Icons = (): ReactNode => (
  <Catalogue names={Object.keys(SVG)} columns={4} draw={(name) => <Icon source={name} size={32} />} />
);
export const Pictures = (): ReactNode => (
  <Catalogue
    names={Object.keys(UI_K)}
    columns={4}
    draw={(name) => <Image source={name} resizeMode="contain" style={{ width: '80%', height: 56 }} />}
  />
);
/**
 * Flattens the manifest's groups into one list of paths and keeps only the .pag files: a group g
 * with a.pag and b.png gives just g/a.pag. The group prefix keeps equal file names in different
 * groups apart.
 */
export const Animations = (): ReactNode => (
  <Catalogue
    names={Object.entries(ke.R.manifest).flatMap(([group, files]) =>
      Object.keys(files)
        .filter((key) => key.endsWith('.pag'))
        .map((key) => `${group}/${key}`),
    )}
    columns={3}
    draw={(source) => <AnimationAdapter source={source} style={{ width: 64, height: 64 }} />}
  />
);
