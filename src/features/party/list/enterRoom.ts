import { G, ke } from '../../../framework';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';

const PARTNER_GAME = 2;
const PARTNER_GAME_ID = 139;
const FOLLOWED_TAB = 0;

function tellEntry(room: RoomDetailCtrl, tapIndex: number): void {
  const { playWay } = room;
  G.biCommunity.event('chatroom_access', {
    chatroom_id: room.id,
    party_type: room.gameType,
    chatroom_lang: G.LangUtils.getLocalLanguage(room.lang),
    play_type: playWay?.name || '交友',
    playtype_id: playWay?.id ?? '',
    entrance: tapIndex === FOLLOWED_TAB ? '关注页' : '派对首页',
  });
}

let isEntering = false;

/** From a card into the room. A second press while the first is on its way does nothing. */
export function enterRoom(room: RoomDetailCtrl, tapIndex: number): void {
  if (room.type === PARTNER_GAME) {
    G.biCommunity.event('visit_game', { visit_source: '派对Tab' });
    G.enter139Game?.({ appId: PARTNER_GAME_ID }, { joinType: '2', joinValue: String(room.jumpId) });
    return;
  }
  if (!G.VerCompatibilityUtil.checkTxMediaEnable()) return void G.modal.show('appUpdate', { type: 2 });
  if (isEntering) return;
  isEntering = true;
  const end = (): void => {
    isEntering = false;
  };
  const accountId = G.accCtrl.id;
  const refused: ke.OnError = ({ code, param }) => {
    end();
    ke.MSG.show(code, param);
    // The list shows a room that has ended, or that is closed to this user.
    ke.emitter.emit('PARTY_UPDATE_PARTIAL_DATA');
  };
  const enter = (): void =>
    G.roomDetailMgr.enter(
      { roomId: room.id, accountId },
      () => {
        end();
        const entered = G.roomDetailMgr.getCurRoomCtrl();
        if (!entered) return;
        const isOwner = String(entered.ownerId) === String(accountId);
        G.VoiceManager?.[isOwner ? 'createRoom' : 'enterRoom']?.(entered.code, accountId);
        tellEntry(room, tapIndex);
        G.moduleMgr.navigate('VoiceRoom', { param: { data: entered } });
      },
      refused,
    );
  G.roomDetailMgr.enterCheck({ roomId: room.id, accountId }, () => leaveOthers(room, enter, end), refused);
}

/** The room that the user is in comes to its end first, unless it is their own. */
function leaveOthers(next: RoomDetailCtrl, enter: () => void, end: () => void): void {
  const current = G.roomDetailMgr.getCurRoomCtrl();
  const isFree = !current || current.id === next.id || String(current.ownerId) === String(G.accCtrl.id);
  if (isFree || !G.VoiceManager?.leaveRoom) return enter();
  G.VoiceManager.leaveRoom(current, enter);
  end();
}
