import type { ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { recordIn } from '../vocabulary/summary';

/** The kind of message by the field that holds its content; the first non-empty field decides. */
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

/** A message in the format of external lists: its content is in a field for its kind, as a record or as JSON text. */
export interface ViewRecord extends Partial<Record<Field, unknown>> {
  _id: Id;
  createdAt?: Date | number;
  /** Its file is being uploaded. */
  isLoading?: boolean;
  /** The upload has failed and can be repeated. */
  isFail?: boolean;
  reUpload?: () => void;
  /** For a video that is being uploaded: the local file, used as its cover, and its size. */
  uri?: string;
  width?: number;
  height?: number;
  user: {
    /** The sender's uid. */
    _id: Id;
    /** Null hides the sender's face. */
    avatar?: string | null;
    messageType?: string;
    /** The delivery state: a value of `SendStatus`. */
    messageFooter?: number;
    /** The state of its content: a gift was opened, a question answered. */
    msgStatus?: Id;
    /** The message has not reached the server. */
    needResend?: boolean;
  };
}

/** Converts such a record to a message. */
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
