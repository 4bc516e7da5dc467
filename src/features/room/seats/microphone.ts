import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';

/** Changes at once, and back if the server refuses. */
export function setMicrophone(room: RoomDetailCtrl, seat: RoomSeatCtrl, micDisabled: number): void {
  const before = seat.micDisabled;
  seat.setData({ micDisabled });
  room.updateMicDisable({ accountId: seat.accountId, status: micDisabled }, undefined, () =>
    seat.setData({ micDisabled: before }),
  );
}
