import { EXIT } from '../../../data/config/rooms';
import { CFG_ID } from '../../../data/messages';
import type { RecordOf } from '../../../data/records';
import { ROOM_CHAT } from '../../../data/requests/parties';
import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isOwnId } from '../../../model/account/own';
import { type Id, isSame } from '../../../model/ids';
import { recordCtrl } from '../../../model/recordClass';
import type { GameRoomDetailCtrl } from '../../../model/rooms/games';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { type End, endVisit, removalIn } from '../entry/visit';
import { type Content, parseContent } from './content';

/** A message of a room, on its way to the records that it changes. */
export interface RoomRecord {
  messageType?: string;
  messageContent?: unknown;
  messageSender?: string;
  messageRecipient?: Id;
  messageId?: string;
  timestamp?: number;
  data?: unknown;
}
type Room = RoomDetailCtrl;
type Data = Record<string, unknown>;

export const SERVICE_NOTICE = 'VOICECHAT_SERVICE_NOTICE';
const PULL_DELAY_MS = 5000;
const FOR_SENDER_TOO = ['VOICECHATROOM_GIFT', 'INTIMACY_TYPE_UPDATE'];
const MSG = {
  roomOffline: CFG_ID.c_msgCode.OFFLINE_VOICE_ROOM,
  hostBanned: CFG_ID.c_msgCode.PARTY_BAN_NOTICE_1,
  userBanned: CFG_ID.c_msgCode.PARTY_BAN_NOTICE_3,
  roomClosed: CFG_ID.c_msgCode.PARTY_BAN_NOTICE_4,
} as const;

/** The field of a user that each type of change sets. */
const ACCOUNT_CHANGES: Readonly<Record<number, readonly [from: string, to: keyof RecordOf<'IAccountInfo'>]>> = {
  1: ['headFrame', 'headFrame'],
  2: ['voiceRoomBehave', 'voiceRoomBehave'],
  3: ['headImage', 'headImage'],
  4: ['headFrame', 'headFrame'],
  6: ['nickName', 'nickname'],
  7: ['remarkName', 'remarkName'],
  8: ['gameUserBehaviorVo', 'gameUserBehaviorVo'],
};
/** Empty if the user has left the room or game. */
const PLACES = ['voiceRoomBehave', 'gameUserBehaviorVo'];
const FRAME_ENDED = 4;
const CHANGE_OF: Readonly<Record<string, number>> = {
  G_CHANGE_HEADIMG: 1,
  G_CHANGE_ROOMBEHAVE: 2,
  G_CHANGE_HEADPIC: 3,
  G_CHANGE_HEADIMG_END: FRAME_ENDED,
  G_CHANGE_NICKNAME: 6,
  update_game_behavior: 8,
};

/** Converts an ISO time to a readable one; others, which may end with a time zone, stay as they are. */
const readableTime = (time: unknown): string =>
  String(time ?? '')
    .replace(/(\d)T(?=\d)/, '$1 ')
    .replace(/\.\d{3}/, '');

/** The ids of a room's administrators, by rank. */
const idsByRank = (admins: Content['adminList']): number[] | null =>
  admins?.length ? ke.ARR.sort([...admins], ['sort']).map(({ accountId }) => Number(accountId)) : null;

function removeFromParty({ targetAccountId }: Content, room: Room, how: End): void {
  room.forgetSeatOf(targetAccountId);
  if (isOwnId(targetAccountId)) endVisit(room, how);
}

type Take = (content: Content, room: Room) => void;

