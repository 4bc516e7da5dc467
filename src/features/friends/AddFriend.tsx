import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../app/navigation/ModuleMgr';
import { G } from '../../framework';
import { ScrollView, Text, View } from '../../framework/rx';
import { getRecommendFocusOn, getRecommendFriend } from '../../model/rest/services';
import { CBtnShell, CSvg, transformSize as du, KePage, NavHeader, SearchBar } from '../../ui';
import { type Person, withChanged } from './people';

interface BlockProps {
  title: string;
  ask: () => Promise<Person[] | undefined>;
  /** The block can be closed until the page opens again. */
  canClose?: boolean;
}

/** People whom the community suggests, for one reason. */
function Block({ title, ask, canClose }: BlockProps): ReactNode {
  const [people, setPeople] = useState<readonly Person[]>([]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked once, when the page opens.
  useEffect(() => {
    ask().then(
      (found) => setPeople(found ?? []),
      () => {},
    );
  }, []);
  if (!people.length) return null;
  return (
    <View style={{ marginTop: du(30) }}>
      <View style={HEAD}>
        <Text style={{ fontSize: du(30), fontWeight: '600', color: '#222222' }}>{title}</Text>
        {canClose && (
          <CBtnShell aria-label={G.LANG.next_time} onPress={() => setPeople([])} style={{ padding: du(10) }}>
            <CSvg source="common_close" size={du(26)} color="#6e6e86" />
          </CBtnShell>
        )}
      </View>
      {people.map((person) => (
        <G.FollowUserItem
          key={person.accountId}
          data={{ ...person, followedUserId: person.accountId }}
          scene="Fans"
          changeStatus={(id) => setPeople((shown) => withChanged(shown, id))}
        />
      ))}
    </View>
  );
}

/** Ways to new friends: by name, through games, and by what the user likes. */
export default function AddFriend({ navigation }: ScreenProps): ReactNode {
  const { LANG } = G;
  return (
    <KePage>
      <NavHeader navigation={navigation} center={LANG.add_friend} titleStyle={{ fontWeight: 'bold' }} />
      <ScrollView contentContainerStyle={{ paddingVertical: du(20) }}>
        <View style={{ paddingHorizontal: du(20) }}>
          <SearchBar
            editable={false}
            placeholder={LANG.search_friend_placeholder}
            onPress={() => G.moduleMgr.navigate('SearchFriend')}
          />
        </View>
        <Block title={LANG.game_friend} ask={getRecommendFriend<Person[]>} />
        <Block title={LANG.maybe_you_like} ask={getRecommendFocusOn<Person[]>} canClose />
      </ScrollView>
    </KePage>
  );
}

const HEAD = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingHorizontal: du(32),
} as const;
