import { type ReactElement, type ReactNode, type RefObject, useRef, useState } from 'react';
import type { CircleInfo, TopicInfo } from '../../data/requests/circles';
import type { Found, FoundPerson, FoundRows } from '../../data/requests/search';
import { G, type ke } from '../../framework';
import { Text, useHear } from '../../framework/rx';
import { type Id, isSame } from '../../model/ids';
import { postsAbout, toggleTopic } from '../../model/posts/topics';
import { searchCommon } from '../../model/rest/services';
import { du, NothingFound, PagedList, type PagedListHandle, pagesOf, renewRows, updateRows } from '../../ui';
import { GREY_550 } from '../../ui/colours';
import { TopicRow } from '../../ui/community/TopicRow';
import { useReturn } from '../../ui/pages/useReturn';
import { afterFollowing, afterJoining, CircleRow, PersonRow } from './rows';

const PAGE_SIZE = 10;
const FROM_CIRCLES = 6;

interface Kind<Item> {
  type: number;
  rows: (found: Found) => FoundRows<Item> | undefined;
  count: 'ref_circle_count' | 'ref_gambit_count' | 'ref_user_count';
  idOf: (item: Item) => Id;
  draw: (item: Item) => ReactElement;
  /** Event handlers that update the list when the user joins, follows or leaves an entry. */
  heard: (list: RefObject<PagedListHandle<Item> | null>) => ke.EventHandlers;
}
const CIRCLES: Kind<CircleInfo> = {
  type: 2,
  rows: ({ circleList }) => circleList,
  count: 'ref_circle_count',
  idOf: ({ circleId }) => circleId,
  draw: (circle) => <CircleRow circle={circle} from={FROM_CIRCLES} />,
  heard: (list) => ({ CircleJoinedStatusChanged: renewRows(list, afterJoining) }),
};
const TOPICS: Kind<TopicInfo> = {
  type: 3,
  rows: ({ gambitList }) => gambitList,
  count: 'ref_gambit_count',
  idOf: ({ gambitId }) => gambitId,
  draw: (topic) => <TopicRow topic={topic} note={postsAbout(topic)} onFollow={() => void toggleTopic(topic)} />,
  heard: (list) => ({
    TOPIC_FOLLOW_CHANGED: updateRows(list, (topic, { gambitId, isFollow }) =>
      isSame(topic.gambitId, gambitId) ? { ...topic, isFollow } : topic,
    ),
  }),
};
const PEOPLE: Kind<FoundPerson> = {
  type: 4,
  rows: ({ userList }) => userList,
  count: 'ref_user_count',
  idOf: ({ accountId }) => accountId,
  draw: (person) => <PersonRow person={person} />,
  heard: (list) => ({ FOLLOW_CHANGED: updateRows(list, afterFollowing) }),
};

interface ListProps {
  keyword: string;
}
/** The results of one type, with their number. */
function FoundList<Item>({ keyword, kind }: ListProps & { kind: Kind<Item> }): ReactNode {
  const list = useRef<PagedListHandle<Item>>(null);
  useHear(kind.heard(list));
  useReturn(() => list.current?.renew());
  const [total, setTotal] = useState<number>();
  const ask = async (currentPage: number): Promise<readonly Item[] | undefined> => {
    const found = await searchCommon({ keyword, type: kind.type, currentPage, pageSize: PAGE_SIZE });
    const { totalCount, data } = kind.rows(found) ?? {};
    setTotal(totalCount);
    return data;
  };
  const what = total === 1 ? (`${kind.count}_1` as const) : kind.count;
  return (
    <PagedList<Item>
      ref={list}
      idOf={kind.idOf}
      onFetch={pagesOf(ask, PAGE_SIZE)}
      isCard
      firstShowSpinner={false}
      header={total ? <Text style={COUNT}>{`${G.LANG.found}${total}${G.LANG[what]}`}</Text> : undefined}
      emptyView={NothingFound}
      renderItem={({ item }) => kind.draw(item)}
    />
  );
}
export const Circles = (props: ListProps): ReactNode => <FoundList kind={CIRCLES} {...props} />;
export const Topics = (props: ListProps): ReactNode => <FoundList kind={TOPICS} {...props} />;
export const People = (props: ListProps): ReactNode => <FoundList kind={PEOPLE} {...props} />;

const COUNT = { fontSize: du(26), color: GREY_550, marginHorizontal: du(32), marginVertical: du(20) };
