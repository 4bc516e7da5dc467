/*
 * Draws the first three places of a ranking as steps of different height, the winner in the
 * middle. PartyPodium turns the loaded list into three places and hands one to each PodiumStep,
 * which looks up the account and draws the card, the crowned head and, for a lasting winner, a
 * banner. A place without a known account keeps its step and shows a substitute picture and text.
 */
import { memo, type ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Image, ImageBackground, LinearGradient, Text, useData, View } from '../../../framework/rx';
import type { RankingCtrl } from '../../../model/rankings/RankingMgr';
import { du, FramedAvatar, WealthMedal } from '../../../ui';
import { VIVID_GRADIENT } from '../../../ui/colours';
import { nameOf } from '../../../ui/people/user';
import { WINNER } from '../sheets';
import { headPress } from '../widgets/PartyRow';
import { type Place, resolveTopThreeData } from '../widgets/rules';
import { Sex } from '../widgets/Sex';
import { vacant } from '../widgets/useRanking';
import { type ActionProps, PodiumAction } from './Actions';
import { isOfOneDay, type PartyOper, tabAt } from './lists';

interface PodiumProps {
  typeId: number;
  /**
   * Undefined until the list is loaded; the three steps are then drawn empty.
   */
  rankingCtrl?: RankingCtrl;
  /**
   * Passed to `vacant`, which supplies the words for a place without a user.
   */
  isKnown?: boolean;
  rankListOperCtrl: PartyOper;
}
/** From the left: second, first, third. */
const STEPS = [2, 1, 3] as const;
/** The winner stands highest. `head` is the height of the crown and the face above the card. */
const SIZES = {
  1: { height: WINNER, face: 160, head: 90 },
  2: { height: du(428), face: 130, head: 80 },
  3: { height: du(404), face: 130, head: 80 },
} as const;
const RINGS = { 1: 'CRKPList_IconColor02', 2: 'CRKPList_IconColor01', 3: 'CRKPList_IconColor03' } as const;
/**
 * Tints the picture that fills the ring of a place without a user.
 */
const SEATS = { 1: '#FFE2A7', 2: '#BECBDF', 3: '#FFD9C6' };
/**
 * The union 1 | 2 | 3, so a lookup in SIZES, RINGS or SEATS cannot miss.
 */
type Step = (typeof STEPS)[number];

export const PartyPodium = memo(({ typeId, rankingCtrl, isKnown, rankListOperCtrl }: PodiumProps) => {
  // The result is matched to STEPS by position: entry 0 goes to step 2, entry 1 to step 1 and
  // entry 2 to step 3. `resolveTopThreeData` therefore has to deliver second, first, third. A
  // missing entry becomes an empty object, which PodiumStep draws as vacant.
  const places = resolveTopThreeData(rankingCtrl?.getItemCtrlList() ?? []);
  return (
    <View style="CRKPList_List_FirstView">
      <PodiumGround rankListOperCtrl={rankListOperCtrl} />
      <View style="CRKPList_List_FirstView02">
        {STEPS.map((index, at) => (
          <PodiumStep
            key={index}
            index={index}
            typeId={typeId}
            isKnown={isKnown}
            rankListOperCtrl={rankListOperCtrl}
            data={places[at] ?? {}}
          />
        ))}
      </View>
      <View style="CRKPList_List_Edge" />
    </View>
  );
});

export function PodiumGround({ rankListOperCtrl }: Pick<PodiumProps, 'rankListOperCtrl'>): ReactNode {
  // PartyPodium is memoised and skips drawing while its props are the same, so the picture has to
  // listen for the tab itself.
  useData(rankListOperCtrl, ['tapIndex']);
  return (
    <Image
      source={tabAt(rankListOperCtrl.data.tapIndex).podium}
      resizeMode="stretch"
      style="CRKPList_List_FirstViewBac"
    />
  );
}

interface StepProps extends Omit<PodiumProps, 'rankingCtrl'> {
  /**
   * The rank from 1 to 3, not the position from the left.
   */
  index: Step;
  data: Place;
}
/**
 * Inclusive: the banner appears from the second day on.
 */
const LONG_REIGN_DAYS = 2;

