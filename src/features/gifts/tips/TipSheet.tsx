import { type ReactNode, useState } from 'react';
import { LIMITS } from '../../../data/config/limits';
import { labelled } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { Image, screen, Text, TouchableOpacity, View } from '../../../framework/rx';
import type { PostTipCtrl } from '../../../model/gifts/catalogue';
import { ButtonShell, du, getBottomSpace, giftPicture, SlidingPanel } from '../../../ui';
import { GREY_200, GREY_550, GREY_600, GREY_800, LILAC, LILAC_BACKGROUND, RED } from '../../../ui/colours';
import { CountField } from '../../../ui/inputs/CountField';
import { countOf } from '../../../ui/inputs/quantity';
import { centred, row } from '../../../ui/layout';
import { modal } from '../../../ui/panels/modal';
import { CurrencySign } from '../../../ui/pictures/CurrencySign';
import { tileWidth } from '../../../ui/tiles';
import { CountMenu } from '../CountMenu';
import { COLUMNS, GiftPages, ROW } from '../GiftPages';
import { rateAfterGiving } from '../panel/rateAfterGiving';
import { ROLE_GUARDIAN, type Tip, type TipItem, tipOf } from './tip';

const BANNER_DELAY_MS = 900;
const RATING_DELAY_MS = 1500;

interface TipSheetProps {
  visible?: boolean;
  onClose: () => void;
  itemVos?: readonly PostTipCtrl[];
  /** The first wallet pays. */
  walletVos?: readonly { type?: number; money?: number }[];
  postId?: number | string;
  roleId?: number | string;
  moduleType?: number;
  onRewardSuccess?: (callNumber: number) => void;
}

function give(item: TipItem, tip: Tip, props: TipSheetProps): void {
  const { onClose, postId, roleId, moduleType, onRewardSuccess } = props;
  const order = { postId, roleId, itemId: item.tipPay?.id, tipNumber: tip.count, tipGiftId: item.itemId };
  const given = () => {
    onClose();
    const giftItem = { sendUser: G.accCtrl.data, name: item.name, itemId: item.itemId, itemType: item.itemType };
    const spent = tip.count * (item.tipPay?.money ?? 0);
    const onCloseCb = () => void ke.setTimeout(() => void rateAfterGiving(spent), RATING_DELAY_MS);
    ke.setTimeout(() => {
      modal.show('rewardSpecial', { giftItem, giftNum: tip.count, moduleType, onCloseCb });
      onRewardSuccess?.(G.dataInfoCtrl.data.callNumber ?? 0);
    }, BANNER_DELAY_MS);
  };
  const refused = () => onClose();
  ke.waitFor((...answered) => G.postTipCtrl.tipSave2(order, ...answered), given, refused);
}

/** Gifts for a post or a guarded character, paid from one wallet. */
export function TipSheet(props: TipSheetProps): ReactNode {
  const { visible = false, onClose, itemVos = [], walletVos = [], moduleType } = props;
  const [chosen = itemVos[0], choose] = useState<PostTipCtrl>();
  const [quantity, setQuantity] = useState(1);
  const [typed, setTyped] = useState('');
  const [isTyping, type] = useState(false);
  const [isChoosing, setChoosing] = useState(false);
  const [isGiving, setGiving] = useState(false);
  const item = chosen?.data;
  const tip = item && tipOf(item, quantity);
  const pay = () => {
    if (!item || !tip) return;
    setGiving(true);
    give(item, tip, props);
  };
  if (isTyping) {
    return (
      <SlidingPanel type="vertical" open={visible} close={onClose} back={() => type(false)} boxStyle={SHEET}>
        <View style={[BAR, { gap: du(20), paddingVertical: du(32) }]}>
          <CountField
            most={LIMITS.gifts}
            hint={G.LANG.gift_quantity_highest_1}
            refusal={G.LANG.gift_quantity_highest_2}
            typed={typed}
            onType={(text) => {
              setTyped(text);
              setQuantity(countOf(text));
            }}
            onDone={() => type(false)}
          />
        </View>
      </SlidingPanel>
    );
  }
  return (
    <SlidingPanel
      type="vertical"
      open={visible}
      close={onClose}
      back={isChoosing ? () => setChoosing(false) : onClose}
      boxStyle={SHEET}
    >
      <Text role="heading" style={TITLE}>
        {G.LANG.gift_rank_gift}
      </Text>
      {item && <Text style={NOTE}>{gainLine(item, quantity, moduleType)}</Text>}
      <GiftPages
        entries={itemVos}
        style={[GRID, { height: ROW * (itemVos.length > COLUMNS ? 2 : 1) }]}
        renderEntry={(gift) => (
          <Gift key={String(gift.itemId)} gift={gift.data} isChosen={gift === chosen} onPress={() => choose(gift)} />
        )}
      />
      {tip && (
        <Bill
          price={{ id: item.tipPay?.id, amount: tip.price }}
          wallets={walletVos}
          quantity={quantity}
          isOff={isGiving}
          onQuantity={() => setChoosing(!isChoosing)}
          onPay={pay}
        />
      )}
      {isChoosing && (
        <CountMenu
          look="light"
          bottom={getBottomSpace() + du(136)}
          pointsAt={du(230)}
          onChoose={(count) => {
            setTyped('');
            setQuantity(count);
            setChoosing(false);
          }}
          onType={() => {
            setChoosing(false);
            type(true);
          }}
          close={() => setChoosing(false)}
        />
      )}
    </SlidingPanel>
  );
}