const gift: Take = (content, room) => room.updateExcitingInfoMapOnGift(content);
/** How each kind of message changes the current room. */
const CHANGES: Readonly<Record<string, Take>> = {
  ROOM_INFO_UPDATE({ data }, room) {
    if (isSame(data?.id, room.id)) room.setData(data);
  },
  // On phones the voice service reports this itself.
  ROOM_CLOSED: (_content, room) => endVisit(room, { reason: EXIT.closed }),
  ROOM_EXCITING_INFO_UPDATE: ({ accountId = 0, newExcitingValue = 0 }, room) =>
    room.updateExcitingInfoMap(accountId, newExcitingValue),
  CHANGE_ROOM_TYPE({ data, seatInfoMap = {} }, room) {
    if (!isSame(data?.roomId, room.id)) return;
    const kept = Object.entries(seatInfoMap).map(([id, seat]) => [id, isSame(id, room.ownerId) ? seat : null]);
    room.setData({ gameType: Number(data?.gameType), seatInfoMap: Object.fromEntries(kept) });
  },
  START_ROOM_GAME({ roomId, data }, room) {
    if (isSame(roomId, room.id)) room.setData({ gameTypeStatus: Number(data?.gameTypeStatus) });
  },
  ROOM_MUSIC_UPDATE({ data }, room) {
    if (!data || !isSame(data.roomId, room.id)) return;
    if (data.isRemove === 1) G.musicCtrl.clearData();
    else G.musicPlayerInfoCtrl.setData(data);
    // The list may have changed as well; the owner's phone updates its own.
    if (!isOwnId(room.ownerId)) ke.send('musicCollect');
  },
  MANAGE_UPDATE_ROOM_MUSIC({ roomId, data }, room) {
    if (isSame(roomId, room.id)) room.setData({ isBanMusic: Number(data?.isBanMusic) });
  },
  ROOM_USER_BID_SPEAK({ data: { forbidAccountId, forbidTime, roomId } = {} }) {
    if (isOwnId(forbidAccountId)) G.dataInfoCtrl.setData({ forbidAccountId, forbidTime, roomId });
  },
  ROOM_ADMIN_ISBAN({ data }) {
    if (isOwnId(data?.accountId)) ke.MSG.show(MSG.hostBanned, { releasetime_1: readableTime(data?.endTime) });
    else if (!G.accCtrl.data.isUserAdmin) ke.MSG.show(MSG.roomClosed);
  },
  ROOM_USER_ISBAN({ data }) {
    if (!isOwnId(data?.accountId)) return;
    G.dataInfoCtrl.setData({ partyUserBan: 1 });
    ke.MSG.show(MSG.userBanned, { releasetime_3: readableTime(data?.endTime) });
  },
  INTIMACY_TYPE_UPDATE({ data = {} }, room) {
    const { roomId, accountId = 0, targetAccountId = 0, updateType = 0, intimacyType } = data;
    if (isSame(roomId, room.id)) room.updateIntimacyStateInfo(accountId, targetAccountId, updateType, intimacyType);
  },
  VOICECHATROOM_GIFT: gift,
  VOICE_ROOM_BLIND_BOX_GIFT: gift,
  BLIND_BOX_GIFT_FLOATING_SCREEN: gift,
  VOICE_ROOM_BLIND_BOX_SURPRISE_GIFT: gift,
  ROOM_ADMIN_UPDATE({ roomId, adminList }, room) {
    if (isSame(roomId, room.id)) room.setData({ admins: idsByRank(adminList) ?? [] });
  },
  ROOM_KICKED: (content, room) => removeFromParty(content, room, removalIn(room, content)),
  ROOM_ADD_BLACK: (content, room) => removeFromParty(content, room, { reason: EXIT.removed }),
};
/** Kinds that are also shown in the chat. */
const ON_SCREEN: ReadonlySet<string> = new Set([
  'VOICECHAT_GROUP_MESSAGE',
  'VOICECHAT_GROUP_MESSAGE_JOIN',
  'VOICECHAT_GROUP_BAN_SPEAK_MSG',
  'VOICECHAT_SUPER_WARNING_MESSAGE',
  'VOICECHATROOM_CHANGE_LVL',
  'GUESS',
  'VOICECHATROOM_GIFT',
  'VOICE_ROOM_BLIND_BOX_GIFT',
  'BLIND_BOX_GIFT_FLOATING_SCREEN',
  'VOICE_ROOM_BLIND_BOX_SURPRISE_GIFT',
  'ROOM_ADMIN_UPDATE',
  'ROOM_KICKED',
  'ROOM_ADD_BLACK',
]);

/** How each kind of message changes the room of a mini-game. */
const GAME_CHANGES: Readonly<Record<string, (room: GameRoomDetailCtrl, data: never) => void>> = {
  GAME_ROOM_INFO_UPDATE: (room, data: object) => room.setData(data),
  GAME_ROOM_UPDATE_MEMBER_INFO: (room, data: Parameters<typeof room.updateMemberInfo>[0]) =>
    room.updateMemberInfo(data),
  GAME_ROOM_KICKED_MEMBER_INFO: (room, data: Parameters<typeof room.kickMemberInfo>[0]) => room.kickMemberInfo(data),
};

/** Applies messages and notices about rooms to the records. */
export class ImInfoCtrl extends recordCtrl('imInfo', ROOM_CHAT) {
  static __className = 'G.ImInfoCtrl';
  private pull?: ke.Timer;

