import { memo, type ReactNode, useEffect, useState } from 'react';
import { Animated, Keyboard } from 'react-native';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { LinearGradient, Text, useData, useHear, useNativeDriver, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { isFollowing } from '../../../model/account/follows';
import { AnimationAdapter, ButtonShell, du } from '../../../ui';
import { GREY_850, SUBMIT_GRADIENT } from '../../../ui/colours';
import { centred, fill, row } from '../../../ui/layout';
import { showChooseRelationDialog } from '../invite/choose';
import { IntimacyInviteSendPosition, IntimacyRelationPopupLocation } from '../pair/kinds';
import type { PairRecord } from '../pair/records';
import { showIntimacyRelation } from '../space/open';
import { ballOf } from './ball';
import { Closeness } from './Closeness';

const APPEAR_MS = 600;
const FADE_MS = 250;

interface ScoreProps {
  ctrl: Closeness;
  otherAccountInfoCtrl: AccountInfoCtrl;
}
interface BallProps extends ScoreProps {
  /** The top edge of the messages, below the header. */
  top: number;
}

/** Invites the other user to a closer relation. */
function invite(otherAccountInfoCtrl: AccountInfoCtrl): void {
  G.biCommunity.event('build_intimacy_pop_click');
  Keyboard.dismiss();
  void showChooseRelationDialog({
    otherAccountInfoCtrl,
    intimacyInviteSendPosition: IntimacyInviteSendPosition.Chat,
  });
}

/** Opens the page of the two users. */
function openSpace(intimacyInfo: PairRecord, otherAccountInfoCtrl: AccountInfoCtrl): void {
  G.biCommunity.event('intimacy_bubble_click');
  Keyboard.dismiss();
  const { isGaming, room } = G.currentSessionCtrl.data;
  if (isGaming) return void ke.MSG.show(CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT);
  const biParams = { im_room_id: room?.roomId };
  void showIntimacyRelation({
    intimacyInfo,
    position: IntimacyRelationPopupLocation.Chat,
    biParams,
    otherAccountInfoCtrl,
  });
}

/** The hint below the ball when the users can start a relation. */
function Guide({ ctrl, otherAccountInfoCtrl }: ScoreProps): ReactNode {
  const { guideType } = ctrl.data;
  useHear({
    CLOSE_INTIMACY_FIRST_GUIDE: () => {
      // The touch that dismisses the hint may be a press on it.
      if (guideType === 'FIRST_NOTICE') ke.setTimeout(() => ctrl.setData({ guideType: 'CERTIFICATE' }), 0);
    },
  });
  if (!guideType) return null;
  const { LANG } = G;
  const ask = () => invite(otherAccountInfoCtrl);
  if (guideType === 'CERTIFICATE') {
    return (
      <ButtonShell aria-label={LANG.intimacy_certifiable} onPress={ask}>
        <LinearGradient angle={80} colors={SUBMIT_GRADIENT} style={PILL}>
          <Text numberOfLines={1} style={{ fontSize: du(20), fontWeight: '600', color: GREY_850 }}>
            {LANG.intimacy_certifiable}
          </Text>
        </LinearGradient>
      </ButtonShell>
    );
  }
  const { intimacy_cp, intimacy_brother, intimacy_girlfriend, intimacy_confidant } = LANG;
  const relation = [intimacy_cp, intimacy_brother, intimacy_girlfriend, intimacy_confidant].join('/');
  return (
    <ButtonShell aria-label={LANG.intimacy_determine} onPressIn={ask} style={{ alignItems: 'flex-end' }}>
      <View style={TIP} />
      <View style={BUBBLE}>
        <Text style={{ flex: 1, fontSize: du(26), lineHeight: du(36), color: '#FFF' }}>
          {ke.STR.placeholder(LANG.intimacy_get_qualifications, { relation })}
        </Text>
        <View style={CONFIRM}>
          <Text style={{ fontSize: du(26), fontWeight: '600', color: '#9475D8' }}>{LANG.intimacy_determine}</Text>
        </View>
      </View>
    </ButtonShell>
  );
}

/** Goes from 0 to 1 shortly after the ball has reached its position. */
function useAppearance(isDocked: boolean): Animated.Value {
  const [shown] = useState(() => new Animated.Value(0));
  // biome-ignore lint/correctness/useExhaustiveDependencies: fades in again after docking and undocking.
  useEffect(() => {
    shown.setValue(0);
    const appearing = Animated.timing(shown, { toValue: 1, delay: APPEAR_MS, duration: FADE_MS, useNativeDriver });
    appearing.start();
    return () => appearing.stop();
  }, [shown, isDocked]);
  return shown;
}

/** The points of two users, as a ball that fills up towards the next level. */
export function ScoreBall({ ctrl, otherAccountInfoCtrl, top }: BallProps): ReactNode {
  useData(ctrl, ['guideType', 'intimacyInfo']);
  useData(otherAccountInfoCtrl, ['followStatus']);
  const { intimacyInfo, guideType = null } = ctrl.data;
  // In the header, unless the follow button is there.
  const isDocked = isFollowed(otherAccountInfoCtrl);
  const opacity = useAppearance(isDocked);
  if (!intimacyInfo) return null;
  const { source, color } = ballOf(intimacyInfo);
  const side = isDocked ? DOCKED : BALL;
  const alignItems = guideType === 'CERTIFICATE' ? 'center' : 'flex-end';
  const place = isDocked ? { top: top - DOCKED - 6, right: 52, gap: -8 } : { top: top + BELOW_CARD, right: du(44) };
  return (
    <Animated.View style={[PLACE, place, { alignItems, opacity }]}>
      <ButtonShell
        aria-label={`${G.LANG.intimacy_value}: ${intimacyInfo.intimacy}`}
        style={{ width: side, height: side }}
        onPress={() => openSpace(intimacyInfo, otherAccountInfoCtrl)}
      >
        <AnimationAdapter source={source} repeatCount={-1} scaleMode={1} style={{ width: side, height: side }} />
        <View style={POINTS}>
          <Text style={{ fontSize: du(22), fontWeight: '500', color }}>{G.convertNum(intimacyInfo.intimacy ?? 0)}</Text>
        </View>
      </ButtonShell>
      <Guide ctrl={ctrl} otherAccountInfoCtrl={otherAccountInfoCtrl} />
    </Animated.View>
  );
}
/** While the status is unknown there is no follow button either. */
const isFollowed = ({ data: { followStatus = 1 } }: AccountInfoCtrl): boolean => isFollowing(followStatus);

interface ContainerProps extends Pick<BallProps, 'otherAccountInfoCtrl' | 'top'> {
  isAnonymous: boolean;
}
/** Shown over a conversation, except anonymous ones. */
export const FloatingBall = memo(({ otherAccountInfoCtrl, isAnonymous, ...place }: ContainerProps) => {
  const [ctrl] = useState(() => new Closeness(otherAccountInfoCtrl));
  useEffect(() => (isAnonymous ? undefined : ctrl.follow()), [ctrl, isAnonymous]);
  useData(ctrl, ['withMessage', 'infoReady', 'reShow']);
  const { withMessage, infoReady, reShow } = ctrl.data;
  if (isAnonymous || !withMessage || !infoReady || !reShow) return null;
  return <ScoreBall ctrl={ctrl} otherAccountInfoCtrl={otherAccountInfoCtrl} {...place} />;
});

const PLACE = { position: 'absolute', gap: du(6), pointerEvents: 'box-none' } as const;
const BALL = du(96);
const DOCKED = 38;
/** In a new conversation: at the lower end of the user's card, above the first message. */
const BELOW_CARD = du(194);
const POINTS = {
  ...fill,
  ...centred,
} as const;
const PILL = {
  minWidth: du(96),
  maxWidth: du(120),
  height: du(36),
  paddingHorizontal: du(12),
  borderRadius: du(18),
  ...centred,
} as const;
const TIP = {
  width: 0,
  height: 0,
  marginRight: du(32),
  borderLeftWidth: du(14),
  borderRightWidth: du(14),
  borderBottomWidth: du(14),
  borderLeftColor: 'transparent',
  borderRightColor: 'transparent',
  borderBottomColor: GREY_850,
} as const;
const BUBBLE = {
  backgroundColor: GREY_850,
  ...row,
  gap: du(20),
  width: du(600),
  padding: du(28),
  borderRadius: du(30),
} as const;
const CONFIRM = {
  height: du(60),
  paddingHorizontal: du(26),
  borderRadius: du(30),
  justifyContent: 'center',
  backgroundColor: '#FFF',
} as const;
