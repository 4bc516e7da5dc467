import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { SCENE } from '../../../data/config/scenes';
import { G, ke } from '../../../framework';
import { UserAcquisitionUtil } from '../../../model/account/UserAcquisitionUtil';

interface Target {
  appId?: number | string;
  /** The calling page, for the statistics. */
  from?: string;
}

/** Opens the partner game, after leaving a voice room and checking name and age. */
export function enter139Game(
  { appId, from }: Target,
  options?: Record<string, unknown> | null,
  done: (error?: unknown) => void = () => {},
): void {
  G.miniAppOptions = Object.assign(options ?? {}, { openData: G.attribution ?? {} });
  ke.send('ON_SOULCARD_CLOSE', { from: 1 });
  const open = (): void => {
    // A guardian may have turned on the teenager mode during the questions below.
    if (G.accCtrl.data.teenagerModeOpen) return void ke.MSG.show(G.CFG_ID.c_msgCode.NOT_FOR_TEENAGERS);
    ke.MA.mgr.notify('show', options ?? {});
    ke.send('show_mini_container', { show: true, appId, from });
    done();
  };
  G.partyJudge({ appId: PARTNER_GAME }, () => {
    if (G.CheckRealNameAuthentication(SCENE.game, '游戏', open)) {
      if (G.CheckIsAdult()) open();
      else G.getAntiAddictionTime(open);
      return;
    }
    const { flowDetail } = UserAcquisitionUtil;
    if (flowDetail?.inFlow) flowDetail.stucked = true;
  });
}
