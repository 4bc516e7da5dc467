import type { ReactNode } from 'react';
import { ITEM_TYPE } from '../../../data/config/items';
import { bracketed, worded } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isOwnId } from '../../../model/account/own';
import { exactPattern } from '../../../model/exactPattern';
import { ButtonShell, du, giftPicture, ParsedText } from '../../../ui';
import { GREY_200 } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';
import { openUserCard } from '../members/openUserCard';
import { text, WHITE } from '../screen/look';
import { Bubble, CYAN, Flow, GOLD, type ItemProps, nameColour, Who } from './parts';

interface Item {
  id: number;
  name: string;
  icon?: number | string;
  itemType?: number;
  btype?: number;
}
const MEDAL = 5;
const WORN = 1;

const itemOf = (id: unknown): Item | undefined => ke.D.get<Item>('c_item', Number(id));
const nameOfItem = (id: unknown): string => itemOf(id)?.name ?? '';

const pictureOf = ({ id, icon, itemType }: Item): string =>
  giftPicture((itemType === ITEM_TYPE.giftRoll && icon) || id, itemType === ITEM_TYPE.avatarFrame);
const bold = (color: string) => ({ color, fontWeight: '500' }) as const;
const boldWord = (word: string, color: string) => ({ pattern: exactPattern(word), style: bold(color) });

/** Who has given which gift to whom, and how many. */
export function GiftLine({ usrInfoCtrl, ...line }: ItemProps): ReactNode {
  const { roomDetailCtrl: room, roomOperCtrl, itemCtrl } = line;
  const { type, msgContent = {} } = itemCtrl.data;
  const { itemId, blindBoxGiftId, receiveAccountIds = [], number = 0 } = msgContent;
  const isBlindBox = type === 'VOICE_ROOM_BLIND_BOX_GIFT';
  const item = itemOf(isBlindBox ? blindBoxGiftId : itemId);
  const { give_name, wear_tip, blind_box } = G.LANG;
  const receivers = receiveAccountIds.flatMap((id) => room.getAccountInfoCtrl(id) ?? []);
  const nameOf = (user: AccountInfoCtrl): string => G.StringUtil.FilterCharacter(user.nickname) ?? '';
  // Banned users have no card.
  const open = (user: AccountInfoCtrl) => () =>
    G.accCtrl.getUserInfo(user.accountId ?? '', 'normal', () => openUserCard(user, room, roomOperCtrl));
  const gift = bracketed(item?.name ?? '');
  return (
    <View style={row}>
      <Bubble style={['PartyMsgListContainer_Gift', item && { borderWidth: 1, borderColor: CYAN }, row]}>
        <View style={{ flexShrink: 1, maxWidth: BESIDE_TILE }}>
          <Flow>
            <Who {...line} usrInfoCtrl={usrInfoCtrl} placeHolder=" " isGiveGift />
            <Text style={text(26, GREY_200)}>
              {`${give_name} `}
              {receivers.filter(nameOf).map((user, at) => (
                <Text key={String(user.accountId)}>
                  {at > 0 && worded('、')}
                  <Text role="link" style={bold(nameColour(user.wealthLvl, CYAN))} onPress={open(user)}>
                    {ke.isolated(nameOf(user))}
                  </Text>
                </Text>
              ))}
              {/* English has no article that fits every gift. */}
              {` ${worded('', gift ? 'a gift: ' : 'a gift')}`}
              <Text style={bold(WHITE)}>{gift}</Text>
            </Text>
          </Flow>
          {item?.itemType === ITEM_TYPE.avatarFrame && (
            <Text style={text(20, 'rgba(221,221,221,0.52)')}>{wear_tip}</Text>
          )}
        </View>
        {item && <GiftPicture {...line} />}
        {isBlindBox && (
          <View style="CPartyMsg_GiftTags_Root">
            <Text style="CPartyMsg_GiftTags_Text">{blind_box}</Text>
          </View>
        )}
      </Bubble>
      {number >= 1 && (
        <Text style={TIMES}>
          × <Text style={{ fontSize: du(46) }}>{number}</Text>
        </Text>
      )}
    </View>
  );
}

