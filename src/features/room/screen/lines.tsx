import type { ReactNode } from 'react';
import { G, type ke } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { transformSize as du } from '../../../ui';
import type { Line } from '../messages/ChatMgr';
import { type Content, LINE, type Sender } from '../messages/content';
import { isOwner, isPartyManager } from '../roles';
import { text } from './look';
import { MemberCard } from './MemberCard';

const HIDDEN = ['ROOM_ADD_BLACK', 'BLIND_BOX_GIFT_FLOATING_SCREEN'];
const FINGERS = ['party_rock', 'party_paper', 'party_scissors'];
const NOTICE = '#FFE9A8';
const NAME = '#A9C8FF';

/** Who speaks: as the room knows them, else as they introduced themselves. */
function speakerOf(room: RoomDetailCtrl, { accountId, userInfo }: Content): AccountInfoCtrl | undefined {
  const known = room.getAccountInfoCtrl(accountId);
  if (known || !userInfo) return known;
  const user = new AccountInfoCtrl();
  user.setData({ ...userInfo, accountId: Number(userInfo.accountId) } as Omit<Sender, 'accountId'> & {
    accountId: number;
  });
  return user;
}

/** What a line says after its speaker's name; nothing for lines that are not shown. */
function saying(room: RoomDetailCtrl, kind: string, content: Content): string | undefined {
  const { message, type, number = 1, itemId } = content;
  const nameOf = (id: number | string = '') => room.getAccountInfoCtrl(id)?.nickname ?? '';
  switch (kind) {
    case 'VOICECHATROOM_GIFT':
    case 'VOICE_ROOM_BLIND_BOX_GIFT': {
      const to = (content.receiveAccountIds ?? []).map(nameOf).join(', ');
      return `→ ${to}: ${G.dataInfoCtrl.getItemName({ itemId: Number(itemId) })} × ${number}`;
    }
    case 'ROOM_KICKED':
      return `${nameOf(content.targetAccountId)} · ${G.LANG.kick_out_the_party}`;
    case 'VOICECHAT_GROUP_BAN_SPEAK_MSG':
      return `${nameOf(content.targetAccountId)} · ${G.LANG.muted}`;
    case 'ROOM_ADMIN_UPDATE':
      return undefined;
  }
  if (type === LINE.follow) return G.LANG.followed_your_party;
  return message?.text ?? '';
}

export function LineView({ room, line }: { room: RoomDetailCtrl; line?: ke.Emitter<Line> }): ReactNode {
  useData(line);
  const { msgContent: content, type: kind = '' } = line?.data ?? {};
  if (!line || !content || content.type === LINE.wearGift || HIDDEN.includes(kind)) return null;
  const said = saying(room, kind, content);
  if (said === undefined) return null;
  const isNotice = ([LINE.system, LINE.review, LINE.warning] as (number | undefined)[]).includes(content.type);
  if (isNotice) {
    return (
      <View style={BUBBLE}>
        <Text style={text(24, NOTICE)}>{said}</Text>
      </View>
    );
  }
  const speaker = speakerOf(room, content);
  const isEntrance = content.type === LINE.entered;
  return (
    <View style={BUBBLE}>
      <Text style={{ ...text(26), lineHeight: du(38) }}>
        {speaker && <Badge room={room} accountId={speaker.accountId} />}
        {speaker && (
          <Text style={text(26, NAME, '500')} onPress={() => MemberCard.show(room, speaker)}>
            {speaker.remarkName || speaker.nickname}
            {isEntrance ? ' ' : ': '}
          </Text>
        )}
        {isEntrance ? <Text style={text(26, NOTICE)}>{said}</Text> : <G.CommentRichText content={said} />}
      </Text>
      <Picture content={content} />
    </View>
  );
}

function Badge({ room, accountId }: { room: RoomDetailCtrl; accountId?: number | string }): ReactNode {
  const title = isOwner(room, accountId)
    ? G.LANG.party_owner
    : isPartyManager(room, accountId) && G.LANG.party_admin_label;
  return title ? (
    <Text style={text(20, isSame(room.ownerId, accountId) ? '#FF8FC8' : '#FFC46B', '600')}>{title} </Text>
  ) : null;
}

function Picture({ content: { type, points = 0, message } }: { content: Content }): ReactNode {
  if (type === LINE.dice) return <Image source={`party_dice_${points}`} style={THROW} />;
  if (type === LINE.fingers) return <Image source={FINGERS[points] ?? 'party_rock'} style={THROW} />;
  if (!message?.image) return null;
  const sticker = message.image.startsWith('localGif:') && message.image.slice('localGif:'.length);
  return <Image source={sticker || { uri: message.image }} resizeMode="cover" style={PHOTO} />;
}

const BUBBLE = {
  alignSelf: 'flex-start',
  maxWidth: '92%',
  marginTop: du(10),
  paddingHorizontal: du(20),
  paddingVertical: du(10),
  borderRadius: du(24),
  backgroundColor: 'rgba(10,8,30,0.38)',
} as const;
const THROW = { width: du(76), height: du(76), marginTop: du(8) };
const PHOTO = { width: du(170), height: du(170), borderRadius: du(20), marginTop: du(10) };
