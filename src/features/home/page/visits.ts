import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';

/** Old records say "null" for nothing. */
export const isSet = (id: Id | null | undefined): id is Id => !!id && id !== 'null';

export function visitRoom(roomId: Id | null | undefined): void {
  if (!isSet(roomId)) ke.MSG.show(G.LANG.user_left_the_party);
  else if (G.handleToVoiceRoomActivity) G.handleToVoiceRoomActivity(roomId);
  else G.moduleMgr.navigate('VoiceRoom');
}