const Gift = ({ gift, isChosen, onPress }: { gift: TipItem; isChosen: boolean; onPress: () => void }): ReactNode => (
  <TouchableOpacity
    role="radio"
    aria-checked={isChosen}
    style={[CELL, isChosen && { borderColor: LILAC, backgroundColor: LILAC_BACKGROUND }]}
    onPress={onPress}
  >
    <Image source={giftPicture(gift.itemId)} resizeMode="contain" style={{ width: du(96), height: du(96) }} />
    <Text numberOfLines={1} style={{ fontSize: du(24), color: GREY_800 }}>
      {gift.name}
    </Text>
    <Money id={gift.tipPay?.id} amount={gift.tipPay?.money} />
  </TouchableOpacity>
);

interface BillProps {
  price: { id?: number | string; amount: number };
  wallets: NonNullable<TipSheetProps['walletVos']>;
  quantity: number;
  isOff: boolean;
  onQuantity: () => void;
  onPay: () => void;
}
/** The total price, the balance, and the pay button. */
function Bill({ price, wallets, quantity, isOff, onQuantity, onPay }: BillProps): ReactNode {
  const isShort = price.amount > (wallets[0]?.money ?? 0);
  return (
    <View style={[BAR, { justifyContent: 'space-between' }]}>
      <View style={{ flex: 1, gap: du(8) }}>
        <View style={{ flexDirection: 'row', gap: du(16) }}>
          {wallets.map(({ type, money }) => (
            <Money key={type} id={type} amount={money} />
          ))}
        </View>
        <View style={{ flexDirection: 'row' }}>
          <Text style={{ fontSize: du(24), color: GREY_550 }}>{labelled(G.LANG.gift_consume, '')}</Text>
          <Money {...price} />
        </View>
        {isShort && <Text style={{ fontSize: du(22), color: RED }}>{G.LANG.lack_of_balance}</Text>}
      </View>
      <ButtonShell aria-label={`x ${quantity}`} aria-haspopup="menu" style={SELECTOR} onPress={onQuantity}>
        <Text style={{ fontSize: du(28), color: GREY_800 }}>{quantity}</Text>
        <Image source="small_triangle_down" style={{ width: du(20), height: du(20) }} />
      </ButtonShell>
      <ButtonShell
        disabled={isShort || isOff}
        style={[GIVE, (isShort || isOff) && { backgroundColor: GREY_200 }]}
        onPress={onPay}
      >
        <Text style={{ color: '#FFF', fontSize: du(30), fontWeight: 'bold' }}>{G.LANG.give_gift}</Text>
      </ButtonShell>
    </View>
  );
}

function gainLine({ vostaness = 0 }: TipItem, quantity: number, moduleType?: number): string {
  const num = Math.trunc(vostaness) * quantity;
  return moduleType === ROLE_GUARDIAN
    ? `${G.LANG.circle_guard_role_num} +${num}`
    : ke.STR.placeholder(G.LANG.gift_vostaness, { num });
}

const Money = ({ id, amount = 0 }: { id?: number | string; amount?: number }): ReactNode => (
  <View style={{ ...row, gap: du(6) }}>
    <CurrencySign id={id} size={du(28)} />
    <Text style={{ fontSize: du(24), color: GREY_600 }}>{amount}</Text>
  </View>
);

const SIDE = du(34);
const SHEET = { paddingBottom: getBottomSpace() + du(32), paddingTop: du(36) };
const TITLE = { fontSize: du(34), fontWeight: 'bold', color: GREY_800 } as const;
const NOTE = { fontSize: du(24), color: GREY_550, marginTop: du(12) };
const GRID = { paddingHorizontal: SIDE, marginTop: du(24) };
const CELL = {
  width: tileWidth(COLUMNS, screen.width - 2 * SIDE),
  height: ROW,
  ...centred,
  gap: du(8),
  borderRadius: du(16),
  borderWidth: 1,
  borderColor: 'transparent',
} as const;
const BAR = {
  ...row,
  width: '100%',
  paddingHorizontal: SIDE,
  marginTop: du(16),
} as const;
const SELECTOR = { ...row, gap: du(8), height: du(76), paddingHorizontal: du(24) } as const;
const GIVE = {
  height: du(76),
  paddingHorizontal: du(56),
  borderRadius: du(38),
  backgroundColor: LILAC,
  justifyContent: 'center',
} as const;
