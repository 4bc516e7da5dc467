import { type ReactElement, type ReactNode, useEffect, useState } from 'react';
import { G, type ke } from '../../framework';
import { Image, SectionList, Text, useData, View } from '../../framework/rx';
import { Paging } from '../../ui/lists/Paging';
import { Failed, LostPage, Waiting } from '../../ui/lists/placeholders';
import { useReturn } from '../../ui/pages/useReturn';
import { earningsStyles, recordStyles, type Styles } from './sheets';

const PAGE_SIZE = 20;
const LAST_PAGE = 50;

interface Page<Row> {
  total?: number;
  list?: readonly Row[];
}
type Part = 'heading' | 'headingText' | 'line' | 'footer' | 'footerText';

interface LedgerProps<Row> {
  /** The first page, if it is already loaded. */
  first?: Page<Row>;
  load: (
    page: { currentPage: number; pageSize: number },
    onOk: (page?: Page<Row>) => void,
    onError: ke.OnError,
  ) => void;
  headingOf: (row: Row) => string | undefined;
  renderRow: (row: Row) => ReactElement | null;
  /** The styles of the elements between the rows. */
  look: Styles<Part>;
  /** Called when the user pulls to refresh. */
  onRefresh?: () => void;
}

/** Groups rows by heading, whatever their order; rows without a heading are left out. */
function sectionsOf<Row>(
  rows: readonly Row[],
  headingOf: (row: Row) => string | undefined,
): { time: string; data: Row[] }[] {
  const byHeading = new Map<string, Row[]>();
  for (const row of rows) {
    const heading = headingOf(row);
    if (heading) byHeading.set(heading, [...(byHeading.get(heading) ?? []), row]);
  }
  return [...byHeading].map(([time, data]) => ({ time, data }));
}

function pagingFrom<Row>(first?: Page<Row>): Paging<Row> {
  const paging = new Paging<Row>();
  if (first) {
    const { list = [] } = first;
    paging.replace(list);
    paging.setData({ status: list.length < PAGE_SIZE ? 'allLoaded' : 'waiting' });
  }
  return paging;
}

/** Income and payments by day or month. */
export function Ledger<Row>({ first, load, headingOf, renderRow, look, onRefresh }: LedgerProps<Row>): ReactNode {
  const [paging] = useState(() => pagingFrom(first));
  const [total, setTotal] = useState(first?.total ?? 0);
  const [isLoading, setLoading] = useState(false);
  paging.fetch = (currentPage, ok, fail) => {
    if (currentPage > LAST_PAGE) return ok([]);
    setLoading(true);
    load(
      { currentPage, pageSize: PAGE_SIZE },
      (page = {}) => {
        setLoading(false);
        setTotal(page.total ?? 0);
        ok(page.list ?? [], PAGE_SIZE);
      },
      (error) => {
        setLoading(false);
        fail(error);
      },
    );
  };
  useData(paging);
  useEffect(() => {
    if (paging.data.status === 'firstload') paging.refresh(false);
    return () => paging.stop();
  }, [paging]);

  // New gifts or payments may have arrived meanwhile.
  useReturn(() => paging.renew());

  const refresh = () => {
    paging.refresh(true);
    onRefresh?.();
  };
  const { status, hasFailed, code, refreshing } = paging.data;
  const { LANG } = G;

  function empty(): ReactElement {
    if (status !== 'firstload') return <Nothing />;
    return hasFailed ? <Failed code={code} retry={refresh} /> : <Waiting />;
  }
  function lastLine(): string {
    if (status !== 'allLoaded') return isLoading ? LANG.load_more_text : LANG.swipe_up;
    return total < PAGE_SIZE * LAST_PAGE ? LANG.list_all_loaded : LANG.show_up_to;
  }
  return (
    <SectionList<Row, { time: string }>
      sections={sectionsOf(paging.rows, headingOf)}
      keyExtractor={(_row, index) => String(index)}
      stickySectionHeadersEnabled={false}
      renderSectionHeader={({ section: { time } }) => (
        <View style={look.heading}>
          <Text style={look.headingText}>{time}</Text>
        </View>
      )}
      renderItem={({ item }) => renderRow(item)}
      ItemSeparatorComponent={() => <View style={look.line} />}
      ListEmptyComponent={empty()}
      ListFooterComponent={
        <View style={look.footer}>
          {hasFailed && status === 'waiting' ? (
            <LostPage retry={() => paging.next()} />
          ) : (
            !!paging.rows.length && <Text style={look.footerText}>{lastLine()}</Text>
          )}
        </View>
      }
      refreshing={!!refreshing}
      onRefresh={onRefresh && refresh}
      onEndReachedThreshold={0.5}
      onEndReached={() => paging.next()}
      style={{ flex: 1 }}
    />
  );
}

const Nothing = (): ReactElement => (
  <View style={recordStyles.nothing}>
    <Image source="withdraw_noprofit" style={earningsStyles.nothingImage} />
    <Text style={recordStyles.nothingText}>{G.LANG.list_empty}</Text>
  </View>
);
