type Id = number | string;

/** What a line of the public screen is. */
export const LINE = {
  system: -1,
  chat: 2,
  entered: 3,
  wearGift: 4,
  backgroundEnds: 5,
  review: 6,
  level: 7,
  fingers: 8,
  follow: 9,
  dice: 10,
  warning: 12,
  silenced: 13,
} as const;

export interface Sender {
  accountId: Id;
  uid?: string;
  nickname?: string;
  headImage?: string;
  headFrame?: string;
  sex?: number;
  birthday?: string;
}

/** The content of a room's message; what is there depends on its kind. */
export interface Content {
  type?: number;
  chatId?: string;
  roomId?: Id;
  accountId?: Id;
  userInfo?: Sender;
  message?: { text?: string | null; image?: string; attach?: unknown; isOwner?: boolean };
  msgId?: string;
  points?: number;
  itemId?: Id;
  grade?: number;
  number?: number;
  receiveAccountIds?: readonly Id[];
  excitingValueMap?: Record<string, number>;
  targetAccountId?: Id;
  newExcitingValue?: number;
  adminList?: readonly { accountId: Id; sort: number }[];
  seatInfoMap?: Record<string, unknown>;
  data?: Record<string, unknown>;
}

export function parseContent(text: unknown): Content | undefined {
  try {
    const value: unknown = typeof text === 'string' ? JSON.parse(text) : text;
    return typeof value === 'object' && value !== null ? value : undefined;
  } catch {
    return undefined;
  }
}
