import { type ReactNode, useRef } from 'react';
import { G } from '../../../framework';
import { type FetchPage, NavHeader, Page, PagedList, type PagedListHandle, useFollowedRows } from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import { HalfTabs } from '../../../ui/headers/HalfTabs';
import type { ScreenProps } from '../../../ui/screen';
import { type FollowRow, FollowUserItem } from './FollowUserItem';

const PAGE_SIZE = 10;
const ASKS = { follows: 'myFollow', fans: 'myFans' } as const;
type ListName = keyof typeof ASKS;

interface ListProps {
  list: ListName;
  title: string;
  userId?: number | string;
}
function AttentionList({ list, title, userId }: ListProps): ReactNode {
  const people = useRef<PagedListHandle<FollowRow>>(null);
  const fetch: FetchPage<FollowRow> = (currentPage, take, fail) => {
    const { accountId } = G.accCtrl.data;
    G.APIClient[ASKS[list]]<FollowRow[]>({ userId, accountId, currentPage, pageSize: PAGE_SIZE }).then(
      (rows) => take(rows, PAGE_SIZE),
      fail,
    );
  };
  useFollowedRows(people, ({ followedUserId }) => followedUserId, 'followStatus');
  return (
    <PagedList<FollowRow>
      ref={people}
      isCard
      firstShowSpinner={false}
      idOf={({ followedUserId }) => followedUserId}
      onFetch={fetch}
      renderItem={({ item }) => <FollowUserItem data={item} scene="Fans" />}
      emptyText={`${G.LANG.not_have}${title}`}
    />
  );
}
interface Params {
  /** The title of the list that is open at first. */
  name?: string;
  userInfo: { nickname?: string; accountId?: number | string };
}

/** A user's followers, and the users that they follow. */
export default function Attention({ route, navigation }: ScreenProps<Params>): ReactNode {
  const { name, userInfo } = route.params;
  const { LANG } = G;
  const tabs: { key: ListName; title: string }[] = [
    { key: 'follows', title: LANG.personal_homepage_following },
    { key: 'fans', title: LANG.fans },
  ];
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} center={userInfo.nickname} />
      <HalfTabs
        routes={tabs}
        first={Math.max(
          0,
          tabs.findIndex(({ title }) => title === name),
        )}
        renderPage={(key, title) => <AttentionList list={key} title={title} userId={userInfo.accountId} />}
      />
    </Page>
  );
}