  handleImGroupChatMessage(record: RoomRecord, kind: string, sender: string | null, ownUid?: Id): void {
    if (record.timestamp) G.dataInfoCtrl.setData({ syscRoomTime: record.timestamp });
    if (!isSame(sender, ownUid) || FOR_SENDER_TOO.includes(kind)) this.handleGrpChat(kind, record);
  }
  handleGrpChat(kind: string, record: RoomRecord): void {
    const accountChange = CHANGE_OF[kind];
    if (accountChange) return this.updateAccountMap((record.data ?? {}) as Data, accountChange);
    const content = parseContent(record.messageContent);
    if (!content) return;
    if (kind === 'G_CHANGE_LVL') return this.upWealthOrVostanessLvl(content.data as RecordOf<'IAccountInfo'>);
    const game = G.gameRoomDetailMgr.getCurRoomCtrl();
    if (game && isSame(content.data?.id, game.id)) GAME_CHANGES[kind]?.(game, content.data as never);
    const room = G.roomDetailMgr.getCurRoomCtrl();
    if (room) ke.applyVersion(content.asOf, () => CHANGES[kind]?.(content, room));
    if (ON_SCREEN.has(kind)) this.msgBack(record);
  }
  /** Adds a message to the chat. */
  msgBack(record: RoomRecord): void {
    const { messageId: msgId, messageContent: msgContent, timestamp: ms, messageSender: sender } = record;
    const { messageType: type, messageRecipient: recipient } = record;
    const { chatId = '' } = parseContent(msgContent) ?? {};
    G.chatMgr0.getMb(chatId)?.appendItem({ msgId, msgContent, ms, sender, recipient, type });
  }

  private known(accountId: Id): AccountInfoCtrl[] {
    const { rankingMgr, postListMgr, roomDetailMgr, userListFriendCtrl, userListPlayCtrl, userListRoomCtrl } = G;
    const lists = [userListFriendCtrl, userListPlayCtrl, userListRoomCtrl];
    const places = [rankingMgr, postListMgr, roomDetailMgr.getCurRoomCtrl(), ...lists];
    return places.flatMap((place) => place?.getAccountInfoCtrl(accountId) ?? []);
  }
  updateAccountMap(data: object, kind: number): void {
    const { accountId, ...changes } = data as Data & { accountId?: Id };
    const [from = '', to = 'nickname'] = ACCOUNT_CHANGES[kind] ?? [];
    if (!accountId || !from) return;
    if (isOwnId(accountId)) {
      // About the user's own account, only the end of an avatar frame is new.
      if (kind === FRAME_ENDED) G.accCtrl.setData({ headFrame: undefined });
      else return;
    }
    G.accCtrl.updateAccountInfo4Person(data);
    const value = changes[from] ?? (from === 'headFrame' ? '' : undefined);
    if (value === undefined && !PLACES.includes(from)) return;
    for (const user of this.known(accountId)) user.setData({ [to]: value ?? null });
  }
  upWealthOrVostanessLvl(data?: RecordOf<'IAccountInfo'>): void {
    const { accountId, wealthLvl, vostaLvl } = data ?? {};
    if (!data || !accountId) return;
    G.accCtrl.updateAccountInfo4Person(data);
    const levels = { ...(wealthLvl && { wealthLvl }), ...(vostaLvl && { vostaLvl }) };
    if (isOwnId(accountId)) G.accCtrl.setData(levels);
    G.roomDetailMgr.getCurRoomCtrl()?.getAccountInfoCtrl(accountId)?.setData(levels);
  }

  handlePvtChat(notice: RoomRecord & { code?: string }): void {
    if (notice.messageType === SERVICE_NOTICE) {
      const content = parseContent(notice.messageContent) as { type?: unknown; data?: Data } | undefined;
      if (content?.type === 'service_voice_room_offline') ke.MSG.show(MSG.roomOffline);
      if (content?.type === 'service_voice_room_black_list') {
        ke.MSG.show(MSG.userBanned, { releasetime_3: content.data?.endTime });
      }
    } else if (notice.code === 'G_PVT_CHAT_PACKAGE_NEW') {
      G.dataInfoCtrl.setData({ packageNew: 1 });
      ke.clearTimeout(this.pull);
      this.pull = ke.setTimeout(() => G.packageMgr.pullNewItems(undefined, ke.quietly), PULL_DELAY_MS);
    } else this.setData({ priChat: notice as never });
  }
  override dtor_b(): void {
    super.dtor_b();
    ke.clearTimeout(this.pull);
  }

  // For code outside this repository

  handTime(time: unknown): string {
    return readableTime(time);
  }
  adminListSort(admins: Content['adminList']): number[] | null {
    return idsByRank(admins);
  }
}
