import { type ReactNode, useRef } from 'react';
import type { ScreenProps } from '../../app/navigation/ModuleMgr';
import { G } from '../../framework';
import { getMoreRecommend } from '../../model/rest/services';
import { KePage, NavHeader, PagedList, type PagedListHandle, pagesOf } from '../../ui';
import { afterPress, approach, GameFriend, type GameFriendRecord } from './GameFriend';

const PAGE_SIZE = 10;

async function players(currentPage: number): Promise<readonly GameFriendRecord[] | undefined> {
  const page = { currentPage, pageSize: PAGE_SIZE };
  return (await getMoreRecommend<{ gameFriend?: GameFriendRecord[] }>(page)).gameFriend;
}

/** Everybody from the same games. */
export default function FriendList({ navigation }: ScreenProps): ReactNode {
  const list = useRef<PagedListHandle<GameFriendRecord>>(null);
  const change = ({ accountId, status }: GameFriendRecord): void => {
    const rows = list.current?.getData() ?? [];
    list.current?.updateData(
      rows.map((row) => (row.accountId === accountId ? { ...row, status: afterPress(status) } : row)),
    );
  };
  return (
    <KePage style={{ backgroundColor: '#FFF' }}>
      <NavHeader navigation={navigation} center={G.LANG.game_friend} titleStyle={{ fontWeight: 'bold' }} />
      <PagedList<GameFriendRecord>
        ref={list}
        onFetch={pagesOf(players, PAGE_SIZE)}
        firstShowSpinner={false}
        renderItem={({ item }) => <GameFriend friend={item} onPress={() => approach(item, () => change(item))} />}
      />
    </KePage>
  );
}
