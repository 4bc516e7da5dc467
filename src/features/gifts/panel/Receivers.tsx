import type { ReactNode } from 'react';
import { worded } from '../../../data';
import { G } from '../../../framework';
import { Image, ScrollView, Text, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { Avatar, ButtonShell, du } from '../../../ui';
import { GREY_200 } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';
import { nameOf } from '../../../ui/people/user';
import type { Receiver } from '../summary';
import type { Giving } from './Giving';
import { ACCENT, DIM, GROUND, words } from './look';

const BADGES = 9;
const FACE = 62;
export const RECEIVERS_HEIGHT = du(110);

/** The receiver: preselected by the caller, or chosen among all users present. */
export function Receivers({ giving }: { giving: Giving }): ReactNode {
  const { candidates } = giving;
  if (!candidates.length) return <Text style={NOBODY}>{G.LANG.no_gift_users_yet}</Text>;
  if (giving.isAppointed) return <Appointed user={giving.targets[0] ?? {}} />;
  const isOff = giving.needsNobody;
  const isAll = giving.isEverybody;
  return (
    <View style={[row, { height: RECEIVERS_HEIGHT, paddingLeft: du(18), opacity: isOff ? 0.4 : 1 }]}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={{ height: '100%' }}
        // So close that a seventh person is seen to be there.
        contentContainerStyle={[row, { gap: du(14), paddingHorizontal: du(12) }]}
      >
        {giving.order.map((id) => {
          const user = candidates.find(({ accountId }) => isSame(accountId, id));
          return user ? <Face key={id} giving={giving} user={user} isOff={isOff} /> : <View key={id} style={GAP} />;
        })}
      </ScrollView>
      {candidates.length > 1 && (
        <ButtonShell
          aria-label={G.LANG.party_select_all}
          disabled={isOff}
          onPress={() => giving.chooseAll()}
          style={{ paddingHorizontal: du(28), height: '100%', justifyContent: 'center' }}
        >
          <Text style={words(26, isAll ? GREY_200 : '#FFF', '500')}>{G.LANG.party_select_all}</Text>
        </ButtonShell>
      )}
    </View>
  );
}

const Appointed = ({ user }: { user: Receiver }): ReactNode => (
  <View style={[row, { height: RECEIVERS_HEIGHT, paddingHorizontal: du(30), gap: du(16) }]}>
    <Text style={words(28, GREY_200)}>{worded('送给')}</Text>
    <Avatar data={user} size={FACE} blur={user.isStranger} disableOnPress disShowVoiceRoomState />
    <Text numberOfLines={1} style={{ ...words(28), flexShrink: 1 }}>
      {nameOf(user)}
    </Text>
  </View>
);

/** The number of a user's seat; the first seat is the owner's. */
function badgeOf({ data, place }: Giving, { accountId }: Receiver): string {
  if (isSame(accountId, place.roomOwnerId)) return G.LANG.party_owner;
  const seat = (data.seats ?? []).findIndex((user) => isSame(user?.accountId, accountId));
  return seat > 0 && seat < BADGES ? String(seat) : '';
}

function Face({ giving, user, isOff }: { giving: Giving; user: Receiver; isOff: boolean }): ReactNode {
  const isChosen = giving.isChosen(user.accountId);
  const badge = badgeOf(giving, user);
  return (
    <ButtonShell
      role="checkbox"
      aria-checked={isChosen}
      aria-label={nameOf(user)}
      disabled={isOff}
      onPress={() => giving.toggle(user.accountId ?? '')}
      style={[RING, isChosen && !isOff && { borderColor: ACCENT }]}
    >
      <Avatar data={user} size={FACE} isBare disableOnPress disShowVoiceRoomState />
      {isChosen && !isOff && (
        <View style={TICK}>
          <Image source="choose_white" resizeMode="contain" style={{ width: du(18), height: du(18) }} />
        </View>
      )}
      {!!badge && (
        <View style={UNDER}>
          <Text numberOfLines={1} style={BADGE}>
            {badge}
          </Text>
        </View>
      )}
    </ButtonShell>
  );
}

const NOBODY = { ...words(26, GREY_200), lineHeight: RECEIVERS_HEIGHT, paddingHorizontal: du(30) };
const RING = { borderRadius: du(38), borderWidth: du(3), borderColor: 'transparent', padding: du(2) } as const;
const GAP = { width: du(FACE) + 2 * (RING.borderWidth + RING.padding) };
/** In the corner, where it leaves the face free. */
const TICK = {
  ...centred,
  position: 'absolute',
  top: -du(4),
  right: -du(4),
  width: du(30),
  height: du(30),
  borderRadius: du(15),
  borderWidth: du(3),
  borderColor: GROUND[0],
  backgroundColor: ACCENT,
  pointerEvents: 'none',
} as const;
/** Wider than the avatar, for a long text. */
const UNDER = { position: 'absolute', bottom: du(-8), left: du(-14), right: du(-14), alignItems: 'center' } as const;
const BADGE = {
  ...words(18),
  minWidth: du(30),
  paddingHorizontal: du(8),
  lineHeight: du(26),
  textAlign: 'center',
  borderRadius: du(13),
  backgroundColor: DIM,
  overflow: 'hidden',
} as const;
