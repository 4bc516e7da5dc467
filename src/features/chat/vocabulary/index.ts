export { MESSAGE_KINDS as currentMsgType } from '../../../data/config/messageKinds';
export {
  ANONYMOUSE_ENTRANCE,
  ChatRouteType,
  ChatSource,
  IMChatType,
  InviteMsgType,
  MediaAuditRes,
  MsgStatus,
  SendStatus,
  Sensitive,
  SystemMsgSubType,
} from '../../../model/social/chatKinds';
export { friendPictures as friendsImgMap, relationNames as inViteMap } from '../../../model/social/relations';
/** The old names of `HIDDEN_FROM`, which say the opposite. */
export const MsgVisibility = { normal: 0, onlySender: 1, onlyReceiver: 2 } as const;
export { getGameInfo } from './summary';
export { parseRelationNotice as parseSystemSubTypeMsg } from './systemTexts';
