import { memo, type ReactNode, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { G, ke } from '../../../framework';
import { LinearGradient, Text, useData, useListener, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { CBtnShell, transformSize as du } from '../../../ui';
import { centred, fill, row } from '../../../ui/layout';
import { showChooseRelationDialog } from '../invite/choose';
import { unlessBlocked } from '../invite/send';
import { IntimacyInviteSendPosition, IntimacyRelationPopupLocation } from '../pair/kinds';
import { showIntimacyRelation } from '../space/open';
import { ballOf } from './ball';
import { Closeness } from './Closeness';

const IN_GAME = 4136;
const APPEAR_MS = 600;

interface ScoreProps {
  ctrl: Closeness;
  otherAccountInfoCtrl: AccountInfoCtrl;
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
  const invite = () => {
    G.biCommunity.event('build_intimacy_pop_click');
    Keyboard.dismiss();
    const invitation = { otherAccountInfoCtrl, intimacyInviteSendPosition: IntimacyInviteSendPosition.Chat };
    const go = () => void showChooseRelationDialog(invitation);
    unlessBlocked(otherAccountInfoCtrl.data.accountId ?? '', go).catch(() => {});
  };
  if (guideType === 'CERTIFICATE') {
    return (
      <CBtnShell aria-label={LANG.intimacy_certifiable} onPress={invite}>
        <LinearGradient angle={260} colors={['#DB8DFF', '#8894FF']} style={PILL}>
          <Text numberOfLines={1} style={{ fontSize: du(20), fontWeight: '600', color: '#FFF' }}>
            {LANG.intimacy_certifiable}
          </Text>
        </LinearGradient>
      </CBtnShell>
    );
  }
  const { intimacy_cp, intimacy_brother, intimacy_girlfriend, intimacy_confidant } = LANG;
  const relation = [intimacy_cp, intimacy_brother, intimacy_girlfriend, intimacy_confidant].join('/');
  return (
    <CBtnShell aria-label={LANG.intimacy_determine} onPressIn={invite} style={{ alignItems: 'flex-end' }}>
      <View style={TIP} />
      <LinearGradient angle={100} colors={['#DB8DFF', '#8894FF']} style={BUBBLE}>
        <Text style={{ flex: 1, fontSize: du(26), lineHeight: du(36), color: '#FFF' }}>
          {ke.STR.placeholder(LANG.intimacy_get_qualifications, { relation })}
        </Text>
        <View style={CONFIRM}>
          <Text style={{ fontSize: du(26), fontWeight: '600', color: '#9475D8' }}>{LANG.intimacy_determine}</Text>
        </View>
      </LinearGradient>
    </CBtnShell>
  );
}

/** The points of two people, in a ball that fills up to the next level. */
export function CChatFloatIntimacyScore({ ctrl, otherAccountInfoCtrl }: ScoreProps): ReactNode {
  useData(ctrl, ['guideType', 'intimacyInfo']);
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    const timer = ke.setTimeout(() => setShown(true), APPEAR_MS);
    return () => ke.clearTimeout(timer);
  }, []);
  const { intimacyInfo, guideType } = ctrl.data;
  if (!intimacyInfo) return null;
  const { source, color } = ballOf(intimacyInfo);
  const open = () => {
    G.biCommunity.event('intimacy_bubble_click');
    Keyboard.dismiss();
    const { isGaming, room } = G.currentSessionCtrl.data;
    if (isGaming) return void ke.MSG.show(IN_GAME);
    const biParams = { im_room_id: room?.roomId };
    void showIntimacyRelation({
      ...{ intimacyInfo, position: IntimacyRelationPopupLocation.Chat, biParams, otherAccountInfoCtrl },
    });
  };
  const alignItems = guideType === 'CERTIFICATE' ? 'center' : 'flex-end';
  return (
    <View style={[PLACE, { alignItems, opacity: Number(isShown) }]}>
      <CBtnShell aria-label={`${G.LANG.intimacy_value}: ${intimacyInfo.intimacy}`} style={BALL} onPress={open}>
        <G.AnimationAdapter source={source} repeatCount={-1} scaleMode={1} style={{ width: du(96), height: du(96) }} />
        <View style={POINTS}>
          <Text style={{ fontSize: du(22), fontWeight: '500', color }}>{G.convertNum(intimacyInfo.intimacy ?? 0)}</Text>
        </View>
      </CBtnShell>
      <Guide ctrl={ctrl} otherAccountInfoCtrl={otherAccountInfoCtrl} />
    </View>
  );
}

interface ContainerProps {
  otherAccountInfoCtrl: AccountInfoCtrl;
  isAnonymous: boolean;
}
/** Lies over a conversation; strangers who hide their names see nothing. */
export const CFloatIntimacyContainer = memo(({ otherAccountInfoCtrl, isAnonymous }: ContainerProps) => {
  const [ctrl] = useState(() => new Closeness(otherAccountInfoCtrl));
  useEffect(() => (isAnonymous ? undefined : ctrl.follow()), [ctrl, isAnonymous]);
  useData(ctrl, ['withMessage', 'infoReady', 'reShow']);
  const { withMessage, infoReady, reShow } = ctrl.data;
  if (isAnonymous || !withMessage || !infoReady || !reShow) return null;
  return <CChatFloatIntimacyScore ctrl={ctrl} otherAccountInfoCtrl={otherAccountInfoCtrl} />;
});

/** Over the free corner of the other's card where a conversation is short; the faces beside its messages stay clear. */
const PLACE = { position: 'absolute', top: du(142), right: du(44), gap: du(6), pointerEvents: 'box-none' } as const;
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
