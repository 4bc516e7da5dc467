import type { ReactNode } from 'react';
import { CFG_ID } from '../../../data/messages';
import { ke } from '../../../framework';
import { type StyleInput, Text, View } from '../../../framework/rx';
import { FramedAvatar, type ShownUser, WealthMedal } from '../../../ui';
import type { PartyOper } from '../party/lists';
import { getAccountHeadEnable, PODIUM } from './rules';
import { Sex } from './Sex';

interface ContentProps {
  accoutInfoCtrl?: ShownUser;
  centerBottomDesc?: string;
  userInfoStyle?: StyleInput;
}
interface PartyRowProps extends ContentProps {
  /** The position below a podium of three, from 1. */
  index: number;
  rankListOperCtrl?: PartyOper;
  containStyle?: StyleInput;
  rankStyle?: StyleInput;
  centerChildren?: ReactNode;
  rightChildren?: ReactNode;
}
const TO_ROOM = 2;

/** The action of an avatar in a ranking: joins the user's room, unless the ranking was opened from a room. */
export const headPress = (user?: ShownUser, oper?: PartyOper) =>
  getAccountHeadEnable(user, oper)
    ? { onPress: () => ke.MSG.show(CFG_ID.c_msgCode.VOICE_ROOM_REPEAT_OPEN) }
    : { onPressType: TO_ROOM };

export function PartyRow({ index, accoutInfoCtrl, rankListOperCtrl, ...props }: PartyRowProps) {
  return (
    <View style={['CRankingItemontent_Root', props.containStyle, props.rankStyle]}>
      <Text numberOfLines={1} style="CRankingItemontent_Index">
        {index + PODIUM}
      </Text>
      {accoutInfoCtrl && (
        <FramedAvatar data={accoutInfoCtrl} size={80} {...headPress(accoutInfoCtrl, rankListOperCtrl)} />
      )}
      {props.centerChildren ?? <RowSummary accoutInfoCtrl={accoutInfoCtrl} {...props} />}
      {props.rightChildren}
    </View>
  );
}

export const RowSummary = (props: ContentProps): ReactNode => (
  <View style="CRankingItemContent_Center_Root">
    <UserName {...props} />
    <Text numberOfLines={1} style="CRIContent_Center_Desc">
      {props.centerBottomDesc}
    </Text>
  </View>
);
export const UserName = ({ accoutInfoCtrl: user, userInfoStyle }: ContentProps): ReactNode => (
  <View style={['CRIContent_Center_UserInfoView', userInfoStyle]}>
    <Text numberOfLines={1} style="CRIContent_Center_Nickname">
      {user?.nickname?.trim()}
    </Text>
    <Sex sex={user?.sex} />
    {user && <WealthMedal accountInfoCtrl={user} />}
  </View>
);
