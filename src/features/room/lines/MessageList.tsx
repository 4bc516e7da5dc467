import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import type { FlatList as List } from 'react-native';
import { ITEM_TYPE } from '../../../data/config/items';
import { VOICE_ROOM_MESSAGE_TYPE as LINE } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { FlatList, Image, screen, Text, View } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { exactPattern } from '../../../model/exactPattern';
import { ButtonShell, du, giftPicture, ParsedText } from '../../../ui';
import { showPhotos } from '../../../ui/media/showPhotos';
import { openUser } from '../../../ui/people/openUser';
import type { Content } from '../messages/content';
import { text } from '../screen/look';
import { CYAN, GOLD } from './parts';
import { Picture } from './speech';

interface Row extends Pick<Content, 'type' | 'message' | 'userInfo'> {
  giftId?: number;
  giftCount?: number;
  giftReceiver?: readonly { nickname?: string; accountId?: number | string }[];
  giftItem?: {
    itemId?: number | string;
    itemType?: number;
    isWear?: boolean;
    recipientUsersArr?: readonly { accountId?: number | string }[];
  };
}
interface Props {
  data: readonly Row[];
  /** The user has put on an avatar frame that they received as a gift, or taken it off. */
  onWearClick?: (isWorn: boolean, row: Row) => void;
  ref?: Ref<{ readonly isListEnd: boolean }>;
  onScrollEndDragCallback?: () => void;
}

const box = (side: number) => ({ width: du(side), height: du(side) });
const FIRST_SCROLL_MS = 1500;
const NEAR_END = 20;
const NOTICES: readonly (number | undefined)[] = [LINE.SYSTEM_MESSAGE, LINE.ENTER_ROOM_MESSAGE_V2];

/** A list of given chat lines, for previews. */
export function MessageList({ data, ref, onScrollEndDragCallback, onWearClick }: Props): ReactNode {
  const list = useRef<List<Row>>(null);
  const offset = useRef({ last: 0, furthest: 0 });
  useImperativeHandle(ref, () => ({
    get isListEnd() {
      return offset.current.last >= offset.current.furthest - NEAR_END;
    },
  }));
  const toEnd = () => list.current?.scrollToEnd();
  useEffect(() => {
    const timer = ke.setTimeout(() => list.current?.scrollToEnd(), FIRST_SCROLL_MS);
    return () => ke.clearTimeout(timer);
  }, []);
  return (
    <FlatList<Row>
      ref={list}
      data={data}
      keyExtractor={(_row, index) => String(index)}
      renderItem={({ item }) => <Line row={item} onWearClick={onWearClick} />}
      onContentSizeChange={toEnd}
      onScrollEndDrag={({ nativeEvent }) => {
        offset.current.last = nativeEvent.contentOffset.y;
        onScrollEndDragCallback?.();
      }}
      onMomentumScrollEnd={({ nativeEvent: { contentOffset } }) => {
        offset.current = { last: contentOffset.y, furthest: Math.max(offset.current.furthest, contentOffset.y) };
      }}
      style={{ height: screen.height * 0.6 }}
      contentContainerStyle={{ gap: du(10) }}
    />
  );
}

function Line({ row, onWearClick }: { row: Row } & Pick<Props, 'onWearClick'>): ReactNode {
  const { type, message, userInfo, giftId = 0, giftCount = 0, giftReceiver = [], giftItem } = row;
  if (type === LINE.WEAR_GIFT) return null;
  const isNotice = NOTICES.includes(type);
  const agreement = {
    pattern: exactPattern(G.LANG.party_use_protocol),
    style: { fontWeight: 'bold' as const, textDecorationLine: 'underline' as const },
    onPress: () => G.moduleMgr.navigate('RechargeAgreement', { param: { type: 'voice_room_user_norm' } }),
  };
  const receivers = giftReceiver.flatMap(({ nickname, accountId }) =>
    nickname
      ? [{ pattern: exactPattern(nickname), style: { color: CYAN }, onPress: () => openUser({ accountId }) }]
      : [],
  );
  const picture = message?.attach?.uri ?? message?.image;
  const isFrame = giftItem?.itemType === ITEM_TYPE.avatarFrame;
  const isMine = isFrame && giftItem.recipientUsersArr?.some(({ accountId }) => isOwnId(accountId));
  const wear = () => {
    const isWear = !giftItem?.isWear;
    const worn = () => onWearClick?.(isWear, row);
    G.GiftUtil.wearOrRemoveAvatarItem({ giftItem: giftItem ?? {}, isWear }, worn, (reason) => ke.MSG.show(reason));
  };
  return (
    <View style={['PartyMsgList-Item-Container', giftId > 0 && { borderWidth: 1, borderColor: CYAN }]}>
      {!isNotice && <Text style={text(22, '#DDDDDD')}>{userInfo?.nickname}</Text>}
      <ParsedText parse={isNotice ? [agreement] : receivers} style={text(26)}>
        {message?.text?.trim() ?? ''}
      </ParsedText>
      {giftId > 0 && (
        <Image source={giftPicture(giftId, isFrame)} resizeMode="contain" style={box(isFrame ? 120 : 90)} />
      )}
      {isMine && (
        <Text role="button" style={text(24, CYAN)} onPress={wear}>
          {giftItem.isWear ? G.LANG.take_off : G.LANG.party_btn_wear}
        </Text>
      )}
      {giftCount >= 1 && <Text style={{ ...text(34, GOLD), fontStyle: 'italic' }}>x {giftCount}</Text>}
      {!!picture && (
        <ButtonShell aria-label={G.LANG.look_picture} onPress={() => showPhotos([picture])}>
          <Picture message={message} />
        </ButtonShell>
      )}
    </View>
  );
}
