import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import type { ConfigRow } from '../../../data';
import { G, ke } from '../../../framework';
import {
  type Drawer,
  Image,
  ImageBackground,
  KeyboardAvoidingView,
  ScrollView,
  Text,
  TextInput,
  useData,
  View,
} from '../../../framework/rx';
import {
  CAccountHead_001,
  CacheImage,
  CBtnShell,
  CSvg,
  transformSize as du,
  getBottomSpace,
  KeComps,
  LABELS,
  type ShownUser,
} from '../../../ui';
import { openDrawer } from '../../../ui/panels';
import { statusLabel } from '../OwnCard';
import { Exposure, type Page } from './Exposure';
import { levelOf } from './levels';
import { CCountDown } from './time';

type Offer = ConfigRow<'c_expand_pay'>;
interface ExposureProps {
  exposure: Exposure;
}
const DIAMOND = 'dy/item/00004.png';
const SECOND_MS = 1000;

/** The own card as it will look for that money. */
function Preview({ exposure }: ExposureProps): ReactNode {
  useData(exposure, ['timeType', 'bid', 'page']);
  const { card, light } = exposure;
  const own = G.accCtrl.accountInfoCtrl;
  const left = (Number(light?.endTime ?? 0) - ke.DATE.now()) / SECOND_MS;
  return (
    <ImageBackground source={levelOf(exposure.worth).picture} resizeMode="cover" style={PREVIEW}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(16) }}>
        <CAccountHead_001 data={own as ShownUser} size={64} disableOnPress />
        <Text numberOfLines={1} style={{ flex: 1, fontSize: du(28), fontWeight: '600', color: '#fff' }}>
          {own.data.nickname}
        </Text>
        <Text style={STATUS}>{statusLabel(card?.status ?? 0)}</Text>
      </View>
      <View style={{ flex: 1, flexDirection: 'row', gap: du(20), marginTop: du(16) }}>
        <Text numberOfLines={3} style={{ flex: 1, fontSize: du(26), lineHeight: du(38), color: '#fff' }}>
          {card?.content}
        </Text>
        {!!card?.imageUrl && <CacheImage source={{ uri: card.imageUrl }} resizeMode="cover" style={PHOTO} />}
      </View>
      {left > 0 && <CCountDown countdownSec={left} fontStyle={{ fontSize: du(22), color: '#fff' }} />}
    </ImageBackground>
  );
}

interface TileProps {
  offer: Offer;
  /** Lower than usual. */
  offered?: number;
  label?: string;
  isChosen: boolean;
  isClosed?: boolean;
  onPress: () => void;
}
const Tile = ({ offer, offered, label, isChosen, isClosed, onPress }: TileProps): ReactNode => (
  <CBtnShell
    role="radio"
    aria-checked={isChosen}
    aria-label={[offered ?? offer.diamond, label].filter(Boolean).join(', ')}
    disabled={isClosed}
    style={[TILE, isChosen && CHOSEN, isClosed && { opacity: 0.46 }]}
    onPress={onPress}
  >
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(6) }}>
      <Image source={DIAMOND} style={{ width: du(30), height: du(30) }} />
      <Text style={{ fontSize: du(30), fontWeight: '700', color: '#2E2E40' }}>{offered ?? offer.diamond}</Text>
      {offered !== undefined && <Text style={OLD_PRICE}>{offer.diamond}</Text>}
    </View>
    {!!label && <Text style={{ fontSize: du(22), color: '#8A8A9E' }}>{label}</Text>}
    {offered !== undefined && offer.id === 1 && <Text style={BADGE}>{G.LANG.expand_first_offer}</Text>}
  </CBtnShell>
);

function Times({ exposure }: ExposureProps): ReactNode {
  useData(exposure, ['timeType']);
  const hours = ({ duration = 0 }: Offer) => ke.STR.placeholder(G.LANG.time_hour, { num: Math.round(duration / 60) });
  return (
    <View role="radiogroup" style={GRID}>
      {exposure.times.map((offer) => (
        <Tile
          key={offer.id}
          offer={offer}
          offered={exposure.firstOffer(offer)}
          label={hours(offer)}
          isChosen={exposure.data.timeType === Number(offer.id)}
          isClosed={!exposure.isOpen(offer)}
          onPress={() => exposure.chooseTime(offer)}
        />
      ))}
    </View>
  );
}

