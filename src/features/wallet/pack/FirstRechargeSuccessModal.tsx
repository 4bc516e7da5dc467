import type { ReactNode } from 'react';
import { CURRENCY } from '../../../data/config/currency';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, Modal, Text, View } from '../../../framework/rx';
import { Button, ButtonShell, du, LABELS } from '../../../ui';
import { GREY_550, GREY_800 } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import { text } from '../look';
import type { DeliveredGood } from '../recharge/RechargeSuccessModal';
import { PackItem } from './PackItem';

const NO_PLATFORM = 0;
const LEAVE_MS = 200;

interface FirstRechargeSuccessModalProps {
  visible?: boolean;
  onClose: () => void;
  goods?: readonly DeliveredGood[];
}

/** Shows the items that came with the first purchase, besides the diamonds. */
export function FirstRechargeSuccessModal({
  visible = false,
  onClose,
  goods = [],
}: FirstRechargeSuccessModalProps): ReactNode {
  const { LANG } = G;
  const diamonds = goods.reduce(
    (sum, { itemId, count = 0 }) => sum + (Number(itemId) === CURRENCY.diamond ? count : 0),
    0,
  );
  const leave = () => {
    onClose();
    ke.send('FIRST_RECHANGE_SUCCESS');
  };
  // The bonus page closes when the user leaves the backpack.
  const openBag = () => {
    onClose();
    ke.setTimeout(() => G.moduleMgr.navigate('Backpacker', {}), LEAVE_MS);
  };
  return (
    <Modal transparent statusBarTranslucent animationType="fade" visible={visible} onRequestClose={leave}>
      <View style={PAGE}>
        <LinearGradient colors={['#EDE4FF', '#FFF']} angle={180} style={CARD}>
          <Image source="dy/animation/gift/10032.png" resizeMode="contain" style={POPPER} />
          <Text role="heading" style={text(36, GREY_800, '600')}>
            {LANG.congrats}
          </Text>
          <Text style={text(27, GREY_550)}>{LANG.rare_gift_pack}</Text>
          <View style={ITEMS}>
            {G.rechargeCtrl.getRoomFirstRecharge(NO_PLATFORM).map((item) => {
              const isDiamonds = item.itemId === CURRENCY.diamond && diamonds > 0;
              return (
                <PackItem key={item.itemId} item={item} size={140} badge={`x ${isDiamonds ? diamonds : item.count}`} />
              );
            })}
          </View>
          <Button
            title={LANG.happy_accept}
            look="vivid"
            style={{ width: du(380), height: du(86), borderRadius: du(43) }}
            onPress={leave}
          />
          {!G.accCtrl.data.teenagerModeOpen && (
            <ButtonShell onPress={openBag} style={{ padding: du(16) }}>
              <Text style={{ ...text(26, '#8E6BF0'), textDecorationLine: 'underline' }}>
                {LANG.party_newcomer_btn_pay_done}
              </Text>
            </ButtonShell>
          )}
        </LinearGradient>
        <ButtonShell aria-label={LABELS.close} onPress={leave} style={{ marginTop: du(50) }}>
          <Image source="modal_close" resizeMode="contain" tintColor="#FFF" style={{ width: du(66), height: du(66) }} />
        </ButtonShell>
      </View>
    </Modal>
  );
}

const PAGE = { flex: 1, ...centred, backgroundColor: 'rgba(0,0,0,0.5)' } as const;
const CARD = {
  width: du(620),
  borderRadius: du(40),
  alignItems: 'center',
  gap: du(14),
  paddingBottom: du(26),
} as const;
const POPPER = { width: du(230), height: du(230), marginTop: du(-150) };
const ITEMS = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  justifyContent: 'center',
  gap: du(32),
  width: du(540),
  marginVertical: du(34),
} as const;
