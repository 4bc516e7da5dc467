import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { CBtnShell, transformSize as du } from '../../../ui';
import { VIOLET } from '../../../ui/colours';
import { PartyGrid } from './PartyGrid';

const PLACES = [
  { status: '1', title: 'partying', icon: 'party_focus_party', empty: 'party_list_default_lazy' },
  { status: '0', title: 'party_underway_not', icon: 'party_focus_broadcast', empty: 'party_list_default_visit' },
] as const;

interface FollowedProps {
  loadedAt: Record<string, number>;
  isShown: boolean;
}
/** The parties of those whom the user follows: open ones, and those still to come. */
export function CPartyFollowList({ loadedAt, isShown }: FollowedProps): ReactNode {
  const [index, setIndex] = useState(0);
  useEffect(() => {
    // Whoever comes back wants to see who is on.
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
        {PLACES.map(({ title, icon }, at) => {
          const isOn = at === index;
          const name = G.LANG[title];
          return (
            <CBtnShell
              key={title}
              role="tab"
              aria-selected={isOn}
              style={[PILL, isOn && { backgroundColor: '#FFF' }]}
              onPress={() => choose(at, name)}
            >
              <Image source={icon} tintColor={isOn ? VIOLET : '#FFF'} style={{ width: du(28), height: du(28) }} />
              <Text style={{ fontSize: du(26), color: isOn ? VIOLET : '#FFF' }}>{name}</Text>
            </CBtnShell>
          );
        })}
      </View>
      <PartyGrid key={status} type="2000" {...{ status, isShown, loadedAt }} tapIndex={0} emptyText={G.LANG[empty]} />
    </View>
  );
}
const BAR = { flexDirection: 'row', gap: du(16), paddingHorizontal: du(28), paddingVertical: du(12) } as const;
const PILL = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(8),
  height: du(58),
  paddingHorizontal: du(24),
  borderRadius: du(29),
  backgroundColor: 'rgba(255,255,255,0.24)',
} as const;