function Bids({ exposure }: ExposureProps): ReactNode {
  useData(exposure, ['bid', 'isOwnBid']);
  const { bid = 0, isOwnBid } = exposure.data;
  const [typed, setTyped] = useState<string>();
  const { LANG } = G;
  return (
    <>
      <View role="radiogroup" style={GRID}>
        {exposure.bids.map((offer) => (
          <Tile
            key={offer.id}
            offer={offer}
            isChosen={!isOwnBid && bid === offer.diamond}
            onPress={() => {
              setTyped(undefined);
              exposure.chooseBid(offer);
            }}
          />
        ))}
        <CBtnShell
          role="radio"
          aria-checked={!!isOwnBid}
          aria-label={LANG.expand_customize}
          style={[TILE, (isOwnBid || typed !== undefined) && CHOSEN]}
          onPress={() => (isOwnBid ? exposure.chooseOwnBid(0) : setTyped(''))}
        >
          <Text style={{ fontSize: du(28), fontWeight: '600', color: '#2E2E40' }}>
            {isOwnBid ? bid : LANG.expand_customize}
          </Text>
        </CBtnShell>
      </View>
      {typed !== undefined && (
        <View style={OWN_BID}>
          <TextInput
            autoFocus
            inputMode="numeric"
            value={typed}
            placeholder={LANG.expand_enter_diamond}
            aria-label={LANG.expand_enter_diamond}
            placeholderTextColor="#B8B8C6"
            onChangeText={(text) => setTyped(exposure.readBid(text, typed))}
            style={{ flex: 1, fontSize: du(28), color: '#222' }}
          />
          <KeComps.GradientBtn
            title={LANG.confirm}
            disabled={!Number(typed)}
            style={{ width: du(150), height: du(60) }}
            onPress={() => {
              exposure.chooseOwnBid(Number(typed));
              setTyped(undefined);
            }}
          />
        </View>
      )}
    </>
  );
}

/** Who is on top already chooses between more time and a better place. */
function Pages({ exposure }: ExposureProps): ReactNode {
  useData(exposure, ['page', 'timeType']);
  const { page } = exposure.data;
  const { LANG } = G;
  if (page === 'first') {
    return (
      <>
        <Times exposure={exposure} />
        <Text style={HEADING}>{LANG.expand_markup_sort}</Text>
        <Bids exposure={exposure} />
      </>
    );
  }
  const tabs: readonly (readonly [Page, string])[] = [
    ['time', LANG.expand_duration_upgrade],
    ['bid', LANG.expand_markup_sort],
  ];
  const longer = exposure.hours
    ? ke.STR.placeholder(LANG.expand_buying2, { num: exposure.hours })
    : LANG.expand_buying4;
  return (
    <>
      <View role="tablist" style={{ flexDirection: 'row', gap: du(40) }}>
        {tabs.map(([name, title]) => (
          <CBtnShell key={name} role="tab" aria-selected={name === page} onPress={() => exposure.turnTo(name)}>
            <Text style={[TAB, name === page && FRONT_TAB]}>{title}</Text>
          </CBtnShell>
        ))}
      </View>
      <Text style={NOTE}>{page === 'time' ? longer : LANG.expand_buying3}</Text>
      {page === 'time' ? <Times exposure={exposure} /> : <Bids exposure={exposure} />}
    </>
  );
}

const BUTTONS = { first: 'expand_buy_button1', time: 'expand_buy_button2', bid: 'expand_buy_button3' } as const;

function Buy({ exposure, done }: ExposureProps & { done: () => void }): ReactNode {
  useData(exposure);
  const { page = 'first', place, isBuying } = exposure.data;
  const { total } = exposure;
  const { LANG } = G;
  return (
    <View style={{ gap: du(16), marginTop: du(8) }}>
      {total > 0 && (
        <View style={PLACE}>
          <Text style={{ fontSize: du(26), color: '#6E6E86' }}>{LANG.expand_estimated_sort}</Text>
          {place === undefined ? (
            <ActivityIndicator size="small" color="#A29FF0" />
          ) : (
            <Text style={{ fontSize: du(34), fontWeight: '700', color: '#FF6D6D' }}>{place}</Text>
          )}
          <Text style={{ fontSize: du(26), color: '#6E6E86' }}>{LANG.expand_estimated_sort1.trim()}</Text>
        </View>
      )}
      <KeComps.GradientBtn
        title={total > 0 ? `${LANG[BUTTONS[page]]}  ${total}` : LANG[BUTTONS[page]]}
        titleStyle={{ fontSize: du(32), fontWeight: '600' }}
        isRight
        definedIcon={() => total > 0 && <Image source={DIAMOND} style={{ width: du(34), height: du(34) }} />}
        disabled={!total || isBuying}
        style={{ height: du(92) }}
        onPress={() => exposure.buy(done)}
      />
    </View>
  );
}

