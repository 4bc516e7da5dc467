import { type ReactNode, useRef } from 'react';
import { G, ke } from '../../../framework';
import { type Dlg, Image, type Panel, Text, type Tray, useData, View } from '../../../framework/rx';
import { gameName } from '../../../model/rooms/miniGames';
import { Button, ButtonShell } from '../../../ui';
import { PaleFoot } from '../../../ui/device/DarkPage';
import { openDialog } from '../../../ui/panels';
import { useOnce } from '../../../ui/useOnce';
import { offerRecharge } from './offerRecharge';

interface Purchase {
  /** In diamonds. */
  exchangeMoney: number;
  appId: string;
  orderNo: string;
  gradeId: number | string;
  /** Answers the game: 1 paid, 0 refused, -1 cancelled. */
  cb: (error?: unknown, result?: unknown) => void;
}
const REFUSED = 0;
const UNWANTED = -1;

/** Confirms a purchase in a game, paid in diamonds. */
function Buy({ param, panel }: { param: Purchase; panel: Dlg }): ReactNode {
  const { exchangeMoney, appId, orderNo, gradeId, cb } = param;
  useData(G.accCtrl, ['dmd']);
  const state = useRef<'open' | 'paying' | 'answered'>('open');
  const answer = (error?: unknown, result: unknown = {}): void => {
    if (state.current === 'answered') return;
    state.current = 'answered';
    cb(error, result);
  };
  useOnce(() => () => {
    if (state.current === 'open') answer(UNWANTED);
  });

  const { LANG } = G;
  const diamonds = Number(G.accCtrl.data.dmd ?? 0);
  const buy = (): void => {
    if (exchangeMoney > diamonds) return offerRecharge(exchangeMoney);
    if (state.current !== 'open') return;
    state.current = 'paying';
    ke.waitFor(
      (...answered) => G.gameYYWZMgr.MARecharge({ appId, orderNo, gradeId }, ...answered),
      () => {
        ke.MSG.show(LANG.party_newcomer_popup_pay_done);
        panel.close();
        answer(undefined, 1);
      },
      () => {
        panel.close();
        answer(REFUSED);
      },
    );
  };
  return (
    <View style={{ width: '100%', height: '100%' }}>
      <ButtonShell aria-label={LANG.cancel} style={{ flex: 1 }} onPress={() => panel.close()} />
      <View role="dialog" style="CGame_Recharge_drawer">
        <View style="CGame_Recharge_drawer_line" />
        <Text style="CGame_Recharge_title">{gameName(appId)}</Text>
        <View style="CGame_Recharge_money_box">
          <Text style="CGame_Recharge_money">{exchangeMoney}</Text>
          <Image source="dy/item/00004.png" style="CGame_Recharge_image" />
        </View>
        <Text style="CGame_Recharge_remainMoney">
          {`${LANG.surplus}${G.convertNum(diamonds)} ${ke.STR.plural(LANG.diamond_text, diamonds)}`}
        </Text>
        <Button look="answer" title={LANG.confirm_purchase} style="CGame_Recharge_btn" onPress={buy} />
      </View>
    </View>
  );
}

export const PurchaseDialog = Object.assign(Buy, {
  show(props: { param: Purchase; tray?: Tray<Panel> }): Dlg {
    return openDialog(Buy, props, { tray: props.tray, bgColor: 'rgba(0,0,0,.46)', Before: PaleFoot });
  },
});
