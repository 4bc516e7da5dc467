import { type ReactNode, useRef } from 'react';
import type { CircleInfo } from '../../../data/requests/circles';
import { G } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import { obtainCatelogList, obtainCircleCatelogList } from '../../../model/rest/services';
import { PagedList, type PagedListHandle, pagesOf, renewRows } from '../../../ui';
import { useReturn } from '../../../ui/pages/useReturn';
import type { ScreenProps } from '../../../ui/screen';
import { CircleRow } from '../rows';
import { CategoryPage } from './CategoryPage';

const PAGE_SIZE = 15;
const FROM_HERE = 1;

/** The circles of one category, the most popular first. */
function Catalog({ catalogId }: { catalogId: Id }): ReactNode {
  const list = useRef<PagedListHandle<CircleInfo>>(null);
  useHear({
    CircleJoinedStatusChanged: renewRows(list, (each, { circleId, isLogin }) =>
      isSame(each.circleId, circleId) ? { ...each, isLogin } : each,
    ),
  });
  useReturn(() => list.current?.renew());
  return (
    <PagedList<CircleInfo>
      ref={list}
      idOf={({ circleId }) => circleId}
      onFetch={pagesOf(
        (currentPage) => obtainCircleCatelogList({ currentPage, pageSize: PAGE_SIZE, catalogId }),
        PAGE_SIZE,
      )}
      isCard
      firstShowSpinner={false}
      renderItem={({ item, index }) => <CircleRow circle={item} rank={index + 1} from={FROM_HERE} />}
    />
  );
}

interface Params {
  /** The position of the category that is open at first. */
  initMenuNum?: number;
}
/** All circles, by category. */
export default function AllCircles({ route }: ScreenProps<Params | undefined>): ReactNode {
  const { initMenuNum = 0 } = route.params ?? {};
  return (
    <CategoryPage
      title={G.LANG.circle_square}
      search="CircleSearch"
      ask={() => obtainCatelogList({ currentPage: 1, pageSize: 1 })}
      firstOf={() => initMenuNum}
      nameOf={({ name }) => name}
    >
      {({ id }) => <Catalog key={id} catalogId={id} />}
    </CategoryPage>
  );
}
