import type { ReactNode } from 'react';
import type { ScreenProps } from '../../app/navigation/ModuleMgr';
import { G } from '../../framework';
import { ScrollView, View } from '../../framework/rx';
import type { Id } from '../../model/ids';
import { getRecommendFocusOn, getRecommendFriend } from '../../model/rest/services';
import { transformSize as du, KePage, NavHeader, SearchBar, useAnswer } from '../../ui';
import { afterPress, type GameFriendRecord, RecommendFriendItem } from './GameFriend';
import { MaybeLikeBlock } from './MaybeLike';
import { type Person, withChanged } from './people';

const ON_A_PAGE = 3;
const inGroups = <Row,>(rows: readonly Row[]): Row[][] =>
  Array.from({ length: Math.ceil(rows.length / ON_A_PAGE) }, (_, at) =>
    rows.slice(at * ON_A_PAGE, (at + 1) * ON_A_PAGE),
  );

async function ask(): Promise<{ players: readonly GameFriendRecord[]; others: readonly Person[] }> {
  const [players, others] = await Promise.all([
    getRecommendFriend<GameFriendRecord[] | undefined>(),
    getRecommendFocusOn<Person[] | undefined>(),
  ]);
  return { players: players ?? [], others: (others ?? []).map((person) => ({ ...person, followStatus: 0 })) };
}

/** Ways to new friends: by name, through games, and by what the user likes. */
export default function AddFriend({ navigation }: ScreenProps): ReactNode {
  const { LANG } = G;
  const { data, change, pending } = useAnswer(ask);
  const { players = [], others = [] } = data ?? {};
  const approached = (id: Id): void => {
    const after = (one: GameFriendRecord) => (one.accountId === id ? { ...one, status: afterPress(one.status) } : one);
    change({ players: players.map(after) });
  };
  return (
    <KePage>
      <NavHeader navigation={navigation} center={LANG.add_friend} titleStyle={{ fontWeight: 'bold' }} />
      <ScrollView contentContainerStyle={{ paddingVertical: du(20) }}>
        <View style={{ paddingHorizontal: du(20), marginBottom: du(20) }}>
          <SearchBar
            editable={false}
            placeholder={LANG.search_friend_placeholder}
            onPress={() => G.moduleMgr.navigate('SearchFriend')}
          />
        </View>
        {pending}
        <RecommendFriendItem data={inGroups(players)} changeData={approached} />
        <MaybeLikeBlock
          data={others}
          changeData={(id) => change({ others: withChanged(others, id) })}
          close={() => change({ others: [] })}
        />
      </ScrollView>
    </KePage>
  );
}
