import { TALKING } from '../../data/config/rooms';
import { G } from '../../framework';
import type { Id } from '../../model/ids';

/** Enters the room of another user; `whenInside` runs after the user has joined, for the statistics. */
export function joinParty(roomId: Id, whenInside?: () => void): void {
  const onEntered = () => {
    whenInside?.();
    const { id: chatroom_id, type, lang, playWay } = G.roomDetailMgr.getCurRoomCtrl()?.data ?? {};
    G.biCommunity.event('chatroom_access', {
      chatroom_id,
      party_type: type === TALKING ? '聊天房' : '玩法房',
      entrance: '聊天页派对引流入口',
      chatroom_lang: G.LangUtils.getLocalLanguage(lang),
      play_type: playWay?.name || G.LANG.party_chat,
      playtype_id: playWay?.id ?? '',
    });
  };
  G.enterParty(roomId, { onEntered });
}
