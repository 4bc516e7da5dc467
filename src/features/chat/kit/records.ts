import type { ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { recordIn } from '../vocabulary/summary';

/** The kind of message whose content stands in a field; the first field that is filled decides. */
const KINDS = {
  giftItem: 'GIFT',
  systemItem: 'GIFT_SYSTEM',
  post: 'SHARE_POST',
  voice_room: 'VOICE_ROOM_INVITE',
  party_game_room: 'VOICE_GAME_ROOM_INVITE',
  game_room: 'GAME_ROOM_INVITE',
  answer_swap: 'ANSWER_SWAP',
  video: 'VIDEO',
  image: 'IMAGE',
  text: 'TEXT',
} as const;
type Field = keyof typeof KINDS;

/** A message as lists of messages hand it over: its content in a field of its kind, as a record or its JSON text. */
export interface ViewRecord extends Partial<Record<Field, unknown>> {
  _id: Id;
  createdAt?: Date | number;
  /** Its file is on the way to the server. */
  isLoading?: boolean;
  /** It did not get there, and can be brought again. */
  isFail?: boolean;
  reUpload?: () => void;
  /** Of a video on its way: the file on this phone, which stands for its cover, and its size. */
  uri?: string;
  width?: number;
  height?: number;
  user: {
    /** Uid of who wrote it. */
    _id: Id;
    messageType?: string;
    /** What became of it: a value of `SendStatus`. */
    messageFooter?: number;
    /** What has happened to its content: a gift was opened, a question answered. */
    msgStatus?: Id;
    /** The server doesn't have it. */
    needResend?: boolean;
  };
}

/** The message that a record was made from. */
export function messageOf({ _id, createdAt, user, ...content }: ViewRecord): ke.IM.MessageRecord {
  const field = (Object.keys(KINDS) as Field[]).find((name) => content[name] !== undefined) ?? 'text';
  const { uri, isLoading, isFail } = content;
  const isUnsent = user.needResend || isLoading || isFail;
  const value = field === 'video' && uri ? { ...recordIn(content.video), uri, coverImage: uri } : content[field];
  return {
    id: String(_id),
    sid: String(user._id),
    sms: Number(createdAt ?? 0),
    idx: isUnsent ? undefined : 1,
    contents: [{ type: user.messageType ?? KINDS[field], value }],
    param: { status: user.msgStatus },
    footer: { SendStatus: user.messageFooter },
  };
}
