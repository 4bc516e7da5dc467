import { PARTNER_GAME } from '../../../data/config/partnerGame';
import type { FoundRoom } from '../../../data/requests/parties';
import { G } from '../../../framework';

export function enterFound(room: FoundRoom, entrance: string): void {
  G.biCommunity.event('chatroom_access', {
    chatroom_id: room.id,
    party_type: room.gameType,
    chatroom_lang: G.LangUtils.getLocalLanguage(room.lang),
    play_type: room.classificationName,
    playtype_id: room.classificationId ?? '',
    entrance,
  });
  G.enterParty(room.id);
}
export function playFound({ jumpId }: FoundRoom): void {
  G.biCommunity.event('visit_game', { visit_source: '搜索结果页' });
  G.enter139Game({ appId: PARTNER_GAME }, { joinType: '2', joinValue: String(jumpId) });
}
