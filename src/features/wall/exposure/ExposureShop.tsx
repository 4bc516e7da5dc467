/*
 * Builds the drawer in which a user buys a highlight for their card. The panel creates one
 * Exposure and hands it to the preview, the tabs with their offers and the buy button; these read
 * the choice from it and change it through its methods, so they need no callbacks between each
 * other. A successful purchase closes the drawer and then runs the caller's `onClose`. The
 * Exposure lives as long as the panel is mounted and is destroyed with it.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { G, ke } from '../../../framework';
import { type Drawer, Image, ScrollView, screen, Text, useData, View } from '../../../framework/rx';
import { Button, ButtonShell, du, getBottomSpace, getStatusBarHeight, Icon, LABELS } from '../../../ui';
import { GREY_550, GREY_900, LILAC } from '../../../ui/colours';
import { TabMark } from '../../../ui/headers/TabMark';
import { row, spread } from '../../../ui/layout';
import { openDrawer } from '../../../ui/panels';
import { Exposure, type ExposureProps, type Page } from './Exposure';
import { Bids, DIAMOND, Times } from './Offers';
import { Preview } from './Preview';

/** Tabs for more time or a better position, for users who already have a highlight. */
function Pages({ exposure }: ExposureProps): ReactNode {
  // `timeType` is watched because `exposure.hours` is derived from it. The bid is left to Bids,
  // which watches it itself.
  useData(exposure, ['page', 'timeType']);
  const { page } = exposure.data;
  const { LANG } = G;
  // A first purchase sends duration and bid in one order, so both grids stand below each other
  // without tabs.
  if (page === 'first') {
    return (
      <>
        <Times exposure={exposure} />
        <Text style={HEADING}>{LANG.expand_markup_sort}</Text>
        <Bids exposure={exposure} />
      </>
    );
  }
  // Turning to another tab keeps what was chosen on the first, but the price counts the front page
  // alone. With a bid of 100, turning to `time` leaves the 100 out of the total, and turning back
  // brings it in again.
  const tabs: readonly (readonly [Page, string])[] = [
    ['time', LANG.expand_duration_upgrade],
    ['bid', LANG.expand_markup_sort],
  ];
  // The hours are rounded from minutes, so 1440 gives 24. They are 0 while no duration is
  // selected, which is how the page begins for a running highlight; the text without a number is
  // shown then.
  const longer = exposure.hours
    ? ke.STR.placeholder(LANG.expand_buying2, { num: exposure.hours })
    : LANG.expand_buying4;
  return (
    <>
      <View role="tablist" style={{ flexDirection: 'row', gap: du(40), marginBottom: du(16) }}>
        {tabs.map(([name, title]) => (
          <ButtonShell
            key={name}
            role="tab"
            aria-selected={name === page}
            style={{ alignItems: 'center' }}
            onPress={() => exposure.turnTo(name)}
          >
            <Text style={[TAB, name === page && FRONT_TAB]}>{title}</Text>
            {name === page && <TabMark />}
          </ButtonShell>
        ))}
      </View>
      <Text style={NOTE}>{page === 'time' ? longer : LANG.expand_buying3}</Text>
      {page === 'time' ? <Times exposure={exposure} /> : <Bids exposure={exposure} />}
    </>
  );
}

/**
 * Keys of `G.LANG`, one for each page. `as const` keeps them as literal types, so the lookup by
 * page stays checked.
 */
const BUTTONS = { first: 'expand_buy_button1', time: 'expand_buy_button2', bid: 'expand_buy_button3' } as const;

/**
 * Shows the expected position and the button that pays. Each choice clears `place` in the
 * Exposure, so the spinner stands here until the delayed question about the new choice is
 * answered.
 */
function Buy({ exposure, done }: ExposureProps & { done: () => void }): ReactNode {
  useData(exposure);
  // `exposure.total` takes off the first-time discount, which depends on this flag outside the
  // Exposure's data. Without watching it, the button could go on showing the discounted price
  // after the flag has changed.
  useData(G.dataInfoCtrl, ['hadExpandCardFirstPay']);
  const { page = 'first', place } = exposure.data;
  // A duration of 100 offered for 60 plus a bid of 50 gives 150 - 40 = 110 on the first page. With
  // nothing to pay the total is 0: position and price are hidden and the button is disabled.
  const { total } = exposure;
  const { LANG } = G;
  return (
    <View style={{ gap: du(16), marginTop: du(8) }}>
      {total > 0 && (
        <View style={PLACE}>
          <Text style={{ fontSize: du(26), color: GREY_550 }}>{LANG.expand_estimated_sort}</Text>
          {place === undefined ? (
            <ActivityIndicator size="small" color={LILAC} />
          ) : (
            <Text style={{ fontSize: du(34), fontWeight: '700', color: '#FF6D6D' }}>{place}</Text>
          )}
          <Text style={{ fontSize: du(26), color: GREY_550 }}>{LANG.expand_estimated_sort1.trim()}</Text>
        </View>
      )}
      <Button
        title={
          <>
            {LANG[BUTTONS[page]]}
            {total > 0 && (
              <Text>
                {' '}
                <Image source={DIAMOND} style={{ width: du(30), height: du(30) }} /> {total}
              </Text>
            )}
          </>
        }
        titleStyle={{ fontSize: du(32) }}
        disabled={!total}
        style={{ height: du(92) }}
        onPress={() => exposure.buy(done)}
      />
    </View>
  );
}

