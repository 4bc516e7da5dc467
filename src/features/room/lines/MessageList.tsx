import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import type { FlatList as List } from 'react-native';
import { G, ke } from '../../../framework';
import { FlatList, screen, Text, View } from '../../../framework/rx';
import { literally } from '../../../model/literally';
import { transformSize as du, ParsedText } from '../../../ui';
import { type Content, VOICE_ROOM_MESSAGE_TYPE as LINE } from '../messages/content';
import { text } from '../screen/look';
import { CYAN, GOLD } from './parts';
import { Picture } from './speech';

interface Row extends Pick<Content, 'type' | 'message' | 'userInfo'> {
  giftId?: number;
  giftCount?: number;
  giftReceiver?: readonly { nickname?: string }[];
}
interface Props {
  data: readonly Row[];
  ref?: Ref<{ readonly isListEnd: boolean }>;
  onScrollEndDragCallback?: () => void;
}

const FIRST_SCROLL_MS = 1500;
const NEAR_END = 20;
const NOTICES: readonly (number | undefined)[] = [LINE.SYSTEM_MESSAGE, LINE.ENTER_ROOM_MESSAGE_V2];

/** Lines of a public screen that are given, not heard: to look at how they are drawn. */
export function MessageList({ data, ref, onScrollEndDragCallback }: Props): ReactNode {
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
      renderItem={({ item }) => <Line row={item} />}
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

function Line({ row }: { row: Row }): ReactNode {
  const { type, message, userInfo, giftId = 0, giftCount = 0, giftReceiver = [] } = row;
  if (type === LINE.WEAR_GIFT) return null;
  const isNotice = NOTICES.includes(type);
  const agreement = {
    pattern: literally(G.LANG.party_use_protocol),
    style: { fontWeight: 'bold' as const, textDecorationLine: 'underline' as const },
    onPress: () => G.moduleMgr.navigate('RechargeAgreement', { param: { type: 'voice_room_user_norm' } }),
  };
  const receivers = giftReceiver.flatMap(({ nickname }) =>
    nickname ? [{ pattern: literally(nickname), style: { color: CYAN } }] : [],
  );
  return (
    <View style={['PartyMsgList-Item-Container', giftId > 0 && { borderWidth: 1, borderColor: CYAN }]}>
      {!isNotice && <Text style={text(22, '#DDDDDD')}>{userInfo?.nickname}</Text>}
      <ParsedText parse={isNotice ? [agreement] : receivers} style={text(26)}>
        {message?.text?.trim() ?? ''}
      </ParsedText>
      {giftCount >= 1 && <Text style={{ ...text(34, GOLD), fontStyle: 'italic' }}>x {giftCount}</Text>}
      {(message?.image || message?.attach) && <Picture message={message} />}
    </View>
  );
}
