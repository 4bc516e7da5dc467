import { type ComponentType, memo, type ReactNode } from 'react';
import { CURRENCY } from '../../../data/config/currency';
import { VOICE_ROOM_MESSAGE_TYPE as LINE } from '../../../data/config/rooms';
import { G } from '../../../framework';
import { useData, View } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { isSame } from '../../../model/ids';
import { du } from '../../../ui';
import { BlindBoxLine, GiftLine } from './gifts';
import { AdminOrKickLine, FollowLine, SilencedLine } from './management';
import { BackgroundEndsLine, LevelLine, SystemLine } from './notices';
import { type ItemProps, speakerOf } from './parts';
import { SpokenLine } from './speech';
import { ThrowLine } from './ThrowLine';

const UNSEEN = ['ROOM_ADD_BLACK', 'BLIND_BOX_GIFT_FLOATING_SCREEN'];

const LevelTip = ({ itemCtrl, usrInfoCtrl }: ItemProps): ReactNode => {
  const { itemId, grade = 0 } = itemCtrl.data.msgContent ?? {};
  return <LevelLine isWealth={isSame(itemId, CURRENCY.wealth)} level={grade} accountInfoCtrl={usrInfoCtrl} />;
};
const Fingers = (line: ItemProps): ReactNode => <ThrowLine {...line} playType={1} />;
const Dice = (line: ItemProps): ReactNode => <ThrowLine {...line} playType={2} />;

type Item = ComponentType<ItemProps>;
const BY_TYPE: Readonly<Record<number, Item>> = {
  [LINE.SYSTEM_MESSAGE]: SystemLine,
  [LINE.ENTER_ROOM_MESSAGE_V2]: SystemLine,
  [LINE.SYS_MSG_COVER]: SystemLine,
  [LINE.WARNING_MSG]: SystemLine,
  [LINE.BG_END_WILL_TIME]: BackgroundEndsLine,
  [LINE.G_CHANGE_LVL_MINE]: LevelTip,
  [LINE.SYS_MORA]: Fingers,
  [LINE.DICE_MSG]: Dice,
  [LINE.FOLLOW_MSG]: FollowLine,
};
const BY_KIND: Readonly<Record<string, Item>> = {
  VOICECHATROOM_CHANGE_LVL: LevelTip,
  VOICECHATROOM_GIFT: GiftLine,
  VOICE_ROOM_BLIND_BOX_GIFT: GiftLine,
  VOICE_ROOM_BLIND_BOX_SURPRISE_GIFT: BlindBoxLine,
  VOICECHAT_GROUP_BAN_SPEAK_MSG: SilencedLine,
  ROOM_ADMIN_UPDATE: AdminOrKickLine,
  ROOM_KICKED: AdminOrKickLine,
};

function AnyLine(line: ItemProps): ReactNode {
  useData(line.itemCtrl);
  const { type: kind = '', msgContent: content } = line.itemCtrl.data;
  if (!content || content.type === LINE.WEAR_GIFT || UNSEEN.includes(kind)) return null;
  const isNotice = !!content.message?.isChangeGame;
  // Some kinds have the same type as plain text, so the kind is checked first.
  const Item = isNotice ? SystemLine : (BY_KIND[kind] ?? BY_TYPE[content.type ?? 0] ?? SpokenLine);
  const speaker = isOwnId(content.accountId)
    ? ((line.roomDetailCtrl.getAccountInfoCtrl(G.accCtrl.id) ?? G.accCtrl) as ItemProps['usrInfoCtrl'])
    : speakerOf(line.roomDetailCtrl, content);
  return (
    <View style={{ marginTop: du(8) }}>
      <Item {...line} usrInfoCtrl={speaker} />
    </View>
  );
}
/** One line of the room's chat, drawn according to its kind. In a lively party new ones come several times a second. */
export const ChatLine = memo(AnyLine);
