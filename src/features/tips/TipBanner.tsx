import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { G, ke } from '../../framework';
import { ImageBackground, screen, Text, View } from '../../framework/rx';
import { transformSize as du } from '../../ui';
import { centred } from '../../ui/layout';
import { ROLE_GUARDIAN, receivers } from './tip';

export interface GivenGift {
  sendUser?: { nickname?: string };
  recipientUsersArr?: readonly { nickname?: string }[];
  name?: string;
  itemId?: number | string;
  itemType?: number;
  icon?: number | string;
  /** 0 keeps the size that `iconScaleS` ("width/height") says; else the gift fills the width. */
  iconDisplayMode?: number;
  iconScaleS?: string;
}
interface TipBannerProps {
  visible?: boolean;
  onClose: () => void;
  giftItem?: GivenGift;
  giftNum?: number;
  moduleType?: number;
  onCloseCb?: () => void;
}

/** Who gave what to whom, over the whole screen, while the gift plays once. */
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
  const given = ke.STR.placeholder(G.LANG.item_unit, { num: giftNum });
  return (
    <View role="status" style={[StyleSheet.absoluteFill as object, centred, { pointerEvents: 'none' }]}>
      <G.PagPreview currentGiftItem={giftItem} showPagAnimal close={onClose} />
      <ImageBackground source="gift_hint" resizeMode="stretch" style={STRIP}>
        <Text numberOfLines={1} style={LINE}>
          <Text style={NAME}>{giftItem.sendUser?.nickname}</Text>
          {` ${G.LANG.give_name} `}
          <Text style={NAME}>{names.join(', ')}</Text>
          {moduleType !== ROLE_GUARDIAN && ` ${G.LANG.is_moment} `}
          {isMore && <Text style={{ color: '#D8D8D8' }}>{G.LANG.etc}</Text>}
        </Text>
        <Text style={[LINE, { marginTop: 7 }]}>
          {` ${given}【`}
          <Text style={{ fontWeight: 'bold' }}>{giftItem.name}</Text>】
        </Text>
      </ImageBackground>
    </View>
  );
}
const STRIP = { position: 'absolute', top: du(158), width: screen.width, height: du(120), ...centred } as const;
const LINE = { maxWidth: '85%', fontSize: du(26), color: '#fff' } as const;
const NAME = { color: '#49F2EA', fontWeight: 'bold' } as const;
