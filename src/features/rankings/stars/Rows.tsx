/*
 * Holds the parts of a star list below the podium: its rows, the user's own position, the notice
 * for an empty list, and the report of a profile visit. StarRow and OwnStarRank share
 * StarRowPerson and StarRowValue, so a change to either shows in both places. The item carries the
 * account id and the value, while name, picture and signature come from the account that userOf
 * finds. The unit under the value follows the ranking chosen in the emitter.
 */
import type { ReactNode } from 'react';
import { LAST_RANK } from '../../../data/config/rankings';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import { du, FramedAvatar, getBottomSpace, WealthMedal } from '../../../ui';
import { DIVIDER, GREY_550 } from '../../../ui/colours';
import { RankNumber } from '../widgets/OwnRankBar';
import { PODIUM, rankText } from '../widgets/rules';
import { Sex } from '../widgets/Sex';
import { NOW, type StarOper, type StarProps, starOf, YESTERDAY } from './stars';

/** The numbers of profile visits from today's and yesterday's list in the statistics, for gifts and wealth. */
const VISITS = [
  [19, 22],
  [20, 23],
] as const;

/**
 * The first index is the day, the second the ranking: today's wealth list is VISITS[0][1], so 22
 * is sent. A missing isToday counts as yesterday, a missing tapIndex as gifts.
 */
export const reportVisitor = ({ data: { tapIndex = 0 } }: StarOper, isToday?: boolean): void =>
  G.biCommunity.event('visitor_user', { visitor_user_type: VISITS[isToday ? 0 : 1][tapIndex] });

interface RowProps extends StarProps {
  data: RankingItemCtrl;
}
/**
 * Can return nothing, so callers check the result before they draw an avatar or a name.
 */
const userOf = ({ accountId }: RankingItemCtrl) => G.rankingMgr.getAccountInfoCtrl(accountId);

/**
 * index counts from 1 and starts after the podium: the row with index 1 shows PODIUM + 1 and has
 * the rounded top of the list. A row without a known account keeps its number and value.
 */
export function StarRow(props: RowProps & { index: number; isRealList?: boolean }): ReactNode {
  const { data, index, rankingOperCtrl, isRealList } = props;
  const user = userOf(data);
  return (
    <View style={['RankListContain-ListItem-Contain', index === 1 && TOP]}>
      <View style="RankListContain-ListItem-ContainView">
        <Text style="RankListContain-ListItem-IndexText">{index + PODIUM}</Text>
        {user && (
          <FramedAvatar data={user} size={90} onPressCallback={() => reportVisitor(rankingOperCtrl, isRealList)} />
        )}
        <StarRowPerson {...props} />
        <StarRowValue {...props} />
      </View>
    </View>
  );
}

interface ContentProps {
  data: RankingItemCtrl;
  isRewardItem?: boolean;
  isHideSignature?: boolean;
}
/**
 * Needs no emitter, so it can be used where no ranking is chosen. isRewardItem selects the style
 * ending in 02 and leaves out the medal.
 */
export function StarRowPerson({ data, isRewardItem, isHideSignature }: ContentProps): ReactNode {
  const user = userOf(data);
  // An unknown user and a user without a signature both give an empty text, and then the second
  // line isn't drawn at all.
  const { signature = '' } = (user?.data ?? {}) as { signature?: string };
  return (
    <View style="RankListContain-ListItem-ContentView">
      {user && (
        <View style={`RankListContain-ListItem-Icon_Contain${isRewardItem ? '02' : ''}`}>
          <Text numberOfLines={1} style="RankListContain-ListItem-NicknamText">
            {user.nickname?.trimEnd()}
          </Text>
          <Sex sex={user.sex} size={28} />
          {!isRewardItem && <WealthMedal accountInfoCtrl={user} />}
        </View>
      )}
      {!!signature && !isHideSignature && (
        <Text numberOfLines={1} style="RankListContain-ListItem-SignatureText">
          {signature.trimEnd()}
        </Text>
      )}
    </View>
  );
}

