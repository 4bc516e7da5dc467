import { type ReactNode, useRef } from 'react';
import type { TopicCategory, TopicInfo } from '../../../data/requests/circles';
import { G } from '../../../framework';
import { useHear, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { postsAbout } from '../../../model/posts/topics';
import { getTopicList, getTopicMenu } from '../../../model/rest/services';
import { du, Note, PagedList, type PagedListHandle, pagesOf, TopicTag, updateRows } from '../../../ui';
import { TopicRow } from '../../../ui/community/TopicRow';
import { row } from '../../../ui/layout';
import { useReturn } from '../../../ui/pages/useReturn';
import { followTopic } from '../rows';
import { CategoryPage } from '../square/CategoryPage';

const PAGE_SIZE = 15;
const FIRST = 1;

function Topics({ category: { id, type } }: { category: TopicCategory }): ReactNode {
  const list = useRef<PagedListHandle<TopicInfo>>(null);
  useHear({
    TOPIC_FOLLOW_CHANGED: updateRows(list, (topic, { gambitId, isFollow }) =>
      isSame(topic.gambitId, gambitId) ? { ...topic, isFollow } : topic,
    ),
  });
  // The user may have written about a topic meanwhile.
  useReturn(() => list.current?.renew());
  const ofCategory = { pageSize: PAGE_SIZE, gambitCategoryId: id, gambitType: type };
  return (
    <PagedList<TopicInfo>
      ref={list}
      idOf={({ gambitId }) => gambitId}
      onFetch={pagesOf((currentPage) => getTopicList({ ...ofCategory, currentPage }))}
      isCard
      firstShowSpinner={false}
      renderItem={({ item }) => (
        <TopicRow
          topic={item}
          note={
            <View style={{ ...row, alignItems: 'baseline', gap: du(10) }}>
              <TopicTag gambitTypeName={item.gambitTypeName} />
              <Note text={postsAbout({ discussCount: item.postCount })} />
            </View>
          }
          onFollow={() => void followTopic(item)}
        />
      )}
    />
  );
}

/** All topics, by category. */
export default function TopicSquare(): ReactNode {
  return (
    <CategoryPage
      title={G.LANG.topic_square}
      search="TopicSearch"
      ask={() => getTopicMenu()}
      firstOf={(categories) => categories.findIndex(({ type }) => type === FIRST)}
      nameOf={({ gambitCategoryName }) => gambitCategoryName}
    >
      {(category) => <Topics key={category.id} category={category} />}
    </CategoryPage>
  );
}
