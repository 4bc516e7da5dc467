import type { ComponentType, ReactNode } from 'react';
import { G } from '../../../framework';
import { useData, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { transformSize as du } from '../../../ui';
import { VOICE_ROOM_MESSAGE_TYPE as LINE } from '../messages/content';
import { CPartyRoomMsgItem_BlindBox, CPartyRoomMsgItem_GiftCard } from './gifts';
import {
  CPartyRoomMsgItem_BanMsg,
  CPartyRoomMsgItem_Follow_RoomOwner,
  CPartyRoomMsgItem_PartyManger,
} from './management';
import {
  CPartyRoomMsgItem_Custom_SystemNotification,
  CPartyRoomMsgItem_LevelTip,
  CPartyRoomMsgItem_SystemNotification,
} from './notices';
import { type ItemProps, speakerOf } from './parts';
import { CPartyRoomMsgItem_TextCard } from './speech';
import { CPartyRoomMsgItem_Mora } from './Throw';

const UNSEEN = ['ROOM_ADD_BLACK', 'BLIND_BOX_GIFT_FLOATING_SCREEN'];
const WEALTH = 11;

const LevelTip = ({ itemCtrl, usrInfoCtrl }: ItemProps): ReactNode => {
  const { itemId, grade = 0 } = itemCtrl.data.msgContent ?? {};
  return <CPartyRoomMsgItem_LevelTip isWealth={itemId === WEALTH} level={grade} accountInfoCtrl={usrInfoCtrl} />;
};
const Fingers = (line: ItemProps): ReactNode => <CPartyRoomMsgItem_Mora {...line} playType={1} />;
const Dice = (line: ItemProps): ReactNode => <CPartyRoomMsgItem_Mora {...line} playType={2} />;

type Item = ComponentType<ItemProps>;
const BY_TYPE: Readonly<Record<number, Item>> = {
  [LINE.SYSTEM_MESSAGE]: CPartyRoomMsgItem_SystemNotification,
  [LINE.ENTER_ROOM_MESSAGE_V2]: CPartyRoomMsgItem_SystemNotification,
  [LINE.SYS_MSG_COVER]: CPartyRoomMsgItem_SystemNotification,
  [LINE.WARNING_MSG]: CPartyRoomMsgItem_SystemNotification,
  [LINE.BG_END_WILL_TIME]: CPartyRoomMsgItem_Custom_SystemNotification,
  [LINE.G_CHANGE_LVL_MINE]: LevelTip,
  [LINE.SYS_MORA]: Fingers,
  [LINE.DICE_MSG]: Dice,
  [LINE.FOLLOW_MSG]: CPartyRoomMsgItem_Follow_RoomOwner,
};
const BY_KIND: Readonly<Record<string, Item>> = {
  VOICECHATROOM_CHANGE_LVL: LevelTip,
  VOICECHATROOM_GIFT: CPartyRoomMsgItem_GiftCard,
  VOICE_ROOM_BLIND_BOX_GIFT: CPartyRoomMsgItem_GiftCard,
  VOICE_ROOM_BLIND_BOX_SURPRISE_GIFT: CPartyRoomMsgItem_BlindBox,
  VOICECHAT_GROUP_BAN_SPEAK_MSG: CPartyRoomMsgItem_BanMsg,
  ROOM_ADMIN_UPDATE: CPartyRoomMsgItem_PartyManger,
  ROOM_KICKED: CPartyRoomMsgItem_PartyManger,
};

/** One line of the public screen, drawn by what it is. */
export function CPartyRoomMsgItem(line: ItemProps): ReactNode {
  useData(line.itemCtrl);
  const { type: kind = '', msgContent: content } = line.itemCtrl.data;
  if (!content || content.type === LINE.WEAR_GIFT || UNSEEN.includes(kind)) return null;
  const isNotice = !!content.message?.isChangeGame;
  // Some kinds share the type of plain words, so the kind decides first.
  const Item = isNotice
    ? CPartyRoomMsgItem_SystemNotification
    : (BY_KIND[kind] ?? BY_TYPE[content.type ?? 0] ?? CPartyRoomMsgItem_TextCard);
  const speaker = isSame(content.accountId, G.accCtrl.id)
    ? ((line.roomDetailCtrl.getAccountInfoCtrl(G.accCtrl.id) ?? G.accCtrl) as ItemProps['usrInfoCtrl'])
    : speakerOf(line.roomDetailCtrl, content);
  return (
    <View style={{ marginTop: du(8) }}>
      <Item {...line} usrInfoCtrl={speaker} />
    </View>
  );
}
