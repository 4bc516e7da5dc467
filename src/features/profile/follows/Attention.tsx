import { type ReactNode, useRef } from 'react';
import { FOLLOW_LISTS, type FollowList } from '../../../data/config/follows';
import { G } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { type FetchPage, NavHeader, Page, PagedList, type PagedListHandle, useFollowedRows } from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import { HalfTabs } from '../../../ui/headers/HalfTabs';
import { type FollowRow, FollowUserItem } from '../../../ui/people/FollowUserItem';
import type { ScreenProps } from '../../../ui/screen';

const PAGE_SIZE = 10;
interface ListProps {
  list: FollowList;
  userId?: number | string;
}
function AttentionList({ list, userId }: ListProps): ReactNode {
  const people = useRef<PagedListHandle<FollowRow>>(null);
  const fetch: FetchPage<FollowRow> = (currentPage, take, fail) => {
    const { accountId } = G.accCtrl.data;
    G.APIClient[FOLLOW_LISTS[list].ask]({ userId, accountId, currentPage, pageSize: PAGE_SIZE }).then(
      (rows) => take(rows, PAGE_SIZE),
      fail,
    );
  };
  useFollowedRows(people, ({ followedUserId }) => followedUserId, 'followStatus');
  const isOwnList = list === 'follows' && isOwnId(userId);
  useHear({
    FOLLOW_CHANGED: ({ isFollowed }) => {
      // They can be followed again here.
      if (isOwnList && isFollowed === false) people.current?.countGone();
    },
  });
  return (
    <PagedList<FollowRow>
      ref={people}
      isCard
      firstShowSpinner={false}
      idOf={({ followedUserId }) => followedUserId}
      onFetch={fetch}
      renderItem={({ item }) => <FollowUserItem data={item} scene="Fans" />}
      emptyText={G.LANG[FOLLOW_LISTS[list].nobody]}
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
  const tabs: { key: FollowList; title: string }[] = [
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
        renderPage={(key) => <AttentionList list={key} userId={userInfo.accountId} />}
      />
    </Page>
  );
}
