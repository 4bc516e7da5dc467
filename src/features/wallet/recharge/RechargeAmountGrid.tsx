import { type ReactNode, useEffect, useRef, useState } from 'react';
import { cited } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, useData, useEvents, useHear, View } from '../../../framework/rx';
import type { RechargeCtrl } from '../../../model/wallet/recharge';
import { Button, ButtonShell, du, getBottomSpace, LoadingToast, useAnswer } from '../../../ui';
import { BACKGROUND, DARK_VIOLET, GREY_700, GREY_800, PALE_BLUE } from '../../../ui/colours';
import { usePartyPause } from '../../../ui/community/usePartyPause';
import { centred } from '../../../ui/layout';
import { CornerTag } from '../../../ui/texts/CornerTag';
import { GAP, SIDE, THIRD, text } from '../look';
import { currencyOfDiamonds } from './currencies';
import { Paying } from './Paying';
import { PayTypeSheet } from './PayTypeSheet';

const DIAMOND = 'dy/item/00004.png';
const BURST_MS = 500;
const OVERLAY = 650;

interface RechargeAmountGridProps {
  /** The package that is selected at first. */
  amountId?: number | string;
  /** Called when a payment begins and when it ends. */
  rechargeing: (isPaying: boolean) => void;
  /** Closes the panel that contains the packages. */
  onClose?: () => void;
  /** Shown below the packages on a page of their own, where the button is at the bottom. */
  children?: ReactNode;
}

/** The packages of diamonds with a buy button. */
export function RechargeAmountGrid({ amountId, rechargeing, onClose, children }: RechargeAmountGridProps): ReactNode {
  const [paying] = useState(() => new Paying().open(amountId));
  const latest = useRef({ rechargeing, onClose });
  latest.current = { rechargeing, onClose };
  const [begin] = useState(() => G.debounce(() => paying.begin(() => latest.current.onClose?.()), BURST_MS, false));
  useData(paying);
  // At the start of a payment the app's own loading indicator is visible, and two would overlap.
  useData(ke.loading.state, ['shown']);
  useEvents(G.rechargeMgr, ['ON_ADD_OR_DEL_MB']);
  useHear({ MODAL_CLOSE: () => onClose?.() });
  usePartyPause();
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
  const title = `${G.LANG.recharge_btn} ${paying.priceOf(chosen)}`;
  return (
    <View style={{ width: '100%', flexShrink: 1, flexGrow: children ? 1 : 0 }}>
      <ScrollView style={{ flexGrow: children ? 1 : 0 }} contentContainerStyle={GRID}>
        {!chosen && <View style={{ width: '100%' }}>{pending}</View>}
        {paying.offers.map((offer, place) => (
          <Offer key={offer.id} paying={paying} offer={offer} heap={HEAPS[place]} isChosen={offer === chosen} />
        ))}
        {chosen && children && <View style={{ width: '100%', paddingTop: du(10) }}>{children}</View>}
      </ScrollView>
      <View style={{ padding: du(30), paddingBottom: du(30) + getBottomSpace() }}>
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

/** The numbers of diamonds in the rows of a heap: each package looks larger than the one before. */
const HEAPS = [[1], [2], [1, 2], [2, 3], [1, 2, 3], [2, 3, 4]] as const;
const LARGEST = HEAPS[HEAPS.length - 1];

function Heap({ rows = LARGEST }: { rows?: readonly number[] }): ReactNode {
  const side = du(HEAP_HEIGHT / (1 + (rows.length - 1) * ROW_STEP));
  return (
    <View style={{ height: du(HEAP_HEIGHT) }}>
      {rows.map((count, row) => (
        <View key={count} style={{ ...centred, flexDirection: 'row', marginTop: row && side * (ROW_STEP - 1) }}>
          {Array.from({ length: count }, (_none, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the diamonds are identical.
            <Image key={place} source={DIAMOND} style={{ width: side, height: side, marginHorizontal: -side * 0.05 }} />
          ))}
        </View>
      ))}
    </View>
  );
}
const HEAP_HEIGHT = 72;
/** How far a row stands below the one behind it, as a share of a diamond's height. */
const ROW_STEP = 0.56;

interface OfferProps {
  paying: Paying;
  offer: RechargeCtrl;
  heap?: readonly number[];
  isChosen: boolean;
}
function Offer({ paying, offer, heap, isChosen }: OfferProps): ReactNode {
  const { count, bonus } = paying.diamondsOf(offer);
  const price = paying.priceOf(offer);
  return (
    <ButtonShell
      role="radio"
      aria-checked={isChosen}
      aria-label={`${count} ${G.LANG.diamond_text}, ${price}`}
      onPress={() => paying.choose(offer)}
      style={[CARD, isChosen && { borderColor: '#B77EFF', backgroundColor: '#F7ECFF' }]}
    >
      {bonus > 0 && (
        <CornerTag
          text={ke.STR.placeholder(G.LANG.items_Ios_Extention, { extentionNumber: bonus })}
          ground="#FF524A"
          size={18}
        />
      )}
      <View style={COUNT}>
        <Heap rows={heap} />
        <Text style={text(36, GREY_800, '600')}>{count}</Text>
      </View>
      <View style={[PRICE, isChosen && { backgroundColor: '#E9D5FF' }]}>
        <Text style={text(26, isChosen ? DARK_VIOLET : GREY_700, '600')}>{price}</Text>
      </View>
    </ButtonShell>
  );
}

function Agreement({ isPaying }: { isPaying: boolean }): ReactNode {
  const read = () => {
    if (isPaying) return;
    G.modal.close();
    G.biCommunity.event('page_visit', { page_name: '用户充值协议', page_from: '充值钻石页面' });
    G.moduleMgr.push('RechargeAgreement');
  };
  return (
    <Text style={{ ...text(23, '#9A9AAD'), textAlign: 'center', marginTop: du(22) }}>
      {G.LANG.recharge_protocol}
      <Text role="link" onPress={read} style={text(23, '#5687E0')}>
        {cited(G.LANG.recharge_protocol_live)}
      </Text>
    </Text>
  );
}

const GRID = { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, padding: SIDE } as const;
const CARD = {
  width: THIRD,
  height: du(230),
  borderRadius: du(24),
  borderWidth: du(3),
  borderColor: BACKGROUND,
  backgroundColor: BACKGROUND,
  overflow: 'hidden',
} as const;
/** Below the corner tag. */
const COUNT = { ...centred, flex: 1, gap: du(2), paddingTop: du(24) } as const;
const PRICE = { ...centred, height: du(60), backgroundColor: PALE_BLUE } as const;
