import { memo, type ReactNode, useEffect, useState } from 'react';
import { Animated, Keyboard } from 'react-native';
import { G, ke } from '../../../framework';
import { LinearGradient, Text, useData, useListener, useNativeDriver, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { ButtonShell, transformSize as du } from '../../../ui';
import { centred, fill, row } from '../../../ui/layout';
import { showChooseRelationDialog } from '../invite/choose';
import { unlessBlocked } from '../invite/send';
import { IntimacyInviteSendPosition, IntimacyRelationPopupLocation } from '../pair/kinds';
import type { PairRecord } from '../pair/records';
import { showIntimacyRelation } from '../space/open';
import { ballOf } from './ball';
import { Closeness, type ClosenessState } from './Closeness';

const APPEAR_MS = 600;
const OUT_MS = 5000;
const SLIDE_MS = 250;
const CERTIFIABLE = ['#DB8DFF', '#8894FF'];

interface ScoreProps {
  ctrl: Closeness;
  otherAccountInfoCtrl: AccountInfoCtrl;
}
interface BallProps extends ScoreProps {
  /** Messages lie where it would be: it keeps to the edge. */
  isAside?: boolean;
}

/** Asks the other to be more than a friend. */
function invite(otherAccountInfoCtrl: AccountInfoCtrl): void {
  G.biCommunity.event('build_intimacy_pop_click');
  Keyboard.dismiss();
  const invitation = { otherAccountInfoCtrl, intimacyInviteSendPosition: IntimacyInviteSendPosition.Chat };
  const go = () => void showChooseRelationDialog(invitation);
  void unlessBlocked(otherAccountInfoCtrl.data.accountId ?? '', go);
}

/** Leads to the space of the two. */
function openSpace(intimacyInfo: PairRecord, otherAccountInfoCtrl: AccountInfoCtrl): void {
  G.biCommunity.event('intimacy_bubble_click');
  Keyboard.dismiss();
  const { isGaming, room } = G.currentSessionCtrl.data;
  if (isGaming) return void ke.MSG.show(G.CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT);
  const biParams = { im_room_id: room?.roomId };
  void showIntimacyRelation({
    intimacyInfo,
    position: IntimacyRelationPopupLocation.Chat,
    biParams,
    otherAccountInfoCtrl,
  });
}

/** Stands under the ball once the two may become something to each other. */
function Guide({ ctrl, otherAccountInfoCtrl }: ScoreProps): ReactNode {
  const { guideType } = ctrl.data;
  useListener(ke.emitter, ['CLOSE_INTIMACY_FIRST_GUIDE'], () => {
    // The touch that shrinks the bubble may be the one on it.
    if (guideType === 'FIRST_NOTICE') ke.setTimeout(() => ctrl.setData({ guideType: 'CERTIFICATE' }), 0);
  });
  if (!guideType) return null;
  const { LANG } = G;
  const ask = () => invite(otherAccountInfoCtrl);
  if (guideType === 'CERTIFICATE') {
    return (
      <ButtonShell aria-label={LANG.intimacy_certifiable} onPress={ask}>
        <LinearGradient angle={260} colors={CERTIFIABLE} style={PILL}>
          <Text numberOfLines={1} style={{ fontSize: du(20), fontWeight: '600', color: '#FFF' }}>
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
      <LinearGradient angle={100} colors={CERTIFIABLE} style={BUBBLE}>
        <Text style={{ flex: 1, fontSize: du(26), lineHeight: du(36), color: '#FFF' }}>
          {ke.STR.placeholder(LANG.intimacy_get_qualifications, { relation })}
        </Text>
        <View style={CONFIRM}>
          <Text style={{ fontSize: du(26), fontWeight: '600', color: '#9475D8' }}>{LANG.intimacy_determine}</Text>
        </View>
      </LinearGradient>
    </ButtonShell>
  );
}

/** Whether the ball is out: for a while after something about the two has changed, and as long as it has to speak. */
function useOuting(points: number | undefined, guideType: ClosenessState['guideType'], isAside: boolean) {
  const [way] = useState(() => new Animated.Value(0));
  const [isOut, setOut] = useState(true);
  const speaks = guideType === 'FIRST_NOTICE';
  // biome-ignore lint/correctness/useExhaustiveDependencies: new points bring it out again.
  useEffect(() => {
    const slide = (toValue: number) => Animated.timing(way, { toValue, duration: SLIDE_MS, useNativeDriver });
    const drawBack = () => slide(0).start(({ finished }) => finished && setOut(false));
    if (isAside && !speaks) return drawBack();
    setOut(true);
    const appear = ke.setTimeout(() => slide(1).start(), APPEAR_MS);
    const rest = ke.setTimeout(() => speaks || drawBack(), OUT_MS);
    return () => {
      ke.clearTimeout(appear);
      ke.clearTimeout(rest);
    };
  }, [way, points, speaks, isAside]);
  return { way, isOut };
}

/**
 * The points of two people, in a ball that fills up to the next level. Own faces and words pass below it, so it soon
 * draws back to the edge of the screen, which no message reaches.
 */
export function ScoreBall({ ctrl, otherAccountInfoCtrl, isAside = false }: BallProps): ReactNode {
  useData(ctrl, ['guideType', 'intimacyInfo']);
  const { intimacyInfo, guideType = null } = ctrl.data;
  const { way, isOut } = useOuting(intimacyInfo?.intimacy, guideType, isAside);
  if (!intimacyInfo) return null;
  const { source, color, ground } = ballOf(intimacyInfo);
  const points = G.convertNum(intimacyInfo.intimacy ?? 0);
  const label = `${G.LANG.intimacy_value}: ${intimacyInfo.intimacy}`;
  const open = () => openSpace(intimacyInfo, otherAccountInfoCtrl);
  if (!isOut) {
    return (
      <View style={[PLACE, { right: 0 }]}>
        <EdgeTab label={label} text={points} colors={[ground, ground]} onPress={open} />
        {guideType === 'CERTIFICATE' && (
          <EdgeTab
            label={G.LANG.intimacy_certifiable}
            text={G.LANG.intimacy_certifiable}
            colors={CERTIFIABLE}
            onPress={() => invite(otherAccountInfoCtrl)}
          />
        )}
      </View>
    );
  }
  const translateX = way.interpolate({ inputRange: [0, 1], outputRange: [du(160), 0] });
  const alignItems = guideType === 'CERTIFICATE' ? 'center' : 'flex-end';
  return (
    <Animated.View style={[PLACE, { alignItems, opacity: way, transform: [{ translateX }] }]}>
      <ButtonShell aria-label={label} style={BALL} onPress={open}>
        <G.AnimationAdapter source={source} repeatCount={-1} scaleMode={1} style={{ width: du(96), height: du(96) }} />
        <View style={POINTS}>
          <Text style={{ fontSize: du(22), fontWeight: '500', color }}>{points}</Text>
        </View>
      </ButtonShell>
      <Guide ctrl={ctrl} otherAccountInfoCtrl={otherAccountInfoCtrl} />
    </Animated.View>
  );
}

interface EdgeTabProps {
  label: string;
  text: string;
  colors: readonly string[];
  onPress: () => void;
}
/** A narrow tab whose words run along the edge. */
const EdgeTab = ({ label, text, colors, onPress }: EdgeTabProps): ReactNode => (
  <ButtonShell aria-label={label} hitSlop={{ left: du(24) }} onPress={onPress}>
    <LinearGradient angle={180} colors={colors} style={TAB}>
      <View style={ALONG}>
        <Text numberOfLines={1} style={TAB_TEXT}>
          {text}
        </Text>
      </View>
    </LinearGradient>
  </ButtonShell>
);

interface ContainerProps extends Pick<BallProps, 'otherAccountInfoCtrl' | 'isAside'> {
  isAnonymous: boolean;
}
/** Lies over a conversation; strangers who hide their names see nothing. */
export const FloatingBall = memo(({ otherAccountInfoCtrl, isAnonymous, isAside }: ContainerProps) => {
  const [ctrl] = useState(() => new Closeness(otherAccountInfoCtrl));
  useEffect(() => (isAnonymous ? undefined : ctrl.follow()), [ctrl, isAnonymous]);
  useData(ctrl, ['withMessage', 'infoReady', 'reShow']);
  const { withMessage, infoReady, reShow } = ctrl.data;
  if (isAnonymous || !withMessage || !infoReady || !reShow) return null;
  return <ScoreBall ctrl={ctrl} otherAccountInfoCtrl={otherAccountInfoCtrl} isAside={isAside} />;
});

/** Where a new conversation is empty: at the lower end of the other one's card, above the first message. */
const PLACE = { position: 'absolute', top: du(194), right: du(44), gap: du(6), pointerEvents: 'box-none' } as const;
const TAB = {
  width: du(28),
  height: du(96),
  borderTopLeftRadius: du(14),
  borderBottomLeftRadius: du(14),
  ...centred,
  overflow: 'hidden',
} as const;
const ALONG = { width: du(92), transform: [{ rotate: '-90deg' }] } as const;
const TAB_TEXT = {
  fontSize: du(19),
  lineHeight: du(28),
  fontWeight: '600',
  color: '#FFF',
  textAlign: 'center',
} as const;
const BALL = { width: du(96), height: du(96) } as const;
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
  borderBottomColor: '#9A93FF',
} as const;
const BUBBLE = {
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
