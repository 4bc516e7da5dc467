import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import { obtainCatelogList, obtainCircleCatelogList } from '../../../model/rest/services';
import { type FetchPage, PagedList, type PagedListHandle } from '../../../ui';
import type { CircleInfo } from '../records';
import { CircleRow } from '../rows';
import { CategoryPage } from './CategoryPage';

const PAGE_SIZE = 15;
const FROM_HERE = 1;

interface CatalogProps {
  catalogId: Id;
  onJoin: () => void;
}
/** The circles of one catalogue, the hottest first. */
function Catalog({ catalogId, onJoin }: CatalogProps): ReactNode {
  const list = useRef<PagedListHandle<CircleInfo>>(null);
  useEffect(() => {
    const follow = ({ circleId, isLogin }: CircleInfo) => {
      const rows = list.current?.getData() ?? [];
      list.current?.updateData(rows.map((row) => (isSame(row.circleId, circleId) ? { ...row, isLogin } : row)));
    };
    ke.emitter.on('CircleJoinedStatusChanged', follow);
    return () => ke.emitter.off('CircleJoinedStatusChanged', follow);
  }, []);
  const fetch: FetchPage<CircleInfo> = (currentPage, ok, fail) => {
    obtainCircleCatelogList<CircleInfo[] | undefined>({ currentPage, pageSize: PAGE_SIZE, catalogId }).then(
      (circles) => ok(circles ?? [], PAGE_SIZE),
      (error?: { code?: number }) => fail(error?.code),
    );
  };
  return (
    <PagedList<CircleInfo>
      ref={list}
      onFetch={fetch}
      firstShowSpinner={false}
      renderItem={({ item, index }) => (
        <CircleRow
          circle={item}
          rank={index + 1}
          from={FROM_HERE}
          onJoin={onJoin}
          onChange={() => list.current?.onRefresh()}
        />
      )}
    />
  );
}

interface Entry {
  id: Id;
  name: string;
}
/** All circles, by what they are about. */
export default function CircleCatelog({ route }: ScreenProps): ReactNode {
  const { initMenuNum = 0, callback } = (route.params ?? {}) as { initMenuNum?: number; callback?: () => void };
  const [catalogs, setCatalogs] = useState<readonly Entry[]>([]);
  const hasJoined = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, and once more at the end.
  useEffect(() => {
    obtainCatelogList<Entry[] | undefined>({ currentPage: 1, pageSize: 1 }).then(
      (found) => setCatalogs(found ?? []),
      () => {},
    );
    return () => {
      if (hasJoined.current) callback?.();
    };
  }, []);
  return (
    <CategoryPage
      title={G.LANG.circle_square}
      search="CircleSearch"
      categories={catalogs}
      first={Math.min(initMenuNum, catalogs.length - 1)}
      nameOf={({ name }) => name}
    >
      {({ id }) => (
        <Catalog
          key={id}
          catalogId={id}
          onJoin={() => {
            hasJoined.current = true;
          }}
        />
      )}
    </CategoryPage>
  );
}
