import { G } from '../../../framework';
import { itemPicture } from '../../../ui';
import { GIFT_OWNER_SYS, GIFT_TYPE } from '../places';
import type { GiftPanelProps, Item } from './Giving';

interface Reward {
  id?: number;
  count?: number;
}
export interface RewardText {
  icon?: string;
  text: string;
}

type Place = Pick<GiftPanelProps, 'ownerSys' | 'chatType'>;

const { tip_post, role_guardian } = GIFT_OWNER_SYS;
/** What a gift adds to their levels would tell who the two are, so nothing is promised there. */
export const isAnonymous = ({ chatType }: Place): boolean => chatType === 1;
const rewardsOf = (item: Item, field: string): Reward[] => (Reflect.get(item.data, field) as Reward[]) ?? [];
const shown = (rewards: readonly Reward[], times: number): RewardText[] =>
  rewards.flatMap(({ id, count }) => (count ? { icon: itemPicture(id), text: `+${count * times}` } : []));

/** The receiver's rewards for a number of gifts. */
export function receivedOf(item: Item, place: Place, times = 1): { title: string; yields: RewardText[] } {
  const { giftCall = 0, guardNumber = 0 } = item.data as { giftCall?: number; guardNumber?: number };
  if (place.ownerSys === tip_post) {
    const yields = giftCall ? [{ icon: 'give_call', text: `+${giftCall * times}` }] : [];
    return { title: G.LANG.guard_post_received_num, yields };
  }
  if (place.ownerSys === role_guardian) {
    const yields = guardNumber ? [{ text: `+${guardNumber * times} ${G.LANG.circle_guard_num}` }] : [];
    return { title: G.LANG.character_will_get, yields };
  }
  const field = item.itemType === GIFT_TYPE.GIFTROLL ? 'receiveGiftObshow' : 'rewards';
  return { title: G.LANG.he_will_get, yields: isAnonymous(place) ? [] : shown(rewardsOf(item, field), times) };
}
/** The giver's reward for a single gift. */
export const earnedOf = (item: Item, place: Place): RewardText[] =>
  place.ownerSys === tip_post || place.ownerSys === role_guardian || isAnonymous(place)
    ? []
    : shown(rewardsOf(item, 'myRewardsShow'), 1);

/** The hint while nothing is selected. */
export function promptOf(place: Place): string {
  if (place.ownerSys === tip_post) return G.LANG.Increase_call;
  if (place.ownerSys === role_guardian) return G.LANG.go_guard;
  if (isAnonymous(place)) return G.LANG.gift_without_name;
  return G.LANG.both_sides_reward;
}
