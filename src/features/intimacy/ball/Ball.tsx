import { memo, type ReactNode, useEffect, useState } from 'react';
import { Animated, Keyboard } from 'react-native';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { LinearGradient, Text, useData, useHear, useNativeDriver, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { isFollowing } from '../../../model/account/follows';
import { currentSessionCtrl } from '../../../model/social/currentSession';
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
  const { isGaming, room } = currentSessionCtrl.data;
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
  useData(otherAccountInfoCtrl, ['followStatus']);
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
  const toEdge = isFollowing(otherAccountInfoCtrl.data.followStatus) ? 0 : FOLLOW;
  const relation = [intimacy_cp, intimacy_brother, intimacy_girlfriend, intimacy_confidant].join('/');
  return (
    <ButtonShell aria-label={LANG.intimacy_determine} onPressIn={ask} style={{ alignItems: 'flex-end', left: toEdge }}>
      <View style={[TIP, { right: toEdge }]} />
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

/** Goes from 0 to 1 shortly after the page has opened. */
function useAppearance(): Animated.Value {
  const [shown] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const appearing = Animated.timing(shown, { toValue: 1, delay: APPEAR_MS, duration: FADE_MS, useNativeDriver });
    appearing.start();
    return () => appearing.stop();
  }, [shown]);
  return shown;
}

/** The points of two users, as a ball that fills up towards the next level. */
export function ScoreBall({ ctrl, otherAccountInfoCtrl }: ScoreProps): ReactNode {
  useData(ctrl, ['guideType', 'intimacyInfo']);
  const { intimacyInfo, guideType = null } = ctrl.data;
  const opacity = useAppearance();
  if (!intimacyInfo) return null;
  const { source, color } = ballOf(intimacyInfo);
  const points = String(G.convertNum(intimacyInfo.intimacy ?? 0));
  return (
    <Animated.View style={[BALL, { opacity }]}>
      <ButtonShell
        aria-label={`${G.LANG.intimacy_value}: ${intimacyInfo.intimacy}`}
        style={BALL}
        onPress={() => openSpace(intimacyInfo, otherAccountInfoCtrl)}
      >
        <AnimationAdapter source={source} repeatCount={-1} scaleMode={1} style={BALL} />
        <View style={POINTS}>
          <Text style={{ fontSize: du(points.length > SHORT ? 17 : 22), fontWeight: '700', color }}>{points}</Text>
        </View>
      </ButtonShell>
      <View style={[BELOW, guideType === 'CERTIFICATE' ? UNDER_BALL : { right: 0 }]}>
        <Guide ctrl={ctrl} otherAccountInfoCtrl={otherAccountInfoCtrl} />
      </View>
    </Animated.View>
  );
}

interface ContainerProps extends Pick<ScoreProps, 'otherAccountInfoCtrl'> {
  isAnonymous: boolean;
}
/** In the header of a conversation, except anonymous ones, so that it never covers a message. */
export const FloatingBall = memo(({ otherAccountInfoCtrl, isAnonymous }: ContainerProps) => {
  const [ctrl] = useState(() => new Closeness(otherAccountInfoCtrl));
  useEffect(() => (isAnonymous ? undefined : ctrl.follow()), [ctrl, isAnonymous]);
  useData(ctrl, ['withMessage', 'infoReady', 'reShow']);
  const { withMessage, infoReady, reShow } = ctrl.data;
  if (isAnonymous || !withMessage || !infoReady || !reShow) return null;
  return <ScoreBall ctrl={ctrl} otherAccountInfoCtrl={otherAccountInfoCtrl} />;
});

/** In points, like the height of a header. */
const SIDE = 38;
const BALL = { width: SIDE, height: SIDE } as const;
/** Longer numbers are smaller, so that they stay inside the ball. */
const SHORT = 3;
/** The button right of the ball until the user follows the other: the wide hint reaches below it. */
const FOLLOW = du(120);
const BELOW = { position: 'absolute', top: SIDE - 9, pointerEvents: 'box-none' } as const;
/** Leaves the heart at the ball's edge free. */
const UNDER_BALL = { top: SIDE - 2, left: -20, right: -20, alignItems: 'center' } as const;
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