interface PanelProps {
  onClose?: () => void;
  drawer: Drawer;
}
/** Buys a place on top of the wall for the own card. */
function SuperExposure({ onClose, drawer }: PanelProps): ReactNode {
  const [exposure] = useState(() => new Exposure());
  useEffect(() => {
    G.biCommunity.event('rechargepanel_pull', { position: '超级曝光' });
    ke.emitter.emit('Emit_Show_Modal_SuperExposure', true);
    return () => {
      ke.emitter.emit('Emit_Show_Modal_SuperExposure', false);
      exposure.destroy();
    };
  }, [exposure]);
  const done = (): void => {
    drawer.close();
    onClose?.();
  };
  const explain = () => G.moduleMgr.push('RechargeAgreement', { param: { type: 'exposure_intro' } });
  return (
    <KeyboardAvoidingView behavior="padding">
      <View role="dialog" aria-label={G.LANG.expand_exposure} style={SHEET}>
        <View style={HEAD}>
          <CBtnShell aria-label={LABELS.help} hitSlop={du(16)} onPress={explain}>
            <CSvg source="common_question_grey_dark" size={du(38)} />
          </CBtnShell>
          <Text style={{ fontSize: du(34), fontWeight: '700', color: '#222' }}>{G.LANG.expand_exposure}</Text>
          <CBtnShell aria-label={LABELS.close} hitSlop={du(16)} onPress={() => drawer.close()}>
            <CSvg source="common_close_grey" size={du(34)} />
          </CBtnShell>
        </View>
        <Preview exposure={exposure} />
        <ScrollView
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          style={{ maxHeight: du(600) }}
          contentContainerStyle={{ gap: du(20) }}
        >
          <Pages exposure={exposure} />
        </ScrollView>
        <Buy exposure={exposure} done={done} />
      </View>
    </KeyboardAvoidingView>
  );
}
export const CRechargeSuperExposure = Object.assign(SuperExposure, {
  /** `onClose` runs after a purchase. */
  show: (props: Pick<PanelProps, 'onClose'> = {}): Drawer => openDrawer(SuperExposure, props),
});

const SHEET = {
  gap: du(24),
  padding: du(32),
  paddingBottom: du(36) + getBottomSpace(),
  borderTopLeftRadius: du(40),
  borderTopRightRadius: du(40),
  backgroundColor: '#fff',
} as const;
const HEAD = { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' } as const;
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
const GRID = { flexDirection: 'row', flexWrap: 'wrap', gap: du(18) } as const;
const TILE = {
  width: du(216),
  height: du(120),
  gap: du(6),
  borderRadius: du(24),
  borderWidth: du(3),
  borderColor: 'transparent',
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: '#F5F6FC',
} as const;
const CHOSEN = { borderColor: '#A29FF0', backgroundColor: '#F1EFFF' } as const;
const OLD_PRICE = { fontSize: du(20), color: '#B8B8C6', textDecorationLine: 'line-through' } as const;
const BADGE = {
  position: 'absolute',
  top: -du(3),
  right: -du(3),
  paddingHorizontal: du(10),
  lineHeight: du(30),
  borderTopRightRadius: du(24),
  borderBottomLeftRadius: du(16),
  fontSize: du(18),
  color: '#fff',
  backgroundColor: '#FF7A59',
  overflow: 'hidden',
} as const;
const HEADING = { fontSize: du(30), fontWeight: '700', color: '#222' } as const;
const OWN_BID = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(16),
  height: du(88),
  paddingHorizontal: du(24),
  borderRadius: du(24),
  backgroundColor: '#F5F6FC',
} as const;
const TAB = { fontSize: du(28), lineHeight: du(48), color: '#8A8A9E' } as const;
const FRONT_TAB = { fontSize: du(32), fontWeight: '700', color: '#222' } as const;
const NOTE = { fontSize: du(24), lineHeight: du(34), color: '#8A8A9E' } as const;
const PLACE = { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: du(10) } as const;
