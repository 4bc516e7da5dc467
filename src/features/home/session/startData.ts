import { G, ke } from '../../../framework';
import { NUMBER_FONT } from '../../../ui/texts/numberFont';

/** Asks whether the phone has the font for numbers. */
function askForNumberFont(): void {
  ke.AC.sdk.run(ke.AC.API.queryFont, { fontFamily: NUMBER_FONT }, (error, answer) => {
    if (ke.isError(error) || ke.OBJ.getValue(answer, 'status') !== 1) return;
    const { supportFamilyArr = [] } = G.bizInfoCtrl.data;
    G.bizInfoCtrl.setData({ supportFamilyArr: [...supportFamilyArr, NUMBER_FONT] });
  });
}

/** Loads the data that all tabs need. Failed requests are repeated where the data is shown. */
export function loadStartData(): void {
  const quietly = [{}, undefined, ke.quietly] as const;
  G.fetchDiscover();
  G.roomDetailMgr.receiveInitListNew(undefined, ke.quietly);
  G.adInfoMgr.getList({});
  G.packageMgr.receiveList(...quietly);
  G.roomBgInfoMgr.receiveList(undefined, ke.quietly);
  G.postTipMgr.receiveList(...quietly);
  G.walletMgr.receiveList(...quietly);
  G.actBoxDlyMgr.receiveList(...quietly);
  G.taskMgr.receiveList(...quietly);
  G.groTaskMgr.receiveList(...quietly);
  G.gradeMgr.receiveList(...quietly);
  G.rechargeMgr.receiveList(...quietly);
  G.exchangeMgr.receiveList(...quietly);
  G.roomImageAudCtrl.refresh();
  G.chatShortcutMgr.init(undefined, ke.quietly);
  askForNumberFont();
}
