import { type ReactNode, useEffect, useRef, useState } from 'react';
import { cited } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, ScrollView, Text, useData, useEvents, useHear, View } from '../../../framework/rx';
import { debounce } from '../../../model/debounce';
import type { RechargeCtrl } from '../../../model/wallet/recharge';
import { Button, ButtonShell, deepened, du, getBottomSpace, LoadingToast, useAnswer } from '../../../ui';
import {
  GREY_550,
  GREY_800,
  LILAC_BACKGROUND,
  PINK_TEXT,
  VIOLET_BACKGROUND,
  VIOLET_TEXT,
  VIVID_GRADIENT,
} from '../../../ui/colours';
import { usePartyPause } from '../../../ui/community/usePartyPause';
import { FOOT_FADE, SoftEdge } from '../../../ui/kit/SoftEdge';
import { centred } from '../../../ui/layout';
import { modal } from '../../../ui/panels/modal';
import { useOnce } from '../../../ui/useOnce';
import { GAP, SIDE, THIRD, text } from '../look';
import { currencyOfDiamonds } from './currencies';
import { Paying } from './Paying';
import { PayTypeSheet } from './PayTypeSheet';

const BURST_MS = 500;
const OVERLAY = 650;

interface RechargeAmountGridProps {
  /** The package that is selected at first. */
  amountId?: number | string;
  /** Called when a payment begins and when it ends. */
  rechargeing: (isPaying: boolean) => void;
  /** Closes the panel that contains the packages. */
  onClose?: () => void;
  /** On a page of their own, where the button is at the bottom. */
  isPage?: boolean;
}

/** The packages of diamonds with a buy button. */
export function RechargeAmountGrid({ amountId, rechargeing, onClose, isPage }: RechargeAmountGridProps): ReactNode {
  const [paying] = useState(() => new Paying().open(amountId));
  const latest = useRef({ rechargeing, onClose });
  latest.current = { rechargeing, onClose };
  const [begin] = useState(() => debounce(() => paying.begin(() => latest.current.onClose?.()), BURST_MS, false));
  useData(paying);
  // At the start of a payment the app's own loading indicator is visible, and two would overlap.
  useData(ke.loading.state, ['shown']);
  useEvents(G.rechargeMgr, ['ON_ADD_OR_DEL_MB']);
  useHear({ MODAL_CLOSE: () => onClose?.() });
  usePartyPause();
  useOnce(() => ke.AC.sdk.lookForPurchases());
  const { pending } = useAnswer(() => new Promise((take, fail) => G.rechargeMgr.receiveList({}, take, fail)));
  useEffect(
    () => () => {
      begin.cancel();
      paying.destroy();
    },
    [paying, begin],
  );
  const { isPaying, chosen } = paying;
  useEffect(() => {
    if (!isPaying) return;
    latest.current.rechargeing(true);
    return () => latest.current.rechargeing(false);
  }, [isPaying]);
  const title = chosen ? `${G.LANG.recharge_btn} ${paying.priceOf(chosen)}` : G.LANG.recharge_btn;
  return (
    <View style={[FITTING, isPage && FILLING, { width: '100%' }]}>
      <View style={[FITTING, isPage && FILLING]}>
        <ScrollView contentContainerStyle={[GRID, isPaying && PAUSED]}>
          {!chosen && <View style={{ width: '100%' }}>{pending}</View>}
          {paying.offers.map((offer, place) => (
            <Offer
              key={offer.id}
              paying={paying}
              offer={offer}
              heap={Math.min(place + 1, HEAPS)}
              isChosen={offer === chosen}
            />
          ))}
        </ScrollView>
        <SoftEdge at="bottom" ground={isPage ? LILAC_BACKGROUND : '#FFFFFF'} height={FOOT_FADE} />
      </View>
      <View style={{ padding: SIDE, paddingTop: 0, paddingBottom: SIDE + getBottomSpace() }}>
        <Button
          title={title}
          look="vivid"
          angle={90}
          disabled={isPaying || !chosen}
          onPress={() => begin()}
          style={{ height: du(100) }}
        />
        {G.appInfo.isCN && <Agreement isPaying={isPaying} />}
      </View>
      <LoadingToast
        isLoading
        show={isPaying && !ke.loading.state.data.shown?.length}
        text={G.LANG.payment_ongoing}
        height={du(OVERLAY)}
      />
      <PayTypeSheet
        visible={paying.data.phase === 'choosing'}
        onClose={() => paying.data.phase === 'choosing' && paying.setData({ phase: 'idle' })}
        money={paying.costOf(chosen)}
        tag={currencyOfDiamonds().tag}
        cb={(payType) => {
          paying.pay(payType);
          // The payment opens a separate page, which this panel would cover.
          onClose?.();
        }}
      />
    </View>
  );
}

