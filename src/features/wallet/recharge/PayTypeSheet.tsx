import { type ReactNode, useEffect, useState } from 'react';
import { worded } from '../../../data';
import { ke } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { debounce } from '../../../model/debounce';
import { Button, du, getBottomSpace, ListRow, SheetHandle, SlidingPanel } from '../../../ui';
import { GREY_800 } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import { SHEET_BOX, text } from '../look';
import { formatPrice } from './currencies';

/** Payment methods by the SDK's names; the number is sent with the order. */
const WAYS = {
  wxmweb: { type: 1, title: '微信', icon: 'recharge_wechat' },
  alipaywap: { type: 2, title: '支付宝', icon: 'recharge_alipay' },
  wx: { type: 3, title: '微信', icon: 'recharge_wechat' },
  zhifubao: { type: 4, title: '支付宝', icon: 'recharge_alipay' },
} as const;
const FIRST = 1;
const BURST_MS = 500;

interface PayTypeSheetProps {
  visible: boolean;
  onClose: () => void;
  money: number;
  /** The currency symbol. */
  tag: string;
  cb: (payType: number) => void;
}

/** Selects a payment method. */
export function PayTypeSheet({ visible, onClose, money, tag, cb }: PayTypeSheetProps): ReactNode {
  const [methods] = useState(() => {
    const { payTypes = [] } = (ke.AC.sdk.getPayInfo() ?? {}) as { payTypes?: string[] };
    return payTypes.flatMap((name) => WAYS[name as keyof typeof WAYS] ?? []);
  });
  const [chosen, choose] = useState<number>(methods[0]?.type ?? FIRST);
  const [latest] = useState({ cb, chosen });
  Object.assign(latest, { cb, chosen });
  const [confirm] = useState(() => debounce(() => latest.cb(latest.chosen), BURST_MS, false));
  useEffect(() => (visible ? confirm.cancel : undefined), [visible, confirm]);
  return (
    <SlidingPanel type="vertical" open={visible} close={onClose} boxStyle={SHEET_BOX}>
      <SheetHandle close={onClose} />
      <Text style={{ ...text(44, GREY_800, '600'), marginBottom: du(36) }}>
        {tag} <Text style={{ fontSize: du(60) }}>{formatPrice(money)}</Text>
      </Text>
      <View role="radiogroup" style={{ width: '100%' }}>
        {methods.map(({ type, title, icon }) => (
          <ListRow
            key={type}
            content={worded(title)}
            leftIcon={<Image source={icon} resizeMode="contain" style={{ width: du(45), height: du(39) }} />}
            rightIcon={<Mark isOn={type === chosen} />}
            isChosen={type === chosen}
            onPress={() => choose(type)}
          />
        ))}
      </View>
      <Button
        title={worded('确认支付')}
        look="vivid"
        style={{
          width: '90%',
          height: du(96),
          borderRadius: du(48),
          marginTop: du(50),
          marginBottom: getBottomSpace() + du(30),
        }}
        onPress={confirm}
      />
    </SlidingPanel>
  );
}

const Mark = ({ isOn }: { isOn: boolean }): ReactNode => (
  <View style={[MARK, isOn && { borderColor: '#955FF9', backgroundColor: '#955FF9' }]}>
    {isOn && <Image source="choose_white" resizeMode="contain" style={{ width: du(24), height: du(24) }} />}
  </View>
);
const MARK = {
  width: du(40),
  height: du(40),
  borderRadius: du(20),
  borderWidth: du(3),
  borderColor: '#D8D8D8',
  ...centred,
} as const;
