import { type ReactNode, useEffect, useRef } from 'react';
import { bracketed, worded } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { ImageBackground, screen, Text, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { centred, fill } from '../../../ui/layout';
import { GiftAnimation } from '../show/GiftAnimation';
import { Dusk } from '../show/HintBar';
import type { GiftSummary } from '../summary';
import { ROLE_GUARDIAN, receivers } from './tip';

interface TipBannerProps {
  visible?: boolean;
  onClose: () => void;
  giftItem?: GiftSummary;
  giftNum?: number;
  moduleType?: number;
  onCloseCb?: () => void;
}

/** Announces a gift in full screen while its animation plays once. */
export function TipBanner({
  visible,
  onClose,
  giftItem = {},
  giftNum,
  moduleType,
  onCloseCb,
}: TipBannerProps): ReactNode {
  const told = useRef(onCloseCb);
  told.current = onCloseCb;
  useEffect(() => {
    if (visible) return () => told.current?.();
  }, [visible]);
  if (!visible) return null;
  const { names, isMore } = receivers(giftItem.recipientUsersArr);
  const giftname = bracketed(giftItem.name ?? '');
  return (
    <View role="status" style={[fill, centred, { pointerEvents: 'none' }]}>
      <GiftAnimation currentGiftItem={giftItem} showPagAnimal close={onClose} />
      <ImageBackground source="gift_hint" resizeMode="stretch" style={STRIP}>
        <Dusk />
        <Text numberOfLines={1} style={LINE}>
          <Text style={NAME}>{ke.isolated(giftItem.sendUser?.nickname)}</Text>
          {` ${G.LANG.give_name} `}
          <Text style={NAME}>{names.map(ke.isolated).join(worded('、'))}</Text>
          {moduleType !== ROLE_GUARDIAN && ` ${G.LANG.is_moment} `}
          {isMore && <Text style={{ color: '#D8D8D8' }}>{G.LANG.etc}</Text>}
        </Text>
        <Text style={[LINE, { marginTop: 7, fontWeight: 'bold' }]}>
          {ke.STR.placeholder(G.LANG.counted_gift, { num: giftNum, giftname })}
        </Text>
      </ImageBackground>
    </View>
  );
}
const STRIP = { position: 'absolute', top: du(158), width: screen.width, height: du(120), ...centred } as const;
const LINE = { maxWidth: '85%', fontSize: du(26), color: '#FFF' } as const;
const NAME = { color: '#49F2EA', fontWeight: 'bold' } as const;
