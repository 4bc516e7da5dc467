import { VOICE_ROOM_MESSAGE_TYPE } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';

type Done = (result?: unknown) => void;

/** Commands between the phones in one room. */
export const CMD_TYPE = {
  ROOM_MESSAGE_GROUP: 'VOICECHAT_GROUP_MESSAGE',
  ROOM_MESSAGE: 'VOICECHATROOM_MESSAGE',
  GIFT: 'VOICECHATROOM_GIFT',
  SEND_SEAT_ROOM_MESSAGE: 'VOICECHATROOM_ALL_SEAT',
  MUTE_STATE_ROOM_MESSAGE: 'VOICECHATROOM_MUTE_STATE',
  OPEN_PLAY_ROOM_MESSAGE: 'VOICECHATROOM_OPEN_PLAY',
  UPDATE_NAME_ROOM_MESSAGE: 'VOICECHATROOM_UPDATE_NAME',
  ALL_UPDATE_MUSIC_BGM: 'VOICECHATROOM_UPDATE_MUSIC_BGM',
  VOICECHATROOM_VOLUME_CHANGE: 'VOICECHATROOM_VOLUME_CHANGE',
  VOICECHATROOM_HEADER_FRAME_CHANGE: 'VOICECHATROOM_HEADER_FRAME_CHANGE',
  SINGLE_UPDATE_MUSIC_BGM: 'VOICECHAT_UPDATE_MUSIC_BGM',
  FULL_SCREEN_MESSAGE: 'VOICECHATROOM_FULL_SCREEN_MESSAGE',
  SEAT_REQUEST: 'VOICECHAT_SEAT_REQUEST',
  SEAT_REQUEST_AGREE: 'VOICECHAT_SEAT_REQUEST_AGREE',
  SEAT_REQUEST_REJECT: 'VOICECHAT_SEAT_REQUEST_REJECT',
  SEAT_INVITE: 'VOICECHAT_SEAT_INVITE',
  SEAT_INVITE_ACCEPT: 'VOICECHAT_SEAT_INVITE_SUCCESS',
  SEAT_INVITE_REJECT: 'VOICECHAT_SEAT_INVITE_REJECT',
  SEAT_INVITE_CANCEL: 'VOICECHAT_SEAT_INVITE_CANCEL',
  SEAT_KICK: 'VOICECHAT_SEAT_KICK',
  VOICECHAT_SERVICE_NOTICE: 'VOICECHAT_SERVICE_NOTICE',
} as const;

interface Command {
  messageContent?: string;
  senderId?: Id;
  recipientId?: Id;
  messageType?: string;
}
interface CommandRecord {
  messageContent: string;
  messageSender: Id;
  messageRecipient: Id;
  messageType: string;
  timestamp: number;
}
type Send = (command: Command, ok?: Done, fail?: Done) => void;

const HISTORY = 'GROUP_CHAT';
const KEPT: readonly string[] = [CMD_TYPE.ROOM_MESSAGE_GROUP, CMD_TYPE.GIFT];

const recordOf = (messageType: string, { messageContent = '', senderId = '', recipientId = '' }: Command) => ({
  messageContent,
  messageSender: senderId,
  messageRecipient: recipientId,
  messageType,
  timestamp: ke.DATE.now(),
});

function post(roomType: number, record: CommandRecord, ok?: Done, fail?: Done): void {
  const talk = G.imMgr?.gocCtrl(roomType, record.messageRecipient);
  if (!talk) return fail?.(new Error('There is no connection'));
  talk.send({ contents: [{ type: record.messageType, value: record }] }, (error) =>
    ke.isError(error) ? fail?.(error) : ok?.(record),
  );
}

const isFrame = ({ messageContent }: Command): boolean => {
  const { content } = ke.recordFromJson<{ content?: { type?: number } }>(messageContent);
  return content?.type === VOICE_ROOM_MESSAGE_TYPE.WEAR_GIFT;
};
async function keep(command: Command): Promise<void> {
  const stored = await G.LocalStorage.getItem(HISTORY);
  if (stored && (!command.messageContent || isFrame(command))) return;
  const history = ke.fromJson<Command[]>(stored) ?? [];
  await G.LocalStorage.setItem(HISTORY, JSON.stringify([...history, command]));
}

const groupImSendMsg = (record: CommandRecord, ok?: Done, fail?: Done): void =>
  post(ke.IM.TALK.party, record, ok, fail);
const imSendMsg = (record: CommandRecord, ok?: Done, fail?: Done): void => post(ke.IM.TALK.private, record, ok, fail);
const handleGroupIm = (kind: string, command: Command, ok?: Done, fail?: Done): void =>
  groupImSendMsg(recordOf(kind, command), ok, fail);
const handleSingleIm = (kind: string, command: Command, ok?: Done, fail?: Done): void =>
  imSendMsg(recordOf(kind, command), ok, fail);

function sendRoomCustomMsg(kind: string, command: Command, ok?: Done, fail?: Done): void {
  if (KEPT.includes(kind)) void keep({ ...command, messageType: kind });
  handleGroupIm(kind, command, ok, fail);
}

const toOne =
  (kind: string): Send =>
  (command, ok, fail) =>
    handleSingleIm(kind, command, ok, fail);
const toAll =
  (kind: string) =>
  (senderId: Id, recipientId: Id, content: unknown): void =>
    handleGroupIm(kind, { senderId, recipientId, messageContent: JSON.stringify(content) });

/**
 * The commands, under the names that code outside this repository uses. The app itself asks the server for seats and
 * sends none of them.
 */
export const commands = {
  groupImSendMsg,
  imSendMsg,
  handleGroupIm,
  handleSingleIm,
  sendRoomCustomMsg,
  sendSingleCustomMsg: handleSingleIm,
  sendRoomTextMsg: ((command, ok, fail) => sendRoomCustomMsg(CMD_TYPE.ROOM_MESSAGE_GROUP, command, ok, fail)) as Send,
  requestSeat: toOne(CMD_TYPE.SEAT_REQUEST),
  agreeForRequestSeat: toOne(CMD_TYPE.SEAT_REQUEST_AGREE),
  rejectForRequestSeat: toOne(CMD_TYPE.SEAT_REQUEST_REJECT),
  kickSeat: toOne(CMD_TYPE.SEAT_KICK),
  sendInvitation: toOne(CMD_TYPE.SEAT_INVITE),
  acceptInvitation: toOne(CMD_TYPE.SEAT_INVITE_ACCEPT),
  rejectInvitation: toOne(CMD_TYPE.SEAT_INVITE_REJECT),
  cancelInvitation: toOne(CMD_TYPE.SEAT_INVITE_CANCEL),
  sendRoomMusicBgmMsg: toAll(CMD_TYPE.ALL_UPDATE_MUSIC_BGM),
  sendRoomVolumeChangeMsg: toAll(CMD_TYPE.VOICECHATROOM_VOLUME_CHANGE),
  sendRoomHeaderFrameChangeMsg: toAll(CMD_TYPE.VOICECHATROOM_HEADER_FRAME_CHANGE),
};
