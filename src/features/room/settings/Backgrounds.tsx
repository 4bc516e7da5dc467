import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, screen, Text, useData, useEvents, View } from '../../../framework/rx';
import type { RoomBgInfoCtrl } from '../../../model/rooms/backgrounds';
import { CBtnShell, transformSize as du } from '../../../ui';
import { centred, fill } from '../../../ui/layout';
import { SIDE, text, WHITE } from '../screen/look';
import type { PartySettings } from './PartySettings';

/** The pictures that a party can have behind it. */
export function Backgrounds({ settings }: { settings: PartySettings }): ReactNode {
  useEvents(G.roomBgInfoMgr, ['ON_ADD_OR_DEL_MB']);
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: du(18) }}>
      {G.roomBgInfoMgr.getSortList().map((background) => (
        <Background key={background.id} background={background} settings={settings} />
      ))}
    </View>
  );
}

function Background({ background, settings }: { background: RoomBgInfoCtrl; settings: PartySettings }): ReactNode {
  useData(background, ['wasBuy', 'endTime']);
  useData(settings, ['partyBackGround']);
  const { id, itemId, type, price, wasBuy } = background;
  const isChosen = settings.isChosen(background);
  const isFree = !type || !!wasBuy;
  const offer = isFree ? G.LANG.party_background_btn_use : `${price ?? 0} ${G.LANG.diamond_text}`;
  return (
    <CBtnShell
      role="radio"
      aria-checked={isChosen}
      aria-label={G.roomBgInfoMgr.getBgInfo(id ?? 0)?.name ?? String(id)}
      onPress={() => settings.choose(background)}
      style={[PICTURE, isChosen && { borderColor: '#CB6CFE' }]}
    >
      <Image source={G.RES_PATH.getPartyBg(Number(itemId), false, !!type)} resizeMode="cover" style={fill} />
      <View style={OFFER}>
        <Text style={text(20, WHITE, '500')}>{isChosen ? G.LANG.party_background_btn_cancel_use : offer}</Text>
      </View>
    </CBtnShell>
  );
}

const PICTURE = {
  width: (screen.width - 2 * SIDE - 2 * du(18)) / 3,
  height: du(330),
  borderRadius: du(24),
  overflow: 'hidden',
  borderWidth: du(4),
  borderColor: 'transparent',
  justifyContent: 'flex-end',
} as const;
const OFFER = {
  height: du(52),
  backgroundColor: 'rgba(10,8,30,0.5)',
  ...centred,
} as const;
