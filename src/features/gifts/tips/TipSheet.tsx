import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, ScrollView, screen, Text, TouchableOpacity, View } from '../../../framework/rx';
import { tellFailure } from '../../../model/failures';
import type { PostTipCtrl } from '../../../model/gifts/catalogue';
import { CBtnShell, transformSize as du, getBottomSpace, giftPicture, itemPicture, KeDrawer } from '../../../ui';
import { GREY, GROUND, LILAC, RED, TEXT } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';
import { CountField } from '../CountField';
import { rateAfterGiving } from '../panel/rateAfterGiving';
import { ROLE_GUARDIAN, type Tip, type TipItem, tipOf } from './tip';

const QUANTITIES = ['1', '10', '66'] as const;
const MOST = 9999;
const BANNER_DELAY_MS = 900;
const RATING_DELAY_MS = 1500;

interface TipSheetProps {
  visible?: boolean;
  onClose: () => void;
  itemVos?: readonly PostTipCtrl[];
  /** The first one pays. */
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
      G.modal.show('rewardSpecial', { giftItem, giftNum: tip.count, moduleType, addNum: tip.gain, onCloseCb });
      onRewardSuccess?.(G.dataInfoCtrl.data.callNumber ?? 0);
    }, BANNER_DELAY_MS);
  };
  const refused: ke.OnError = (error) => {
    onClose();
    tellFailure(error);
  };
  G.postTipCtrl.tipSave2(order, given, refused);
}

/** Gifts for a post or a guarded role, paid from one wallet. */
export function TipSheet(props: TipSheetProps): ReactNode {
  const { visible = false, onClose, itemVos = [], walletVos = [], moduleType } = props;
  const [chosen, choose] = useState(0);
  const [quantity, setQuantity] = useState('1');
  const [isTyping, type] = useState(false);
  const [isGiving, setGiving] = useState(false);
  const item = itemVos[chosen]?.data;
  const tip = item && tipOf(item, Number(quantity), moduleType);
  const isShort = !!tip && tip.price > (walletVos[0]?.money ?? 0);
  const isOff = isShort || isGiving || tip?.count === 0;
  return (
    <KeDrawer type="vertical" open={visible} close={onClose} boxStyle={SHEET}>
      {isTyping ? (
        <View style={[BAR, { gap: du(20), paddingVertical: du(32) }]}>
          <CountField
            most={MOST}
            hint={G.LANG.gift_quantity_highest_1}
            refusal={G.LANG.gift_quantity_highest_2}
            onCount={(count) => setQuantity(String(count))}
            onDone={() => type(false)}
          />
        </View>
      ) : (
        <>
          <Text role="heading" style={TITLE}>
            {G.LANG.gift_rank_gift}
          </Text>
          {item && <Text style={NOTE}>{gainLine(item, Number(quantity), moduleType)}</Text>}
          <ScrollView style={{ maxHeight: du(480), width: '100%' }} contentContainerStyle={GRID}>
            {itemVos.map(({ data }, index) => (
              <TouchableOpacity
                key={String(data.itemId)}
                role="radio"
                aria-checked={index === chosen}
                style={[CELL, index === chosen && { borderColor: LILAC, backgroundColor: '#F5F4FF' }]}
                onPress={() => choose(index)}
              >
                <Image
                  source={giftPicture(data.itemId)}
                  resizeMode="contain"
                  style={{ width: du(96), height: du(96) }}
                />
                <Text numberOfLines={1} style={{ fontSize: du(24), color: TEXT }}>
                  {data.name}
                </Text>
                <Money id={data.tipPay?.id} amount={data.tipPay?.money} />
              </TouchableOpacity>
            ))}
          </ScrollView>
          {item?.tipPay && tip && (
            <>
              <View style={[BAR, { gap: du(16) }]}>
                {QUANTITIES.map((each) => (
                  <Quantity key={each} title={`x ${each}`} isOn={each === quantity} onPress={() => setQuantity(each)} />
                ))}
                <Quantity
                  title={QUANTITIES.some((each) => each === quantity) ? G.LANG.gift_quantity : `x ${quantity}`}
                  isOn={!QUANTITIES.some((each) => each === quantity)}
                  onPress={() => type(true)}
                />
              </View>
              <View style={[BAR, { justifyContent: 'space-between' }]}>
                <View style={{ gap: du(8) }}>
                  <View style={{ flexDirection: 'row', gap: du(16) }}>
                    {walletVos.map(({ type: kind, money }) => (
                      <Money key={kind} id={kind} amount={money} />
                    ))}
                  </View>
                  <View style={{ flexDirection: 'row' }}>
                    <Text style={{ fontSize: du(24), color: GREY }}>{G.LANG.gift_consume}：</Text>
                    <Money id={item.tipPay.id} amount={tip.price} />
                  </View>
                  {isShort && <Text style={{ fontSize: du(22), color: RED }}>{G.LANG.lack_of_balance}</Text>}
                </View>
                <CBtnShell
                  disabled={isOff}
                  style={[GIVE, isOff && { backgroundColor: '#ccc' }]}
                  onPress={() => {
                    setGiving(true);
                    give(item, tip, props);
                  }}
                >
                  <Text style={{ color: '#FFF', fontSize: du(30), fontWeight: 'bold' }}>{G.LANG.give_gift}</Text>
                </CBtnShell>
              </View>
            </>
          )}
        </>
      )}
    </KeDrawer>
  );
}

function gainLine({ vostaness = 0 }: TipItem, quantity: number, moduleType?: number): string {
  const num = Math.trunc(vostaness) * quantity;
  return moduleType === ROLE_GUARDIAN
    ? `${G.LANG.circle_guard_role_num} +${num}`
    : ke.STR.placeholder(G.LANG.gift_vostaness, { num });
}

const Money = ({ id, amount = 0 }: { id: unknown; amount?: number }): ReactNode => (
  <View style={{ ...row, gap: du(6) }}>
    <Image source={itemPicture(id)} resizeMode="contain" style={{ width: du(28), height: du(28) }} />
    <Text style={{ fontSize: du(24), color: '#666' }}>{amount}</Text>
  </View>
);

const Quantity = ({ title, isOn, onPress }: { title: string; isOn: boolean; onPress: () => void }): ReactNode => (
  <CBtnShell aria-pressed={isOn} style={[PILL, isOn && { backgroundColor: LILAC }]} onPress={onPress}>
    <Text style={{ fontSize: du(24), color: isOn ? '#FFF' : '#666' }}>{title}</Text>
  </CBtnShell>
);

const SIDE = du(34);
const SHEET = { paddingBottom: getBottomSpace() + du(32), paddingTop: du(36) };
const TITLE = { fontSize: du(34), fontWeight: 'bold', color: TEXT } as const;
const NOTE = { fontSize: du(24), color: GREY, marginTop: du(12) };
const GRID = { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: SIDE, paddingVertical: du(24) } as const;
const CELL = {
  width: (screen.width - 2 * SIDE) / 4,
  height: du(226),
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
const PILL = {
  paddingHorizontal: du(24),
  height: du(52),
  borderRadius: du(26),
  backgroundColor: GROUND,
  justifyContent: 'center',
} as const;
const GIVE = {
  height: du(76),
  paddingHorizontal: du(56),
  borderRadius: du(38),
  backgroundColor: LILAC,
  justifyContent: 'center',
} as const;
