import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { G } from '../../../framework';
import type { Id } from '../../../model/ids';

/** A room in the search results. */
export interface FoundRoom {
  id: Id;
  name: string;
  /** The part of the name that matches. */
  highLightName?: string;
  /** 0 a party, 1 a room of the partner game. */
  roomType?: number;
  createAccountId?: Id;
  nickname?: string;
  cover?: string;
  headImage?: string;
  createHeadImage?: string;
  sex?: number;
  lang?: string;
  classificationName?: string;
  classificationId?: Id;
  gameType?: Id;
  roomUserNum?: number;
  playType?: number;
  customFlag?: number;
  roomCustomPlayDto?: { name?: string };
  jumpId?: Id;
  gameLvl?: number;
  /** For game rooms: 2 with voice chat. */
  type?: number;
  maxUserCount?: number;
  status?: number;
}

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
