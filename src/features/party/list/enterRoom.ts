import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { ROOM_TYPE } from '../../../data/config/rooms';
import { G } from '../../../framework';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { offerUpdate } from '../../../ui/community/offerUpdate';

const FOLLOWED_TAB = 0;

/** Enters the room of a card. */
export function enterRoom(room: RoomDetailCtrl, tapIndex: number): void {
  if (room.type === ROOM_TYPE.partnerGame) {
    G.biCommunity.event('visit_game', { visit_source: '派对Tab' });
    return G.enter139Game({ appId: PARTNER_GAME }, { joinType: '2', joinValue: String(room.jumpId) });
  }
  if (!G.VerCompatibilityUtil.checkTxMediaEnable()) return offerUpdate();
  if (room.id === undefined) return;
  const { playWay } = room;
  const onEntered = () =>
    G.biCommunity.event('chatroom_access', {
      chatroom_id: room.id,
      party_type: room.gameType,
      chatroom_lang: G.LangUtils.getLocalLanguage(room.lang),
      play_type: playWay?.name || G.LANG.party_chat,
      playtype_id: playWay?.id ?? '',
      entrance: tapIndex === FOLLOWED_TAB ? '关注页' : '派对首页',
    });
  G.partyMgr.enterRoom(room.id, { onEntered });
}
