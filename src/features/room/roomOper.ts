import { BaseCtrl_IRoomOper } from '../../model/screenRecords';

/** The state of the room's screen, created anew each time it opens. */
export type RoomOper = InstanceType<typeof BaseCtrl_IRoomOper>;

/** The values while no dice or finger game is shown on a seat. */
export const IDLE = { partyMoraIndex: 4, partyDeicIndex: 9 } as const;

export function newRoomOper(isOwner: boolean): RoomOper {
  const oper = new BaseCtrl_IRoomOper();
  oper.setData({ isOwner, isChatRoom: true, isOnVoiceRoom: true, isKickOutRoom: false, ...IDLE });
  return oper;
}
