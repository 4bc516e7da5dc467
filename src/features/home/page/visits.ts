import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import type { Id } from '../../../model/ids';
import type { ShownUser } from '../../../ui';

/** Old records contain the text "null". */
export const isSet = (id: Id | null | undefined): id is Id => !!id && id !== 'null';

export function visitRoom(roomId: Id | null | undefined): void {
  if (!isSet(roomId)) ke.MSG.show(G.LANG.user_left_the_party);
  else if (G.enterParty) G.enterParty(roomId);
  else G.moduleMgr.navigate('VoiceRoom');
}

/** The lists of this tab contain only the room's number; avatars need the activity in the room to show their ring. */
export function headOf(user: AccountInfoCtrl): ShownUser {
  const { roomId, accountId, headImage, headFrame, nickname, accountType } = user.data;
  return {
    accountId,
    headImage,
    headFrame,
    nickname,
    accountType,
    ...(isSet(roomId) && { voiceRoomBehave: { roomId } }),
  };
}
