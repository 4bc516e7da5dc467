import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';

/**
 * Turns a microphone on or off: the seat changes at once, and back if the server refuses. Recording follows the seat
 * (`useOwnSeat.ts`).
 */
export function switchMicrophone(room: RoomDetailCtrl, seat: RoomSeatCtrl, isOn: boolean): void {
  const before = seat.micDisabled;
  const micDisabled = isOn ? 0 : 1;
  seat.setData({ micDisabled });
  room.updateMicDisable({ accountId: seat.accountId, status: micDisabled }, undefined, () =>
    seat.setData({ micDisabled: before }),
  );
}
