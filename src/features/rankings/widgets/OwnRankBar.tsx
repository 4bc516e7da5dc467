import type { ReactNode } from 'react';
import { Image, type StyleInput, Text, View } from '../../../framework/rx';
import { Button, du, FramedAvatar, type ShownUser, WealthMedal } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { nameOf } from '../../../ui/people/user';
import type { PartyOper } from '../party/lists';
import { getAccountHeadEnable, rankText } from './rules';
import { Sex } from './Sex';

interface CentreProps {
  accountInfoCtrl?: ShownUser;
  hasLevel?: boolean;
  bottomDesc?: string;
  centerBottomChildren?: ReactNode;
}
interface ActionProps {
  btnTitle?: string;
  btnolors?: readonly string[];
  onPress_Right?: (type: number) => void;
}
interface OwnRankBarProps extends CentreProps, ActionProps {
  rank?: number;
  maxRank: number;
  avatarSize?: number;
  /** The text for users without a position; by default a symbol. */
  unlisted?: string;
  /** Passed to the button's handler. */
  btnType?: number;
  rankListOperCtrl?: PartyOper;
  centerChildren?: ReactNode;
  rightChildren?: ReactNode;
}

/** The user's own position at the bottom of a ranking. */
export function OwnRankBar({ rank = 0, maxRank, accountInfoCtrl, ...props }: OwnRankBarProps): ReactNode {
  const { btnType = 0, btnTitle, btnolors, onPress_Right } = props;
  const isLocked = getAccountHeadEnable(accountInfoCtrl, props.rankListOperCtrl);
  const action = isLocked ? null : (
    <OwnAction type={btnType} btnTitle={btnTitle} btnolors={btnolors} onPress_Right={onPress_Right} />
  );
  return (
    <View style="CRankingBottom_Contain">
      <RankNumber rank={rank} rankStr={rankText(rank, maxRank)} unlisted={props.unlisted} />
      {accountInfoCtrl && <FramedAvatar data={accountInfoCtrl} size={props.avatarSize} disShowVoiceRoomState />}
      {props.centerChildren ?? <OwnSummary accountInfoCtrl={accountInfoCtrl} {...props} />}
      {props.rightChildren ?? action}
    </View>
  );
}

interface RankProps {
  rank: number;
  rankStr: string;
  unlisted?: string;
  rootStyle?: StyleInput;
}
export const RankNumber = ({ rank, rankStr, unlisted, rootStyle }: RankProps): ReactNode => (
  <View style={['CRankingBottom_RankText_Root', rootStyle]}>
    {rank > 0 && <Text style="CRankingBottom_RankText_Text">{rankStr}</Text>}
    {rank <= 0 && !!unlisted && <Text style={UNLISTED}>{unlisted}</Text>}
    {rank <= 0 && !unlisted && <Image source="leaderboard_none" style="CRankingBottom_RankText_Image" />}
  </View>
);

const UNLISTED = { fontSize: du(20), textAlign: 'center', color: GREY_550 } as const;

export const OwnSummary = ({
  accountInfoCtrl,
  hasLevel = true,
  bottomDesc,
  centerBottomChildren,
}: CentreProps): ReactNode => (
  <View style="CRankingBottom_Center">
    {accountInfoCtrl && (
      <View style="CRankingBottom_UserInfoRoot">
        <Text numberOfLines={1} style="CRankingBottom_Nickname">
          {nameOf(accountInfoCtrl)}
        </Text>
        <Sex sex={accountInfoCtrl.sex} />
        {hasLevel && <WealthMedal accountInfoCtrl={accountInfoCtrl} />}
      </View>
    )}
    {centerBottomChildren ?? (
      <Text numberOfLines={3} style="CRankingBottom_DescText">
        {bottomDesc}
      </Text>
    )}
  </View>
);

export const OwnAction = (props: ActionProps & { type: number }): ReactNode => (
  <View style="CRankingBottom_Right">
    <ActionButton {...props} />
  </View>
);
export const ActionButton = ({
  type,
  btnTitle = '',
  btnolors,
  onPress_Right,
}: ActionProps & { type: number }): ReactNode => (
  <Button title={btnTitle} colors={btnolors} style="CRankingBottom_RightBtn" onPress={() => onPress_Right?.(type)} />
);