/** From a single diamond to a chest. */
const HEAPS = 6;

interface OfferProps {
  paying: Paying;
  offer: RechargeCtrl;
  /** The number of its picture. */
  heap: number;
  isChosen: boolean;
}
function Offer({ paying, offer, heap, isChosen }: OfferProps): ReactNode {
  const { count, bonus } = paying.diamondsOf(offer);
  const price = paying.priceOf(offer);
  const extra = bonus > 0 && ke.STR.placeholder(G.LANG.items_Ios_Extention, { extentionNumber: bonus });
  const amount = `${count} ${ke.STR.plural(G.LANG.diamond_text, count)}`;
  return (
    <ButtonShell
      role="radio"
      aria-checked={isChosen}
      aria-label={[amount, price, extra].filter(Boolean).join(', ')}
      onPress={() => paying.choose(offer)}
      style={[CARD, isChosen && { borderColor: '#A45CFF', backgroundColor: '#F8F0FF' }]}
    >
      <Image source={`diamonds_${heap}`} resizeMode="contain" style={HEAP} />
      <Text style={text(38, GREY_800, '600')}>{count}</Text>
      <Text numberOfLines={1} style={text(19, PINK_TEXT, '500')}>
        {extra}
      </Text>
      <LinearGradient colors={isChosen ? deepened(VIVID_GRADIENT) : [VIOLET_BACKGROUND]} angle={90} style={PRICE}>
        <Text style={text(26, isChosen ? '#FFF' : VIOLET_TEXT, '600')}>{price}</Text>
      </LinearGradient>
    </ButtonShell>
  );
}

function Agreement({ isPaying }: { isPaying: boolean }): ReactNode {
  const read = () => {
    if (isPaying) return;
    modal.close();
    G.biCommunity.event('page_visit', { page_name: '用户充值协议', page_from: '充值钻石页面' });
    G.moduleMgr.push('RechargeAgreement');
  };
  return (
    <Text style={{ ...text(23, GREY_550), textAlign: 'center', marginTop: du(22) }}>
      {G.LANG.recharge_protocol}
      <Text role="link" onPress={read} style={text(23, VIOLET_TEXT)}>
        {cited(G.LANG.recharge_protocol_live)}
      </Text>
    </Text>
  );
}

/** In a panel the packages are as high as they need, if there is room; a page is filled. */
const FITTING = { flexShrink: 1 } as const;
const FILLING = { flexGrow: 1 } as const;
const GRID = { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, padding: SIDE, paddingBottom: FOOT_FADE } as const;
/** They can't be chosen now, and the payment's transparent notice lies on them. */
const PAUSED = { opacity: 0.25 };
const CARD = {
  width: THIRD,
  alignItems: 'center',
  padding: du(10),
  borderRadius: du(28),
  borderWidth: du(3),
  borderColor: '#FFF',
  backgroundColor: '#FFF',
  boxShadow: '0 4px 16px rgba(110,95,200,0.1)',
} as const;
const HEAP = { width: '100%', height: du(146), marginBottom: du(2) } as const;
const PRICE = { ...centred, width: '100%', height: du(58), marginTop: du(12), borderRadius: du(20) } as const;
