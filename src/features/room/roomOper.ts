import { BaseCtrl_IRoomOper } from '../../model/screenRecords';

/** What the room's screen knows of itself; each opening makes its own. */
export type RoomOper = InstanceType<typeof BaseCtrl_IRoomOper>;

/** No game of luck is being shown on a seat. */
export const IDLE = { partyMoraIndex: 4, partyDeicIndex: 9 } as const;

export function newRoomOper(isOwner: boolean): RoomOper {
  const oper = new BaseCtrl_IRoomOper();
  oper.setData({ isOwner, isChatRoom: true, isOnVoiceRoom: true, isKickOutRoom: false, ...IDLE });
  return oper;
}
