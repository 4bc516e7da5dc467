/*
 * Supplies the button beside a ranked user, on the podium and in the rows. getIsRoomHeroism
 * decides by list type between cheering and following; the podium gets the horizontal form of the
 * cheer button and the rows the vertical one. Both buttons subscribe to fields of the user's
 * account, so a changed status shows without the list having to redraw them.
 */
import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { follow, isFollowing } from '../../../model/account/follows';
import { isOwnId } from '../../../model/account/own';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import { ButtonShell, FollowButton as Follow } from '../../../ui';
import type { Place } from '../widgets/rules';
import { currentList, getIsRoomHeroism, type PartyOper, tabAt } from './lists';

type Ranked = ReturnType<typeof G.rankingMgr.getAccountInfoCtrl>;

export interface ActionProps {
  typeId: number;
  data: RankingItemCtrl | Place;
  accoutInfoCtrl: Ranked;
  rankListOperCtrl: PartyOper;
}
const RICH = 1;

/** Cheers for a top giver: once a day or once a week, depending on the list. */
export function CheerButton({
  typeId,
  data,
  accoutInfoCtrl: user,
  horizontal,
}: ActionProps & { horizontal?: boolean }): ReactNode {
  useData(user, ['stickDayStatus', 'stickDayCount', 'stickWeekStatus', 'stickWeekCount']);
  // Whichever list isn't the daily one counts as weekly. This picks the pair of fields below and
  // the stickType that is sent, 0 for daily and 1 for weekly.
  const isDaily = typeId === currentList(RICH, 0);
  const { stickDayStatus, stickDayCount, stickWeekStatus, stickWeekCount } = user?.data ?? {};
  const [status, count = 0] = isDaily ? [stickDayStatus, stickDayCount] : [stickWeekStatus, stickWeekCount];
  const isStuck = status === 1;
  const cheer = async (): Promise<void> => {
    const stick = { stickAccountId: data.accountId as number, accountId: G.accCtrl.id, stickType: isDaily ? 0 : 1 };
    // ke.succeeds supplies the callbacks that stick takes and gives a result to await. The message
    // follows a success alone. The button isn't marked here: it changes when the account's status
    // fields do.
    if (await ke.succeeds((...answered) => G.rankingMgr.stick(stick, ...answered))) {
      ke.MSG.show(G.LANG.together_plus_one);
    }
  };
  // A count of 0 gives an empty string: the horizontal button then shows the word in place of the
  // number, the vertical one the word without a number.
  const number = count ? G.convertNum(count) : '';
  return (
    <ButtonShell
      aria-label={G.LANG.together}
      aria-pressed={isStuck}
      style={horizontal ? 'CPasteBtn_Root' : 'CPasteBtn_Root02'}
      onPress={isStuck ? undefined : cheer}
    >
      {horizontal && (
        <Text style={isStuck ? 'CPasteBtn_Value_S' : 'CPasteBtn_Value_N'}>{number || G.LANG.together}</Text>
      )}
      <Image
        source={isStuck ? 'leaderboard_treasure_stickers_active' : 'leaderboard_treasure_stickers'}
        resizeMode="contain"
        style={horizontal ? 'CPasteBtn_Image' : 'CPasteBtn_Image02'}
      />
      {!horizontal && (
        <Text style={isStuck ? 'CPasteBtn_Value_S02' : 'CPasteBtn_Value_N02'}>{`${number} ${G.LANG.together}`}</Text>
      )}
    </ButtonShell>
  );
}

export function FollowButton({ accoutInfoCtrl: user, rankListOperCtrl }: Omit<ActionProps, 'typeId'>): ReactNode {
  // Has to stay above the early return, since React needs the hooks to run in the same order at
  // each render.
  useData(user, ['followStatus']);
  if (!user || isOwnId(user.accountId)) return null;
  const isFollowed = isFollowing(user.followStatus);
  const entrance = { follow_entrance: tabAt(rankListOperCtrl.data.tapIndex).follow };
  // No handler is passed for someone already followed, so a press doesn't send a second follow
  // from here.
  return <Follow isFollowing={isFollowed} onPress={isFollowed ? undefined : () => follow(user.accountId, entrance)} />;
}

export const PodiumAction = (props: ActionProps): ReactNode =>
  getIsRoomHeroism(props.typeId) ? <CheerButton {...props} horizontal /> : <FollowButton {...props} />;

export const RowAction = (props: ActionProps): ReactNode => (
  <View style="CRankingPartyList_ItemBtn_Root">
    {getIsRoomHeroism(props.typeId) ? <CheerButton {...props} /> : <FollowButton {...props} />}
  </View>
);
