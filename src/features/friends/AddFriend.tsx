import type { ReactNode } from 'react';
import type { GamePlayer } from '../../data/requests/friends';
import { G, ke } from '../../framework';
import { ScrollView, useHear, View } from '../../framework/rx';
import { getRecommendFocusOn, getRecommendFriend } from '../../model/rest/services';
import { du, getBottomSpace, NavHeader, Page, SearchBar, SkeletonRows, useAnswer } from '../../ui';
import { LILAC_BACKGROUND } from '../../ui/colours';
import type { ScreenProps } from '../../ui/screen';
import { afterFollow, afterPoke, RecommendFriendItem } from './GameFriend';
import { MaybeLikeBlock } from './MaybeLike';
import { afterFollowing, type Person } from './people';

const ON_A_PAGE = 3;
const inGroups = <Row,>(rows: readonly Row[]): Row[][] =>
  Array.from({ length: Math.ceil(rows.length / ON_A_PAGE) }, (_, at) =>
    rows.slice(at * ON_A_PAGE, (at + 1) * ON_A_PAGE),
  );

/** Each list is shown even if the other fails; the page fails only without both. */
async function ask(): Promise<{ players: readonly GamePlayer[]; others: readonly Person[] }> {
  let failure: unknown;
  const fail = (reason: unknown): undefined => {
    failure = reason;
    return ke.quietly(reason);
  };
  const [players, others] = await Promise.all([getRecommendFriend().catch(fail), getRecommendFocusOn().catch(fail)]);
  if (!players && !others) throw failure;
  return { players: players ?? [], others: (others ?? []).map((one) => ({ ...one, followStatus: 0 })) };
}

/** Finding new friends: by name, through games, and by interests. */
export default function AddFriend({ navigation }: ScreenProps): ReactNode {
  const { LANG } = G;
  const { data, change, pending } = useAnswer(ask, { skeleton: <SkeletonRows isCard /> });
  const { players = [], others = [] } = data ?? {};
  useHear({
    FOLLOW_CHANGED: (follow) =>
      change((known) => ({
        players: known.players.map((player) => afterFollow(player, follow)),
        others: known.others.map((person) => afterFollowing(person, follow)),
      })),
    PLAYER_POKED: (poked) => change((known) => ({ players: known.players.map((player) => afterPoke(player, poked)) })),
  });
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} center={LANG.add_friend} />
      <ScrollView contentContainerStyle={{ paddingTop: du(20), paddingBottom: du(20) + getBottomSpace() }}>
        <View style={{ paddingHorizontal: du(32), marginBottom: du(20) }}>
          <SearchBar
            editable={false}
            style={{ backgroundColor: '#FFF' }}
            placeholder={LANG.search_friend_placeholder}
            onPress={() => G.moduleMgr.navigate('SearchFriend')}
          />
        </View>
        {pending}
        <RecommendFriendItem data={inGroups(players)} />
        <MaybeLikeBlock data={others} close={() => change({ others: [] })} />
      </ScrollView>
    </Page>
  );
}
