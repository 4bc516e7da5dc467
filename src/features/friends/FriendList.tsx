import { type ReactNode, useRef } from 'react';
import type { GamePlayer } from '../../data/requests/friends';
import { G } from '../../framework';
import { useHear } from '../../framework/rx';
import { getMoreRecommend } from '../../model/rest/services';
import { NavHeader, Page, PagedList, type PagedListHandle, pagesOf, updateRows } from '../../ui';
import { LILAC_BACKGROUND } from '../../ui/colours';
import type { ScreenProps } from '../../ui/screen';
import { afterFollow, afterPoke, GameFriend } from './GameFriend';

const PAGE_SIZE = 10;

async function players(currentPage: number): Promise<readonly GamePlayer[] | undefined> {
  const page = { currentPage, pageSize: PAGE_SIZE };
  return (await getMoreRecommend(page)).gameFriend;
}

/** All players of the same games. */
export default function FriendList({ navigation }: ScreenProps): ReactNode {
  const list = useRef<PagedListHandle<GamePlayer>>(null);
  useHear({ FOLLOW_CHANGED: updateRows(list, afterFollow), PLAYER_POKED: updateRows(list, afterPoke) });
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} center={G.LANG.game_friend} />
      <PagedList<GamePlayer>
        ref={list}
        onFetch={pagesOf(players, PAGE_SIZE)}
        isCard
        firstShowSpinner={false}
        renderItem={({ item }) => <GameFriend friend={item} />}
      />
    </Page>
  );
}
