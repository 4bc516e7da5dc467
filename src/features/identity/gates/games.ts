import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { G, ke } from '../../../framework';
import { SwitchValue } from './rules';

const BLOCK_DELAY_MS = 100;
/** During the last seconds of today's play time a countdown is shown. */
const LAST_S = 600;
const MINUTE_S = 60;

/** Allows minors to play within their daily time. */
export function getAntiAddictionTime(goOn: () => void): void {
  const rule = G.magameCommonSwitch[PARTNER_GAME]?.antiAddictionType ?? SwitchValue.OFF;
  if (rule === SwitchValue.OFF) return goOn();
  if (G.accCtrl.data.credentialsNumber) G.biCommunity.event('game_restrictions');
  const decide = () => {
    const left = Number(G.dataInfoCtrl.data.antiAddictionTime);
    if (left === 0) {
      const action = () => void ke.setTimeout(() => ke.send('EnterGameBlocked'), BLOCK_DELAY_MS);
      const isShowClose = rule === SwitchValue.NOT_FORCE_ON;
      ke.MSG.show({ type: 'Anti_Addiction' }, { info: { action }, isShowClose, onClose: goOn });
    } else if (left > 0 && left <= LAST_S) {
      const time = left >= MINUTE_S ? G.LANG.minute : G.LANG.second;
      ke.MSG.show({ type: 'Anti_Addiction_002' }, { info: { num: left, time, action: goOn, isEnterGame: true } });
    } else goOn();
  };
  ke.waitToSee((...answered) => G.gameRoomDetailMgr.getAntiAddictionTime(...answered), decide, ke.regardless(goOn));
}
