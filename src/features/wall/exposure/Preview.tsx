import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { ImageBackground, Text, useData, View } from '../../../framework/rx';
import { CAccountHead_001, CacheImage, transformSize as du, type ShownUser } from '../../../ui';
import { row } from '../../../ui/layout';
import { statusLabel } from '../OwnCard';
import type { ExposureProps } from './Exposure';
import { levelOf } from './levels';
import { CCountDown } from './time';

const SECOND_MS = 1000;

/** The own card as it will look for that money. */
export function Preview({ exposure }: ExposureProps): ReactNode {
  useData(exposure, ['timeType', 'bid', 'page']);
  const { card, light } = exposure;
  const own = G.accCtrl.accountInfoCtrl;
  const left = (Number(light?.endTime ?? 0) - ke.DATE.now()) / SECOND_MS;
  return (
    <ImageBackground source={levelOf(exposure.worth).picture} resizeMode="cover" style={PREVIEW}>
      <View style={{ ...row, gap: du(16) }}>
        <CAccountHead_001 data={own as ShownUser} size={64} disableOnPress />
        <Text numberOfLines={1} style={{ flex: 1, fontSize: du(28), fontWeight: '600', color: '#FFF' }}>
          {own.data.nickname}
        </Text>
        <Text style={STATUS}>{statusLabel(card?.status ?? 0)}</Text>
      </View>
      <View style={{ flex: 1, flexDirection: 'row', gap: du(20), marginTop: du(16) }}>
        <Text numberOfLines={3} style={{ flex: 1, fontSize: du(26), lineHeight: du(38), color: '#FFF' }}>
          {card?.content}
        </Text>
        {!!card?.imageUrl && <CacheImage source={{ uri: card.imageUrl }} resizeMode="cover" style={PHOTO} />}
      </View>
      {left > 0 && <CCountDown countdownSec={left} fontStyle={{ fontSize: du(22), color: '#FFF' }} />}
    </ImageBackground>
  );
}

const PREVIEW = { minHeight: du(250), padding: du(28), borderRadius: du(28), overflow: 'hidden' } as const;
const PHOTO = { width: du(120), height: du(120), borderRadius: du(16), overflow: 'hidden' } as const;
const STATUS = {
  paddingHorizontal: du(18),
  lineHeight: du(40),
  borderRadius: du(20),
  fontSize: du(22),
  color: '#FF5E1A',
  backgroundColor: '#FFF2D9',
  overflow: 'hidden',
} as const;