export const PodiumStep = memo(({ index, typeId, data, isKnown, rankListOperCtrl }: StepProps) => {
  // A missing id or an id of 0 means that nobody holds the place. If the manager returns no
  // account for a real id, the step looks vacant too, without value or button.
  const user = data.accountId ? G.rankingMgr.getAccountInfoCtrl(data.accountId as number) : undefined;
  const { topNum = 0 } = data.ext ?? {};
  // The card is shorter than the step by `head`, and its padding keeps the name clear of the face.
  // For the winner the padding is 160 + 48 - 90 = 118 units, for the other two 130 + 48 - 80 = 98.
  const { height, face, head } = SIZES[index];
  // Just for the winner of a list for today or yesterday: with a `topNum` of 2 the banner shows,
  // with 1 it does not, and a weekly list never has one.
  const reigns = index === 1 && topNum >= LONG_REIGN_DAYS && isOfOneDay(typeId);
  return (
    <View style={['CRKPList_Header_ItemRoot', { height }]}>
      <ImageBackground
        source={`leaderboard_bg_${index}`}
        imageStyle="CRKPList_Header_ItemImage"
        style={['CRKPList_Header_Item', { height: height - du(head), paddingTop: du(face + 48 - head) }]}
      >
        <View style="CRKPList_Header_ItemNickname_Root">
          <Text numberOfLines={1} style={user ? 'CRKPList_Header_ItemNickname' : 'CRKPList_Header_ItemNickname02'}>
            {user ? nameOf(user) : vacant(isKnown)}
          </Text>
          <Sex sex={user?.sex} size={20} onDisc />
        </View>
        {user && (
          <>
            <View style="CRKPList_Header_LevelMedal">
              <WealthMedal accountInfoCtrl={user} />
            </View>
            <Text numberOfLines={1} style="CRKPList_Header_ItemValue">
              {String(data.value ?? 0)}
            </Text>
            <View style="CRKPList_Header_ItemAction">
              <PodiumAction typeId={typeId} data={data} accoutInfoCtrl={user} rankListOperCtrl={rankListOperCtrl} />
            </View>
          </>
        )}
      </ImageBackground>
      <CrownedHead index={index} accoutInfoCtrl={user} rankListOperCtrl={rankListOperCtrl} />
      {reigns && <LongReign topNum={topNum} />}
    </View>
  );
});

type IconProps = Pick<ActionProps, 'accoutInfoCtrl' | 'rankListOperCtrl'> & { index: Step };
export const CrownedHead = ({ index, accoutInfoCtrl: user, rankListOperCtrl }: IconProps): ReactNode => {
  // The ring is as wide as `face` and the avatar 12 units smaller, so that the ring stays visible:
  // 148 in 160 for the winner, 118 in 130 for the others.
  const { face } = SIZES[index];
  return (
    <View style="CRKPList_Header_ItemIconRoot">
      <Image source={`leaderboard_rank_${index}`} resizeMode="contain" style="CRKPList_Header_ItemCrown" />
      <View style={['CRKPList_Header_ItemIcon', RINGS[index], { width: du(face), height: du(face) }]}>
        {user ? (
          <FramedAvatar data={user} size={face - 12} disShowHeadFrame {...headPress(user, rankListOperCtrl)} />
        ) : (
          <Image source="qgzx_cfzx_sf" tintColor={SEATS[index]} style="CRKPList_Header_ItemEmpty" />
        )}
      </View>
    </View>
  );
};

/** How long the winner has been in first place. */
export const LongReign = ({ topNum }: { topNum: number }): ReactNode => (
  <View style={ACROSS_PODIUM}>
    <LinearGradient colors={VIVID_GRADIENT} angle={0} style="CList_Dominate_Root">
      <Text numberOfLines={1} style="CList_Dominate_Title">
        {ke.STR.placeholder(G.LANG.dominate_list, { num: topNum })}
      </Text>
    </LinearGradient>
  </View>
);
/** Wider than the winner's place, for the long words of some languages. */
const ACROSS_PODIUM = {
  position: 'absolute',
  top: 0,
  left: -du(110),
  right: -du(110),
  alignItems: 'center',
  zIndex: 2,
  pointerEvents: 'none',
} as const;
