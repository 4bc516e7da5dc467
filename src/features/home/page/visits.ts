import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';

/** Old records say "null" for nothing. */
export const isSet = (id: Id | null | undefined): id is Id => !!id && id !== 'null';

/** The partner game is open to testers, and to everybody while the server says so. */
export function isGameOpen(): boolean {
  const { commonSwitch } = G.dataInfoCtrl.data;
  return !!G.accCtrl.data.whileUser || (!!commonSwitch && Reflect.get(commonSwitch, 'disableGame_YYWZ') !== 1);
}

export function visitRoom(roomId: Id | null | undefined): void {
  if (!isSet(roomId)) ke.MSG.show(G.LANG.user_left_the_party);
  else if (G.handleToVoiceRoomActivity) G.handleToVoiceRoomActivity(roomId);
  else G.moduleMgr.navigate('VoiceRoom');
}

export function visitPerson(userId: Id | undefined): void {
  if (userId === undefined) return;
  G.accCtrl.getUserInfo(userId, 'normal', (ctrl) => G.moduleMgr.push('CPersonalPage', { param: { userId, ctrl } }));
}