/**
 * Callers of `show` can pass just `onClose`; the drawer is not theirs to give.
 */
interface PanelProps {
  onClose?: () => void;
  drawer: Drawer;
}
/** Buys a highlight for the user's card. */
function SuperExposure({ onClose, drawer }: PanelProps): ReactNode {
  // Created in the initialiser function because a new Exposure starts timers and listeners at
  // once. A plain `new Exposure()` here would make another one on each render, and nobody would
  // destroy those.
  const [exposure] = useState(() => new Exposure());
  // The cleanup runs however the drawer is closed, so the message with `true` is followed by one
  // with `false`, and the Exposure's timers and listeners end with the panel.
  useEffect(() => {
    G.biCommunity.event('rechargepanel_pull', { position: '超级曝光' });
    ke.send('Emit_Show_Modal_SuperExposure', true);
    return () => {
      ke.send('Emit_Show_Modal_SuperExposure', false);
      exposure.destroy();
    };
  }, [exposure]);
  // Handed to `exposure.buy`, which calls it after a successful purchase. The cross in the header
  // calls `drawer.close` directly, so closing without buying doesn't run `onClose`.
  const done = (): void => {
    drawer.close();
    onClose?.();
  };
  const explain = () => G.moduleMgr.push('RechargeAgreement', { param: { type: 'exposure_intro' } });
  // Just the tabs and offers scroll. Header, preview and buy button stay outside the ScrollView,
  // so the price remains in sight however many offers there are.
  return (
    <View role="dialog" aria-label={G.LANG.expand_exposure} style={SHEET}>
      <View style={spread}>
        <ButtonShell aria-label={LABELS.help} hitSlop={du(16)} onPress={explain}>
          <Icon source="common_question_grey_dark" size={du(38)} />
        </ButtonShell>
        <Text style={{ fontSize: du(34), fontWeight: '700', color: GREY_900 }}>{G.LANG.expand_exposure}</Text>
        <ButtonShell aria-label={LABELS.close} hitSlop={du(16)} onPress={() => drawer.close()}>
          <Icon source="common_close_grey" size={du(34)} />
        </ButtonShell>
      </View>
      <Preview exposure={exposure} />
      <ScrollView
        showsVerticalScrollIndicator={false}
        style={{ maxHeight: du(640) }}
        // The badge of the first offer stands above its tile.
        contentContainerStyle={{ gap: du(20), paddingTop: du(16) }}
      >
        <Pages exposure={exposure} />
      </ScrollView>
      <Buy exposure={exposure} done={done} />
    </View>
  );
}
export const ExposureShop = Object.assign(SuperExposure, {
  /** `onClose` runs after a purchase. */
  show: (props: Pick<PanelProps, 'onClose'> = {}): Drawer => openDrawer(SuperExposure, props, { isOnce: true }),
});

/**
 * Worked out once, when the module loads. The space at the bottom is part of the padding, so the
 * white ground reaches the edge of the screen while the button stays above it.
 */
const SHEET = {
  // On small phones its title would stand below the clock.
  maxHeight: screen.height - getStatusBarHeight(),
  gap: du(24),
  padding: du(32),
  paddingBottom: du(36) + getBottomSpace(),
  borderTopLeftRadius: du(40),
  borderTopRightRadius: du(40),
  backgroundColor: '#FFF',
} as const;
const HEADING = { marginTop: du(16), fontSize: du(30), fontWeight: '700', color: GREY_900 } as const;
const TAB = { fontSize: du(28), lineHeight: du(48), color: GREY_550 } as const;
/**
 * Laid over TAB, whose line height it keeps, so the larger text doesn't change the height of the
 * row when another tab comes to the front.
 */
const FRONT_TAB = { fontSize: du(32), fontWeight: '700', color: GREY_900 } as const;
const NOTE = { fontSize: du(24), lineHeight: du(34), color: GREY_550 } as const;
const PLACE = { ...row, justifyContent: 'center', gap: du(10) } as const;
