export { Connection as WsAdapter } from './Connection';
export { getDecoder, getEncoder, getPackSign, registerCrypto } from './crypto';
export { DbAdapter } from './DbAdapter';
export { DbOper, type MessageRow } from './DbOper';
export { IMMgr } from './IMMgr';
export {
  genMsgId,
  genRoomId,
  getReceiverId,
  getReceiverIdFromRoomId,
  getRoomId,
  getRoomType,
  getSenderId,
  TALK,
} from './ids';
export { LastingSocket } from './LastingSocket';
export type { MsgCtrl } from './MessageList';
export { RoomCtrl } from './RoomCtrl';
export { type Candidate, WsConnectStrategy } from './race';
export { dbAdapter, SqliteAdapter as DbAdapter_Sqlite, setDbAdapter } from './SqliteAdapter';
export { UT } from './sections';
export { HOOK, IM_ERROR, type MessagePayload, type MessageRecord, PACK, type Pack } from './types';
export { Ws } from './Ws';
