import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import type { Id } from '../../../model/ids';
import { isSame } from '../../../model/ids';

const FEW_FRIENDS = 5;
const SOME_PLAYERS = 10;
const MOST = 20;

/** Who is shown above the conversations: friends, supplemented by others if there are only a few. */
export function chosen(friends: readonly Id[], players: readonly Id[]): Id[] {
  const others = friends.length > FEW_FRIENDS ? [] : players.filter((id) => !friends.some((one) => isSame(one, id)));
  return [...friends, ...others.slice(0, SOME_PLAYERS)].slice(0, MOST);
}

/** Users who are in a room or game now. It keeps their records, as the lists are emptied before each request. */
export const playing = new ke.Emitter<{ users: readonly AccountInfoCtrl[] }>();

/** Nobody can join a game outside a room. */
function canBeJoined(friend: Id): boolean {
  const { gameUserBehaviorVo: game } = G.userListFriendCtrl.getAccountInfoCtrl(friend)?.data ?? {};
  return !game || !!game.roomType;
}

export function getRoomData(): void {
  const fill = () => {
    const friends = G.userListFriendCtrl
      .getuserListFriendSortList()
      .flatMap((id) => id ?? [])
      .filter(canBeJoined);
    const players = Object.keys(G.userListPartyPlayCtrl.accountInfoMap ?? {}).sort((a, b) => Number(a) - Number(b));
    const users = chosen(friends, players).flatMap(
      (id) => G.userListFriendCtrl.getAccountInfoCtrl(id) ?? G.userListPartyPlayCtrl.getAccountInfoCtrl(id) ?? [],
    );
    playing.setData({ users });
  };
  // After a failure the old list stays.
  G.userListPlayCtrl.chatPageDrainage(fill, ke.quietly);
}
