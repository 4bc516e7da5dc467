import { G } from '../../framework';
import { isOwnId } from '../../model/account/own';
import type { Id } from '../../model/ids';
import { isPartyManager } from '../../model/rooms/roles';
import { GIFT_OWNER_SYS } from './places';

const CLICKS = ['', '送礼按钮', '礼物面板礼物点击', '礼物详情问号', '背包详情问号', '礼物面板背包查看'];
const AWARDS = [
  '',
  '动态卡片',
  '动态详情',
  '打赏榜',
  '角色守护',
  '视频播放页',
  '私聊',
  '语音房',
  '礼物榜',
  '私聊（匿名）',
];
const at = (labels: readonly string[], code: Id): string => labels[Number(code)] ?? '';
const isRoom = (place: string): boolean => place === GIFT_OWNER_SYS.voice_room;

/** Reports a press on a gift button in a room. */
export function reportVoiceChatGiftBI(click: number, place: string): void {
  const room = G.roomDetailMgr.getCurRoomCtrl();
  if (!isRoom(place) || !room) return;
  const roles = { is_creator: isOwnId(room.ownerId), is_admin: isPartyManager(room) };
  G.biCommunity.event('chatroom_click', { click_type: at(CLICKS, click), ...roles });
}
export function reportGiftRechargeBI(place: string): void {
  if (isRoom(place)) G.biCommunity.event('recharge_click', { recharge_position: '语音房送礼面板' });
}
export function reportGiftRewardOrSendBI(itemId: Id, receiver: Id | undefined, count: Id, award: Id): void {
  G.biCommunity.event('award', {
    item_id: itemId,
    award_uid: receiver,
    award_count: count,
    award_position: at(AWARDS, award),
    award_type: Number(count) > 1 ? '赠送多个礼物' : '赠送单个礼物',
  });
}
/** Reports the relation between giver and receiver; game characters have none. */
export async function reportCloseness(accountId?: Id): Promise<void> {
  if (!accountId) return;
  const known = G.getIntimacyRelationInfoFromCache(accountId);
  const relation = known.accountId ? known : await G.getIntimacyRelationInfoWith(accountId);
  G.biCommunity.event('award', { relation_id: relation.relationId, relation_type: relation.intimacyType });
}
