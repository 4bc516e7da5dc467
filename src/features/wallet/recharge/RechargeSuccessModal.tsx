import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { rowOf } from '../../../model/tables';
import { AnimationAdapter, Button, du } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import { TitledCard, text } from '../look';
import { GoodPicture } from '../pack/PackItem';

export interface DeliveredGood {
  itemId?: Id;
  count?: number;
  icon?: string;
}
interface RechargeSuccessModalProps {
  visible?: boolean;
  onClose: () => void;
  goods?: readonly DeliveredGood[];
  /** Called when the dialog closes. */
  cb?: () => void;
}

/** Shows the result of a purchase. */
export function RechargeSuccessModal({
  visible = false,
  onClose,
  goods = [],
  cb,
}: RechargeSuccessModalProps): ReactNode {
  if (!goods.length) return null;
  const { LANG } = G;
  const leave = () => {
    onClose();
    cb?.();
  };
  return (
    <TitledCard visible={visible} title={LANG.party_newcomer_popup_pay_done.trim()} onClose={leave}>
      <Text style={{ ...text(26, GREY_550), textAlign: 'center', marginTop: du(20) }}>{LANG.get_the_items}</Text>
      <View style={GOODS}>
        {goods.map((good) => (
          <Good key={good.itemId} {...good} />
        ))}
      </View>
      <Button
        title={LANG.recharge_exchange_popup_btn}
        look="vivid"
        style={{ width: du(450), height: du(86), borderRadius: du(43), alignSelf: 'center', marginBottom: du(44) }}
        onPress={leave}
      />
    </TitledCard>
  );
}

function Good({ itemId = 0, count }: DeliveredGood): ReactNode {
  const { name, icon = '', itemType } = rowOf('c_item', itemId) ?? {};
  return (
    <View style={{ width: du(270), alignItems: 'center' }}>
      <View style={PICTURE}>
        <AnimationAdapter source="dy/animation/recharge/20001.pag" repeatCount={-1} style={GLOW} />
        <GoodPicture good={{ itemId: Number(itemId), icon, itemType }} size={110} />
      </View>
      <Text numberOfLines={1} style={text(26)}>
        {name}
      </Text>
      <Text style={text(30, '#514881', '600')}>x{count}</Text>
    </View>
  );
}

const GOODS = { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', marginVertical: du(20) } as const;
const PICTURE = { width: du(180), height: du(170), ...centred } as const;
const GLOW = { position: 'absolute', width: du(180), height: du(180), opacity: 0.6 } as const;
