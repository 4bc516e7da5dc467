import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { CURRENCY } from '../../../data/config/currency';
import { G, ke } from '../../../framework';
import { Image, screen, Text, useData, useEvents, View } from '../../../framework/rx';
import type { RoomBgInfoCtrl } from '../../../model/rooms/backgrounds';
import { ButtonShell, du, LoadAgain, leaveToPage } from '../../../ui';
import { GREY_550, GREY_800, RED, VIOLET_TEXT, VIVID_GRADIENT } from '../../../ui/colours';
import { centred, fill, row } from '../../../ui/layout';
import { CurrencySign } from '../../../ui/pictures/CurrencySign';
import { text, WHITE } from '../screen/look';
import { BackgroundPreview } from './BackgroundPreview';
import { currencyOf, daysOf, expiryOf, isUsable } from './backgroundOffer';
import type { PartySettings } from './PartySettings';

interface CellProps {
  background: RoomBgInfoCtrl;
  settings: PartySettings;
}

/** The selection of backgrounds for a party. */
export function Backgrounds({ settings }: { settings: PartySettings }): ReactNode {
  useEvents(G.roomBgInfoMgr, ['ON_ADD_OR_DEL_MB']);
  const [failure, setFailure] = useState<number | string>();
  const load = useCallback(() => {
    setFailure(undefined);
    G.roomBgInfoMgr.receiveList(undefined, (error) => setFailure(leaveToPage(error)));
  }, []);
  useEffect(load, [load]);
  useData(settings, ['partyType']);
  if (failure !== undefined) return <LoadAgain code={failure} retry={load} />;
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', columnGap: GAP, rowGap: du(28) }}>
      {settings.hasGameBackground && <Text style={text(24, GREY_550)}>{G.LANG.party_background_in_game}</Text>}
      {G.roomBgInfoMgr.getSortList().map((background) => (
        <Background key={background.id} background={background} settings={settings} />
      ))}
    </View>
  );
}

/** Not watched: price, which stays as it is while the list is open. */
function Background({ background, settings }: CellProps): ReactNode {
  useData(background, ['type', 'wasBuy', 'endTime']);
  useData(settings, ['partyBackGround']);
  const { id = 0, itemId = '', type, wasBuy } = background;
  const isChosen = settings.isChosen(background);
  const hasEnded = isChosen && !isUsable(background);
  useEffect(() => {
    if (hasEnded) settings.replaceEnded(background);
  }, [hasEnded, settings, background]);
  const { LANG } = G;
  const name = G.dataInfoCtrl.getItemName({ itemId });
  const start = type ? LANG.party_background_btn_use : LANG.party_background_free;
  const use = isChosen ? LANG.party_background_btn_cancel_use : start;
  const action = isUsable(background) ? use : LANG.party_newcomer_btn_pay;
  const choose = () => settings.choose(background);
  return (
    <View role="group" aria-label={name} style={{ width: WIDTH }}>
      <View style={PICTURE}>
        <ButtonShell aria-label={name} activeOpacity={0.9} onPress={choose} style={SCENERY_FRAME}>
          <Image
            source={`dy/${type ? 'shop' : 'animation'}/party_bg/s_bg/${itemId}.jpg`}
            resizeMode="cover"
            style={SCENERY}
          />
        </ButtonShell>
        <ButtonShell
          aria-label={LANG.party_background_preview}
          hitSlop={du(10)}
          onPress={() => BackgroundPreview.show({ id })}
          style={[TAG, { top: 0, left: 0, borderBottomRightRadius: RADIUS }]}
        >
          <Text style={text(20)}>{LANG.party_background_preview}</Text>
        </ButtonShell>
        {!!wasBuy && (
          <ButtonShell
            aria-label={LANG.btn_renewal}
            hitSlop={du(10)}
            onPress={() => settings.buy(background)}
            style={[TAG, { bottom: 0, right: 0, borderTopLeftRadius: RADIUS }]}
          >
            <Text style={text(20)}>{LANG.btn_renewal}</Text>
          </ButtonShell>
        )}
        {isChosen && (
          <View style={CHOSEN}>
            <Image source="party_start_checked" style={TICK} />
          </View>
        )}
      </View>
      <View style={[row, { height: du(56), justifyContent: type ? 'space-between' : 'center' }]}>
        {!!type && <Price background={background} />}
        <ButtonShell aria-label={action} aria-pressed={isChosen} hitSlop={du(16)} onPress={choose}>
          <Text style={text(24, isChosen ? GREY_550 : VIOLET_TEXT, '600')}>{action}</Text>
        </ButtonShell>
      </View>
      {!!type && <Term background={background} />}
    </View>
  );
}

const Price = ({ background }: { background: RoomBgInfoCtrl }): ReactNode => (
  <View style={[row, { gap: du(8) }]}>
    <CurrencySign id={currencyOf(background, CURRENCY.gold)} size={du(28)} />
    <Text style={text(22, GREY_800, '500')}>{background.price ?? 0}</Text>
  </View>
);

/** How long the background can be used. */
function Term({ background }: { background: RoomBgInfoCtrl }): ReactNode {
  const { wasBuy, endTime } = background;
  return (
    <Text numberOfLines={1} style={text(20, wasBuy ? RED : GREY_550)}>
      {wasBuy ? expiryOf(endTime) : ke.STR.placeholder(G.LANG.effective_day, { num: daysOf(background) })}
    </Text>
  );
}

/** The side margins of all party settings. */
export const EDGE = du(32);
const GAP = du(28);
const RADIUS = du(16);
const WIDTH = Math.floor((screen.width - 2 * EDGE - 2 * GAP) / 3);
const PICTURE = { height: WIDTH, borderRadius: RADIUS, overflow: 'hidden' } as const;
const CHOSEN = {
  ...fill,
  borderRadius: RADIUS,
  borderWidth: du(4),
  borderColor: VIVID_GRADIENT[1],
  pointerEvents: 'none',
} as const;
/** Clips the picture in its own view: otherwise the browser would scroll the content to a focused button. */
const SCENERY_FRAME = { ...fill, overflow: 'hidden' } as const;
/** The pictures have the format of a phone's screen, and their main subject is in the middle. */
const SCENERY = { position: 'absolute', left: 0, right: 0, bottom: -WIDTH * 0.3, height: WIDTH * 2.16 } as const;
const TAG = {
  position: 'absolute',
  height: du(42),
  paddingHorizontal: du(16),
  backgroundColor: 'rgba(10,8,30,0.55)',
  ...centred,
} as const;
const TICK = {
  position: 'absolute',
  top: du(8),
  right: du(8),
  width: du(36),
  height: du(36),
  borderRadius: du(18),
  backgroundColor: WHITE,
} as const;