/** The gift's picture; the receiver of an avatar frame can put it on here. */
export function GiftPicture({ itemCtrl, roomDetailCtrl: room }: ItemProps): ReactNode {
  useData(itemCtrl, ['type', 'isWear', 'msgContent']);
  const { type, isWear, msgContent = {} } = itemCtrl.data;
  const item = itemOf(type === 'VOICE_ROOM_BLIND_BOX_GIFT' ? msgContent.blindBoxGiftId : msgContent.itemId);
  if (!item) return null;
  const isFrame = item.itemType === ITEM_TYPE.avatarFrame;
  const isForMe = msgContent.receiveAccountIds?.some(isOwnId);
  const wear = () => {
    const { id: itemId, btype } = item;
    G.packageCtrl.use({ bype: btype, currentPage: 1, pageSize: 20, itemId, count: 1 }, () =>
      G.chatMgr0.getMb(room.chatId)?.wearItem({ itemId, type: WORN }),
    );
  };
  const side = du(isFrame ? 104 : 84);
  return (
    <View style={{ minWidth: du(104), alignItems: 'center', marginLeft: du(10) }}>
      <Image source={pictureOf(item)} resizeMode="contain" style={{ width: side, height: side }} />
      {isFrame && isForMe && !isWear && (
        <ButtonShell aria-label={G.LANG.party_btn_wear} onPress={wear} style={WEAR}>
          <Text style={text(24)}>{G.LANG.party_btn_wear}</Text>
        </ButtonShell>
      )}
    </View>
  );
}

/** The contents of a surprise box. */
export function BlindBoxLine({ itemCtrl, roomDetailCtrl: room }: ItemProps): ReactNode {
  const { msgContent = {} } = itemCtrl.data;
  const { accountId, receiveAccountIds = [], itemId, blindBoxGiftId, surprisePrize, number: num } = msgContent;
  const [sender, receiver] = [accountId, receiveAccountIds[0]].map((id) => room.getAccountInfoCtrl(id));
  const { surprise_reward, medal, party_dressup } = G.LANG;
  const names = {
    nickname1: sender?.nickname ?? '',
    nickname2: receiver?.nickname ?? '',
    itemname1: nameOfItem(itemId),
    itemname2: nameOfItem(blindBoxGiftId),
    itemname3: nameOfItem(surprisePrize?.giftId),
  };
  const itemtype = itemOf(surprisePrize?.giftId)?.itemType === MEDAL ? medal : party_dressup;
  const said = ke.STR.placeholder(surprise_reward, { ...names, num, itemtype, time: surprisePrize?.giftNumber });
  const shown = [
    ...[names.itemname1, names.itemname2].map((name) => name && boldWord(bracketed(name), WHITE)),
    names.itemname3 && boldWord(bracketed(names.itemname3), GOLD),
    ...[sender, receiver].map((user) => user?.nickname && boldWord(user.nickname, nameColour(user.vostaLvl, WHITE))),
  ];
  return (
    <Bubble>
      <ParsedText parse={shown.flatMap((part) => part || [])} style={['CPartyMsgListItem_BlindBox_Text', LINE_HEIGHT]}>
        {said}
      </ParsedText>
    </Bubble>
  );
}

const LINE_HEIGHT = { lineHeight: du(38) };
/** The number fits beside the banner in the corner with up to three digits. */
const BESIDE_TILE = du(250);
const TIMES = { ...text(30, '#FFE783', '600'), fontStyle: 'italic', marginLeft: du(14) } as const;
const WEAR = {
  width: du(98),
  height: du(46),
  borderRadius: du(23),
  backgroundColor: '#25D4D0',
  ...centred,
} as const;
