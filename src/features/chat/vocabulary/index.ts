export {
  ANONYMOUSE_ENTRANCE,
  ChatRouteType,
  ChatSource,
  currentMsgType,
  IMChatType,
  InviteMsgType,
  MediaAuditRes,
  MsgStatus,
  MsgVisibility,
  SendStatus,
  Sensitive,
  SystemMsgSubType,
} from './enums';
export { friendsImgMap, inViteMap } from './relations';
export { getGameInfo } from './summary';
export { parseSystemSubTypeMsg } from './systemTexts';
