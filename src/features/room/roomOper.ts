import { BaseCtrl_IRoomOper } from '../../model/screenRecords';

/** The state of the room's screen, created anew each time it opens. */
export type RoomOper = InstanceType<typeof BaseCtrl_IRoomOper>;

export function newRoomOper(isOwner: boolean): RoomOper {
  const oper = new BaseCtrl_IRoomOper();
  oper.setData({ isOwner, isChatRoom: true, isOnVoiceRoom: true, isKickOutRoom: false });
  return oper;
}
