import { type ReactNode, useEffect, useRef, useState } from 'react';
import { G } from '../../../framework';
import type { Id } from '../../../model/ids';
import { getTopicList, getTopicMenu } from '../../../model/rest/services';
import { type FetchPage, PagedList, type PagedListHandle } from '../../../ui';
import { type Topic, TopicRow } from '../rows';
import { CategoryPage } from '../square/CategoryPage';

const PAGE_SIZE = 15;
const FIRST = 1;
interface Category {
  id: Id;
  type?: number;
  gambitCategoryName: string;
}

function Topics({ category: { id, type } }: { category: Category }): ReactNode {
  const list = useRef<PagedListHandle<Topic>>(null);
  const fetch: FetchPage<Topic> = (currentPage, ok, fail) => {
    const request = { currentPage, pageSize: PAGE_SIZE, gambitCategoryId: id, gambitType: type };
    getTopicList<Topic[] | undefined>(request).then(
      (topics) => ok(topics ?? [], PAGE_SIZE),
      (error?: { code?: number }) => fail(error?.code),
    );
  };
  return (
    <PagedList<Topic>
      ref={list}
      onFetch={fetch}
      firstShowSpinner={false}
      renderItem={({ item }) => (
        <TopicRow key={`${item.gambitId} ${item.isFollow}`} topic={item} onChange={() => list.current?.onRefresh()} />
      )}
    />
  );
}

/** All topics, by category. */
export default function TopicSquare(): ReactNode {
  const [menu, setMenu] = useState<readonly Category[]>([]);
  useEffect(() => {
    getTopicMenu<Category[] | undefined>().then(
      (found) => setMenu(found ?? []),
      () => {},
    );
  }, []);
  return (
    <CategoryPage
      title={G.LANG.topic_square}
      search="TopicSearch"
      categories={menu}
      first={Math.max(
        0,
        menu.findIndex(({ type }) => type === FIRST),
      )}
      nameOf={({ gambitCategoryName }) => gambitCategoryName}
    >
      {(category) => <Topics key={category.id} category={category} />}
    </CategoryPage>
  );
}
