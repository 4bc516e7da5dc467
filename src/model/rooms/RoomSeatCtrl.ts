import { ke } from '../../framework';
import { isSame } from '../ids';
import { recordCtrl } from '../recordClass';
import type { RoomDetailCtrl } from './RoomDetailCtrl';

/** Voice detection flickers, so a change counts only this long after the last one. */
const STEADY_MS = 500;

/** One seat: a user's id, -1 if locked, nothing if free. */
export class RoomSeatCtrl extends recordCtrl('IRoomSeatInfo') {
  static __className = 'G.RoomSeatCtrl';
  private heardAt?: number;
  updateEnable(accountId: number): void {
    this.setData({ accountId });
  }
  updateSpeakingStatus(flag: boolean | number): void {
    const speaking = flag ? 1 : 0;
    const now = ke.DATE.now();
    const isFirst = this.heardAt === undefined;
    const isChange = speaking !== this.speaking;
    if (!isFirst && isChange && now - (this.heardAt ?? 0) < STEADY_MS) return;
    this.heardAt = now;
    if (isFirst || isChange) this.setData({ speaking });
  }

  // For code outside this repository

  isActive(room?: RoomDetailCtrl): boolean {
    if (!room || room.destroyed || this.destroyed) return false;
    return isSame(this.accountId, room.ownerId) || !!room.seats?.some((id) => isSame(id, this.accountId));
  }
}

export class RoomTopAccCtrl extends recordCtrl('IRoomTopAcc') {
  static __className = 'G.RoomTopAccCtrl';
}
