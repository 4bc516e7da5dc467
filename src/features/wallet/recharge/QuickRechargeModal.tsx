import { type ReactNode, useEffect, useState } from 'react';
import { labelled } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { Text, useData } from '../../../framework/rx';
import { SheetHandle, SlidingPanel } from '../../../ui';
import { GREY_550, GREY_800 } from '../../../ui/colours';
import { Reason, SHEET_BOX, text } from '../look';
import { RechargeAmountGrid } from './RechargeAmountGrid';

interface QuickRechargeModalProps {
  visible?: boolean;
  onClose: () => void;
  /** The package that covers the missing amount. */
  amountId?: number | string;
  reason?: string;
}

/** Buys diamonds without leaving the current screen. */
export function QuickRechargeModal({ visible = false, onClose, amountId, reason }: QuickRechargeModalProps): ReactNode {
  const [isPaying, setPaying] = useState(false);
  useData(G.accCtrl, ['dmd']);
  useEffect(() => G.walletMgr.receiveList({}, undefined, ke.quietly), []);
  const close = () => {
    if (!isPaying) onClose();
  };
  const { dmd = 0 } = G.accCtrl.data;
  return (
    <SlidingPanel type="vertical" open={visible} close={close} back={onClose} boxStyle={SHEET_BOX}>
      <SheetHandle close={close} />
      <Text role="heading" style={text(34, GREY_800, '600')}>
        {G.LANG.recharge_diamond}
      </Text>
      <Reason text={reason} />
      <Text style={{ ...text(26, GREY_550), marginTop: 6 }}>
        {labelled(G.LANG.recharge_balance, `${dmd} ${ke.STR.plural(G.LANG.diamond_text, dmd)}`)}
      </Text>
      <RechargeAmountGrid amountId={amountId} rechargeing={setPaying} onClose={onClose} />
    </SlidingPanel>
  );
}
