export {
  ANONYMOUSE_ENTRANCE,
  ChatRouteType,
  ChatSource,
  IMChatType,
  InviteMsgType,
  MediaAuditRes,
  MessageKindNumber as currentMsgType,
  MsgStatus,
  MsgVisibility,
  SendStatus,
  Sensitive,
  SystemMsgSubType,
} from './enums';
export { friendPictures as friendsImgMap, relationNames as inViteMap } from './relations';
export { getGameInfo } from './summary';
export { parseRelationNotice as parseSystemSubTypeMsg } from './systemTexts';
