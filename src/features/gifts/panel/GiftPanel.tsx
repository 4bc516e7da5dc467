import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { type Drawer, LinearGradient, screen, Text, useBackPress, useData, useHear, View } from '../../../framework/rx';
import { ButtonShell, du, getStatusBarHeight, HelpButton } from '../../../ui';
import { GREY_200 } from '../../../ui/colours';
import { usePartyPause } from '../../../ui/community/usePartyPause';
import { darkenNavigationBar } from '../../../ui/device/systemBars';
import { row } from '../../../ui/layout';
import { Later } from '../../../ui/pages/Later';
import { openDrawer } from '../../../ui/panels';
import { useOnce } from '../../../ui/useOnce';
import { GIFT_OWNER_SYS } from '../places';
import { reportVoiceChatGiftBI } from '../reports';
import { CountChooser, CountInput } from './Counts';
import { Details, RewardList } from './Details';
import { WornPreview } from './extras';
import { FOOT_HEIGHT, Footer } from './Footer';
import { fetchAhead } from './fetchAhead';
import { type GiftPanelProps, Giving, isBlindBox } from './Giving';
import { ItemPages } from './ItemPages';
import { GROUND, words } from './look';
import { PromotionStrip } from './PromotionStrip';
import { RECEIVERS_HEIGHT, Receivers } from './Receivers';
import { promptOf, receivedOf } from './rewards';

const HELP = { shop: 3, bag: 4 };

/** Gifts, wearable items and the user's backpack, to give to the users present. */
function Panel({ drawer, ...place }: GiftPanelProps & { drawer: Drawer }): ReactNode {
  const [giving] = useState(() => new Giving().open(place));
  useData(giving);
  const [close] = useState(() => () => drawer.close());
  useHear({ UPDATE_GIFT_VISITORS: (seats) => giving.seat(seats) });
  usePartyPause();
  useEffect(darkenNavigationBar, []);
  // Returns the selection to the caller when the panel closes.
  useOnce(() => {
    return () => {
      place.onSelectGiftUsers?.(giving.data.chosen ?? []);
      giving.destroy();
    };
  });
  const { tab, item, overlay } = giving.data;
  // The back key first closes an overlay, then the panel.
  useBackPress(() => giving.setData({ overlay: undefined }), !!overlay);
  return (
    <View role="dialog" aria-label={G.LANG.party_gift} style={[ROOM, overlay === 'typing' && BELOW_CLOCK]}>
      <WornPreview ctrl={giving} />
      {place.ownerSys === GIFT_OWNER_SYS.voice_room && <PromotionStrip itemId={item?.itemId} close={close} />}
      <LinearGradient colors={GROUND} angle={180} style={SHEET}>
        {giving.isToPeople && (
          <View style={{ height: RECEIVERS_HEIGHT }}>
            <Later>
              <Receivers giving={giving} />
            </Later>
          </View>
        )}
        <Tabs giving={giving} />
        <Prompt giving={giving} />
        <ItemPages key={tab} giving={giving} close={close} />
        <View style={{ height: FOOT_HEIGHT }}>
          <Later>
            <Footer giving={giving} close={close} />
          </Later>
        </View>
      </LinearGradient>
      {overlay === 'counts' && <CountChooser giving={giving} />}
      {overlay === 'typing' && <CountInput giving={giving} />}
      {overlay === 'details' && <Details giving={giving} />}
    </View>
  );
}

function Tabs({ giving }: { giving: Giving }): ReactNode {
  const { tab } = giving.data;
  const { LANG } = G;
  const titles = { gift: LANG.party_gift, dressup: LANG.party_dressup, backpack: LANG.backpack };
  const explain = () => {
    reportVoiceChatGiftBI(tab === 'backpack' ? HELP.bag : HELP.shop, giving.place.ownerSys);
    giving.setData({ overlay: 'details' });
  };
  return (
    <View style={TABS}>
      <View role="tablist" style={CHOICES}>
        {giving.tabs.map((name) => {
          const isOn = name === tab;
          return (
            <ButtonShell
              key={name}
              role="tab"
              aria-selected={isOn}
              aria-label={titles[name]}
              onPress={() => isOn || giving.choose(name)}
              style={{ height: '100%', justifyContent: 'center' }}
            >
              <Text style={words(30, isOn ? '#FFF' : GREY_200, isOn ? '600' : '400')}>{titles[name]}</Text>
              <View style={[BAR, isOn && { backgroundColor: '#FFF' }]} />
            </ButtonShell>
          );
        })}
      </View>
      <HelpButton
        style={AT_MARGIN}
        icoStyle={{ width: du(34), height: du(34), tintColor: GREY_200 }}
        onPress={explain}
      />
    </View>
  );
}

/** A hint why to give, or the rewards of the selected gift. */
function Prompt({ giving }: { giving: Giving }): ReactNode {
  const { item, count } = giving.data;
  const received = item && !giving.isToWear && !isBlindBox(item) && receivedOf(item, giving.place, count);
  return (
    <View style={{ height: du(56), paddingHorizontal: du(30), justifyContent: 'center' }}>
      {received && received.yields.length > 0 ? (
        <RewardList {...received} color="#C9C9D2" />
      ) : (
        <Text numberOfLines={1} style={words(22, GREY_200)}>
          {promptOf(giving.place)}
        </Text>
      )}
    </View>
  );
}

export const GiftPanel = {
  show(props: GiftPanelProps): Drawer {
    return openDrawer(Panel, props, { isOnce: true });
  },
  fetchAhead,
};

/** Overlays may need the whole screen, which can have become lower. */
const ROOM = { height: screen.height, flexShrink: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' } as const;
/** Above the keyboard of a small phone only the lower gifts have room. */
const BELOW_CLOCK = { paddingTop: getStatusBarHeight() } as const;
const SHEET = {
  flexShrink: 1,
  justifyContent: 'flex-end',
  borderTopLeftRadius: du(38),
  borderTopRightRadius: du(38),
  paddingTop: du(10),
  overflow: 'hidden',
} as const;
const TABS = { ...row, height: du(80), paddingHorizontal: du(30) } as const;
/** Moves the icon, not the larger area that takes its presses, to the margin. */
const AT_MARGIN = { marginRight: du(-19) };
const CHOICES = { ...row, flex: 1, gap: du(44), height: '100%' } as const;
const BAR = {
  position: 'absolute',
  bottom: du(8),
  alignSelf: 'center',
  width: du(32),
  height: du(6),
  borderRadius: du(3),
} as const;
