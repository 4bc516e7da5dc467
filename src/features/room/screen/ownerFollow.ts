import { G, ke } from '../../../framework';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner } from '../../../model/rooms/roles';

const FOLLOWED = 1;
const UNKNOWN = FOLLOWED;

/** Whether the user follows the room's owner; shared by the header, the chat and prompts. */
class OwnerFollow extends ke.Emitter<{ followStatic: number }> {
  static override __className = 'G.OwnerFollow';
  /** The latest request; cleared when the state becomes known, so that its answer is ignored. */
  private asked?: Promise<number>;

  /** Until the server has answered, nobody is asked to follow. */
  load(room: RoomDetailCtrl): void {
    this.take(UNKNOWN);
    if (isOwner(room)) return;
    const asked = this.ask(room);
    this.asked = asked;
    void asked.then((status) => this.asked === asked && this.take(status));
  }
  async ask(room: RoomDetailCtrl): Promise<number> {
    const users = G.APIClient.getUsersInfo([room.ownerUid ?? ''], false);
    const [owner] = await users.catch(ke.regardless(() => []));
    return Number(owner?.userFollow ?? UNKNOWN);
  }
  take(followStatic: number): void {
    this.asked = undefined;
    this.setData({ followStatic });
  }
  follow(room: RoomDetailCtrl, done?: () => void, follow_entrance = '房间关注按钮'): void {
    // Marked at once: each further press during a slow answer would tell everybody again.
    this.take(FOLLOWED);
    const followed = () => {
      G.biCommunity.event('chatroom_follow', { follow_entrance, chatroom_id: room.id });
      ke.MSG.show(G.LANG.follow_success);
      done?.();
    };
    const failed = () => {
      // By now the state may be about the owner of the next party.
      if (G.roomDetailMgr.getCurRoomCtrl() === room) this.take(0);
    };
    G.accCtrl.followOwner({ followedUserId: room.ownerId, status: 1, sceneType: 1 }, followed, failed);
  }
}
export const ownerFollow = new OwnerFollow();
