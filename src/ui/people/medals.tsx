import type { ReactNode } from 'react';
import type { ConfigRow } from '../../data';
import { G, ke } from '../../framework';
import { Image, LinearGradient, type StyleInput, Text, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { du } from '../design';
import { digits, full, row } from '../layout';
import { itemPicture } from '../pictures/items';
import { WealthMedal } from './levels';
import { chosenBadges, type GameVip, type ItemBadge } from './rules';
import { type ShownUser, useUser } from './user';

/** Partner games whose players have a badge. */
export const GAME_VIP_MAP: Readonly<Record<string, string>> = {
  get 2() {
    return G.LANG.game_chgy2;
  },
  get 12() {
    return G.LANG.game_dpn;
  },
  get 16() {
    return G.LANG.game_tqrlb;
  },
};
/** Their icons and colours, which are deep enough for a white number. */
const GAME_BADGES: Readonly<Record<string, { icon: string; colors: readonly string[] }>> = {
  2: { icon: 'ic_chgy', colors: ['#CF4A14', '#D05C00'] },
  12: { icon: 'ic_dpn', colors: ['#DD3530', '#D84A5A'] },
  16: { icon: 'ic_bmro', colors: ['#586BE4', '#B044C9'] },
};

/** A rank in a partner game, beside the game's icon. */
export function GameRank({ groupId, rank }: { groupId?: number | string; rank?: number | string }): ReactNode {
  const badge = GAME_BADGES[String(groupId)];
  if (!badge) return null;
  return (
    <LinearGradient colors={badge.colors} style={PILL}>
      <Image source={badge.icon} style={{ width: du(32), height: du(32), position: 'absolute', left: du(-2) }} />
      <Text style={[digits, { color: 'white', fontSize: du(20), fontWeight: '700', marginLeft: du(37) }]}>{rank}</Text>
    </LinearGradient>
  );
}
function VipBadge({ groupId, vipLevel }: GameVip): ReactNode {
  const name = GAME_VIP_MAP[String(groupId)];
  if (!name) return null;
  const tell = () => ke.MSG.show(ke.STR.placeholder(G.LANG.game_user_tips, { name }));
  return (
    <ButtonShell aria-label={`${name} ${vipLevel}`} onPress={tell}>
      <GameRank groupId={groupId} rank={vipLevel} />
    </ButtonShell>
  );
}
const PILL = { height: du(28), borderRadius: du(14), paddingRight: du(12), justifyContent: 'center' } as const;

/** A badge for the room itself, hidden in the room's list of members. */
const ROOM_BADGE = 3005;

function ItemMedal({ configDataId = '' }: ItemBadge): ReactNode {
  const item = ke.D.get<ConfigRow<'c_item'>>('c_item', configDataId);
  const tell = () => ke.MSG.show(item?.desc ?? item?.name);
  return (
    <ButtonShell aria-label={String(item?.name ?? '')} onPress={tell}>
      <Image source={itemPicture(configDataId)} resizeMode="contain" style={{ width: du(40), height: du(30) }} />
    </ButtonShell>
  );
}

interface MedalsProps {
  data?: ShownUser;
  isDrawerOnLine?: boolean;
  /** Shows all badges, where there is enough room. */
  isWhole?: boolean;
  style?: StyleInput;
}
/** The badges beside a user's name. */
export function UserBadges({ data, isDrawerOnLine, isWhole, style }: MedalsProps): ReactNode {
  useUser(data, ['roleVipList', 'userBageList']);
  if (!data) return null;
  const { vips, items } = chosenBadges(
    data.roleVipList,
    data.userBageList,
    isWhole ? Number.POSITIVE_INFINITY : undefined,
  );
  // Renders nothing, to avoid a gap between the neighbouring elements.
  if (!isDrawerOnLine && !vips.length && !items.length) return null;
  return (
    <View style={[BADGES, style]}>
      {isDrawerOnLine && <WealthMedal accountInfoCtrl={data} imageStyle={full} />}
      {vips.map((vip) => (
        <VipBadge key={String(vip.groupId)} {...vip} />
      ))}
      {items
        .filter(({ configDataId }) => !isDrawerOnLine || Number(configDataId) !== ROOM_BADGE)
        .map((badge) => (
          <ItemMedal key={String(badge.configDataId)} {...badge} />
        ))}
    </View>
  );
}

const BADGES = { ...row, gap: du(10), marginLeft: du(10) } as const;
