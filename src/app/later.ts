import type { RecordOf } from '../data/records';
import type { ke } from '../framework';
import type { AccountInfoCtrl } from '../model';

interface ShowsUsers {
  getAccountInfoCtrl(accountId: number | string): AccountInfoCtrl | undefined;
}

/** Names that features not built yet will publish; each leaves this list when its door exports it. */
export interface Later {
  rankingMgr?: ShowsUsers;
  postListMgr?: ShowsUsers;
  roomDetailMgr?: { getCurRoomCtrl(): ke.Emitter<RecordOf<'IRoomDetail'>> | undefined };
  CMiniApp_isOnline?: number;
  CMiniApp_Float?: number;
  CMiniApp_JumpRouterName?: string;
}
