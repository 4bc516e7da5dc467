import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { AnimationAdapter, transformSize as du, GradientBtn, itemPicture } from '../../../ui';
import { FAINT, VIVID } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import { TitledCard, text } from '../look';

export interface DeliveredGood {
  itemId?: number;
  count?: number;
  icon?: string;
}
interface RechargeSuccessModalProps {
  visible?: boolean;
  onClose: () => void;
  goods?: readonly DeliveredGood[];
  /** Runs after the user has seen it. */
  cb?: () => void;
}

/** What a top-up has brought. */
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
    <TitledCard visible={visible} title={LANG.party_newcomer_popup_pay_done.trim()}>
      <Text style={{ ...text(26, FAINT), textAlign: 'center', marginTop: du(20) }}>{LANG.get_the_items}</Text>
      <View style={{ flexDirection: 'row', justifyContent: 'center', marginVertical: du(20) }}>
        {goods.map((good) => (
          <View key={good.itemId} style={{ width: du(220), alignItems: 'center' }}>
            <View style={PICTURE}>
              <AnimationAdapter source="dy/animation/recharge/20001.pag" repeatCount={-1} style={GLOW} />
              <Image
                source={itemPicture(good.itemId)}
                resizeMode="contain"
                style={{ width: du(100), height: du(100) }}
              />
            </View>
            <Text style={text(26)}>{G.dataInfoCtrl.getItemName({ itemId: good.itemId ?? 0 })}</Text>
            <Text style={text(30, '#514881', '600')}>X{good.count}</Text>
          </View>
        ))}
      </View>
      <GradientBtn
        title={LANG.recharge_exchange_popup_btn}
        colors={VIVID}
        titleStyle={{ color: 'white', fontSize: du(30) }}
        style={{ width: du(450), height: du(86), borderRadius: du(43), alignSelf: 'center', marginBottom: du(44) }}
        onPress={leave}
      />
    </TitledCard>
  );
}

const PICTURE = { width: du(180), height: du(170), ...centred } as const;
const GLOW = { position: 'absolute', width: du(180), height: du(180), opacity: 0.6 } as const;
