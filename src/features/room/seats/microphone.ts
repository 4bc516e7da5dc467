import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';

/** It changes at once; should the server refuse, it is as before. */
export function setMicrophone(room: RoomDetailCtrl, seat: RoomSeatCtrl, micDisabled: number): void {
  const before = seat.micDisabled;
  seat.setData({ micDisabled });
  room.updateMicDisable({ accountId: seat.accountId, status: micDisabled }, undefined, () =>
    seat.setData({ micDisabled: before }),
  );
}