/**
 * The value is converted with Number before it is formatted; the unit comes from starOf, for
 * example gift_star_popularity for gifts.
 */
export const StarRowValue = ({ data, rankingOperCtrl }: RowProps): ReactNode => (
  <View style={{ alignItems: 'flex-end' }}>
    <Text numberOfLines={1} style="RankListContain-ListItem-ValueText">
      {G.convertNum(Number(data.value))}
    </Text>
    <Text style="RankListContain-ListItem-ValueDescText">{G.LANG[starOf(rankingOperCtrl).unit]}</Text>
  </View>
);

interface OwnProps extends StarProps {
  selfDataCtrl: RankingItemCtrl;
  isRealList?: boolean;
}
/** The user's own position, below the list. */
export function OwnStarRank({ selfDataCtrl: data, rankingOperCtrl, isRealList }: OwnProps): ReactNode {
  // A missing position counts as 0. The limit handed to rankText depends on the day, as today's
  // and yesterday's lists have separate entries in LAST_RANK.stars.
  const { index = 0 } = data;
  const user = userOf(data);
  return (
    <View style={OWN}>
      <RankNumber
        rank={index}
        rankStr={rankText(index, LAST_RANK.stars[isRealList ? NOW : YESTERDAY])}
        rootStyle={OWN_PLACE}
      />
      {user && <FramedAvatar data={user} size={90} disShowVoiceRoomState />}
      <StarRowPerson data={data} />
      <View style="CRankListBottom_View">
        <StarRowValue data={data} rankingOperCtrl={rankingOperCtrl} />
      </View>
    </View>
  );
}

interface EmptyProps {
  /** 0 today, 1 yesterday, 2 by month, 3 and 4 the lists of a circle. */
  type: number;
  /**
   * The chosen ranking; it matters just for the picture, and anything but WEALTH, even nothing,
   * gets the one for gifts.
   */
  tapType?: number;
}
const WEALTH = 1;
export function NoStars({ type, tapType }: EmptyProps): ReactNode {
  // The three texts stand in the order of types 0, 1 and 2. Types 3 and 4 lie beyond the array and
  // fall back to leave_a_seat_vacant; they also get the talent picture instead of a star.
  const { leave_a_seat_vacant, gift_star_anyone_yesterday, gift_star_anyone_yet } = G.LANG;
  const star = tapType === WEALTH ? 'vosta_star_rich_default' : 'vosta_star_gift_default';
  return (
    <View style={EMPTY}>
      <Image source={type > 2 ? 'talent_empty' : star} style={{ width: du(330), height: du(330) }} />
      <Text style={{ color: GREY_550, fontSize: du(28), textAlign: 'center', maxWidth: du(550) }}>
        {[leave_a_seat_vacant, gift_star_anyone_yesterday, gift_star_anyone_yet][type] ?? leave_a_seat_vacant}
      </Text>
    </View>
  );
}

/**
 * The same radius as in EMPTY, so the white area begins with the same corners whether or not there
 * are rows.
 */
const TOP = { borderTopLeftRadius: du(50), borderTopRightRadius: du(50), paddingTop: du(16) };
/**
 * The bottom space is added to both the minimum height and the padding, which leaves 128 for the
 * content above it.
 */
const OWN = {
  flexDirection: 'row',
  alignItems: 'center',
  minHeight: du(128) + getBottomSpace(),
  paddingHorizontal: du(32),
  paddingBottom: getBottomSpace(),
  borderTopWidth: 1,
  borderTopColor: DIVIDER,
  backgroundColor: '#FFF',
} as const;
/** Aligned with the numbers of the list. */
const OWN_PLACE = { width: du(70), alignItems: 'flex-start' } as const;
const EMPTY = {
  flex: 1,
  alignItems: 'center',
  paddingVertical: du(80),
  backgroundColor: '#FFF',
  borderTopLeftRadius: du(50),
  borderTopRightRadius: du(50),
} as const;
