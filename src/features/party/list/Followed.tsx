import { type ReactNode, useEffect, useState } from 'react';
import { ROOM_LIST } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { ButtonShell, du } from '../../../ui';
import { GREY_500, GREY_900 } from '../../../ui/colours';
import { PartyGrid } from './PartyGrid';

const PLACES = [
  {
    status: '1',
    title: 'partying',
    icon: 'party_focus_party',
    chosen: 'party_focus_party_ing',
    empty: 'party_list_default_lazy',
  },
  {
    status: '0',
    title: 'party_underway_not',
    icon: 'party_focus_broadcast',
    chosen: 'party_focus_broadcast_ing',
    empty: 'party_list_default_visit',
  },
] as const;

interface FollowedProps {
  loadedAt: Record<string, number>;
  isShown: boolean;
}
/** The parties of followed users: open ones, and those that haven't started. */
export function Followed({ loadedAt, isShown }: FollowedProps): ReactNode {
  const [index, setIndex] = useState(0);
  useEffect(() => {
    // Returning to the tab shows the open ones again.
    if (isShown) setIndex(0);
  }, [isShown]);
  const { status, empty } = PLACES[index] ?? PLACES[0];
  const choose = (next: number, title: string): void => {
    setIndex(next);
    G.biCommunity.event('playtype_click', { channel_type: title });
  };
  return (
    <View style={{ flex: 1 }}>
      <View role="tablist" style={BAR}>
        {PLACES.map(({ title, icon, chosen }, at) => {
          const isOn = at === index;
          const name = G.LANG[title];
          return (
            <ButtonShell key={title} role="tab" aria-selected={isOn} style={TAB} onPress={() => choose(at, name)}>
              <Image source={isOn ? chosen : icon} style={{ width: du(28), height: du(28) }} />
              <View>
                {isOn && <Image source="party_focus" resizeMode="stretch" style={MARK} />}
                <Text style={isOn ? ON : OFF}>{name}</Text>
              </View>
            </ButtonShell>
          );
        })}
      </View>
      <PartyGrid
        key={status}
        type={ROOM_LIST.followed}
        status={status}
        isShown={isShown}
        loadedAt={loadedAt}
        tapIndex={0}
        emptyText={G.LANG[empty]}
        emptyAction={{ title: G.LANG.find_party, onPress: () => ke.send('SHOW_PARTIES') }}
      />
    </View>
  );
}
const BAR = { flexDirection: 'row', height: du(60), marginLeft: du(20) } as const;
const TAB = {
  flexDirection: 'row',
  alignItems: 'center',
  height: '100%',
  marginLeft: du(20),
  marginRight: du(28),
  gap: du(8),
} as const;
/** Behind the foot of the word, however long it is. */
const MARK = { position: 'absolute', left: 0, bottom: 0, width: '100%', height: du(14) } as const;
const ON = { fontSize: du(28), color: GREY_900, fontWeight: '600' } as const;
const OFF = { fontSize: du(28), color: GREY_500, fontWeight: '500' } as const;
