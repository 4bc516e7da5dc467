/** A packet on the socket, sent as one frame of JSON text. */
export interface Pack {
  type: string;
  /** Id of a message; only messages have one. */
  id?: string;
  data?: unknown;
  encodeType?: string;
  /** Time in ms at which the client created it. */
  cms?: number;
  /** Time in ms at which the server stored it. */
  sms?: number;
  /** Its index in the conversation, from 1; assigned by the server. */
  idx?: number;
  version?: string;
  token?: string;
  appId?: string;
  /** Matches a reply with its request. */
  __uk__?: string;
  sign?: string;
  sensitive?: unknown;
  passport?: string;
  err?: unknown;
  /** Derived from the id of a received message. */
  roomType?: string | null;
  roomId?: string | null;
  sid?: string | null;
  rid?: string | null;
}

export const PACK = { message: '1', notification: '2', login: '3', request: '4', heartbeat: '5' } as const;
/** Entries in the table of handlers that don't stand for a type of pack. */
export const HOOK = { incoming: '7', redCount: '8', pong: '9' } as const;

/** The parts of a message that conversations show and the database stores. */
export const MESSAGE_PARTS = ['sender', 'header', 'contents', 'footer', 'bubble', 'ext', 'param'] as const;
export type MessagePayload = {
  type?: string;
  sensitive?: unknown;
  [field: string]: unknown;
} & { [Part in (typeof MESSAGE_PARTS)[number]]?: unknown };

export interface MessageRecord extends MessagePayload {
  id: string;
  roomId?: string | null;
  roomType?: string | null;
  sid?: string | null;
  rid?: string | null;
  idx?: number;
  cms?: number;
  sms?: number;
  prohibit?: number;
}

export const IM_ERROR = {
  timeout: 1,
  noEncoder: 2,
  noDecoder: 3,
  noUser: 5,
  noIndex: 6,
  noMessage: 7,
  otherUser: 8,
  noAddress: 10,
  connectTimeout: 13,
  disconnected: 14,
  connecting: 15,
  noId: 16,
  noPeer: 20,
  noSender: 21,
  refused: 26,
} as const;

/** An error that carries a server's code, or whatever it sent as its error, to the callback. */
export class Failure extends Error {
  constructor(readonly code: unknown) {
    super(`IM error ${JSON.stringify(code)}`);
  }
}
