import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../app/navigation/ModuleMgr';
import { G } from '../../framework';
import { ScrollView, View } from '../../framework/rx';
import { getRecommendFocusOn, getRecommendFriend } from '../../model/rest/services';
import { transformSize as du, KePage, NavHeader, SearchBar } from '../../ui';
import { afterPress, type GameFriendRecord, RecommendFriendItem } from './GameFriend';
import { MaybeLikeBlock } from './MaybeLike';
import { type Person, withChanged } from './people';

const ON_A_PAGE = 3;
const inGroups = <Row,>(rows: readonly Row[]): Row[][] =>
  Array.from({ length: Math.ceil(rows.length / ON_A_PAGE) }, (_, at) =>
    rows.slice(at * ON_A_PAGE, (at + 1) * ON_A_PAGE),
  );

/** Ways to new friends: by name, through games, and by what the user likes. */
export default function AddFriend({ navigation }: ScreenProps): ReactNode {
  const { LANG } = G;
  const [players, setPlayers] = useState<readonly GameFriendRecord[]>([]);
  const [others, setOthers] = useState<readonly Person[]>([]);
  useEffect(() => {
    getRecommendFriend<GameFriendRecord[] | undefined>().then(
      (found) => setPlayers(found ?? []),
      () => {},
    );
    getRecommendFocusOn<Person[] | undefined>().then(
      (found) => setOthers((found ?? []).map((person) => ({ ...person, followStatus: 0 }))),
      () => {},
    );
  }, []);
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
        <RecommendFriendItem
          data={inGroups(players)}
          changeData={(accountId) =>
            setPlayers((known) =>
              known.map((one) => (one.accountId === accountId ? { ...one, status: afterPress(one.status) } : one)),
            )
          }
        />
        <MaybeLikeBlock
          data={others}
          changeData={(accountId) => setOthers((known) => withChanged(known, accountId))}
          close={() => setOthers([])}
        />
      </ScrollView>
    </KePage>
  );
}
