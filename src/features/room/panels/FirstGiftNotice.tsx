import type { ReactNode } from 'react';
import { Pressable } from 'react-native';
import { G } from '../../../framework';
import { type Dlg, Image, Text, View } from '../../../framework/rx';
import { Button } from '../../../ui';
import { fill } from '../../../ui/layout';
import { openDialog } from '../../../ui/panels';
import { usePartyPanel } from './ActionSheet';

interface Props {
  onGiftPress?: () => void;
}
/** Tells users about the first wearable item that they receive: it is in their backpack. */
function Notice({ onGiftPress, panel }: Props & { panel: Dlg }): ReactNode {
  const close = () => panel.close();
  usePartyPanel(close);
  const open = () => {
    G.biCommunity.event('backpack_click', { entrance: '首次收礼背包引导' });
    panel.close(onGiftPress);
  };
  return (
    <View role="dialog" style="CPartyDlgOnRecvFirstGift_Container">
      <Pressable aria-hidden tabIndex={-1} style={fill} onPress={close} />
      <View style="CPartyDlgOnRecvFirstGift_Body">
        <Image source="task_receive_modal_top_gift" resizeMode="contain" style="CPartyDlgOnRecvFirstGift_Img" />
        <Text style="CPartyDlgOnRecvFirstGift_Text">{G.LANG.go_backpack}</Text>
        <Button title={G.LANG.party_newcomer_btn_pay_done} style="CPartyDlgOnRecvFirstGift_Button" onPress={open} />
      </View>
    </View>
  );
}

export const FirstGiftNotice = Object.assign(Notice, {
  show(props: Props): Dlg {
    return openDialog(Notice, props, { shadeDisabled: true });
  },
});
