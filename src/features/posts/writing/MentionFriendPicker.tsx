import { type ReactNode, type RefObject, useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';
import { G } from '../../../framework';
import { Image, type StyleInput, Text, useData, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { searchAiteFriend } from '../../../model/rest/services';
import { Avatar, ButtonShell, du, PagedList, type PagedListHandle } from '../../../ui';
import { DIVIDER, GREY_550, GREY_700 } from '../../../ui/colours';
import type { Friend, Writing } from './Writing';

const PAGE_SIZE = 10;
const TYPING_MS = 200;

interface PickerProps {
  writing: Writing;
  /** The text field, which gets the focus back. */
  field: RefObject<TextInput | null>;
  /** Shows a row of avatars instead of a list. */
  horizontal?: boolean;
  style?: StyleInput;
}

/** Suggests friends whose names begin with the text after an @. */
export function MentionFriendPicker(props: PickerProps): ReactNode {
  useData(props.writing, ['query']);
  return props.writing.data.query === undefined ? null : <Friends {...props} />;
}

function Friends({ writing, field, horizontal, style }: PickerProps): ReactNode {
  useData(writing, ['query', 'mentions']);
  const { query: keyword = '' } = writing.data;
  const list = useRef<PagedListHandle<Friend>>(null);
  const asked = useRef(keyword);
  useEffect(() => {
    if (asked.current === keyword) return;
    const timer = setTimeout(() => {
      asked.current = keyword;
      list.current?.refreshWithOutAnimate();
    }, TYPING_MS);
    return () => clearTimeout(timer);
  }, [keyword]);
  return (
    <View style={[horizontal ? STRIP : LIST, style]}>
      <PagedList<Friend>
        ref={list}
        horizontal={horizontal}
        keyboardShouldPersistTaps="always"
        allowRefresh={false}
        showFetchView={!horizontal}
        showsHorizontalScrollIndicator={false}
        idOf={({ accountId }) => accountId}
        onFetch={(currentPage, ok, fail) => {
          searchAiteFriend({ pageSize: PAGE_SIZE, currentPage, keyword: asked.current }).then(
            (friends) => ok(friends, PAGE_SIZE),
            fail,
          );
        }}
        emptyView={() => (
          <Text style={NOBODY}>{keyword ? G.LANG.aite_you_noUserData : G.LANG.aite_you_noUserData_empty}</Text>
        )}
        renderItem={({ item }) => {
          const isNamed = writing.mentions.some(({ accountId }) => isSame(accountId, item.accountId));
          return (
            <ButtonShell
              aria-label={item.nickname}
              {...pressed(isNamed)}
              style={horizontal ? CELL : ROW}
              onPress={() => {
                writing.mention(item);
                field.current?.focus();
              }}
            >
              <View>
                <Avatar data={item} size={88} disableOnPress />
                {isNamed && <Image source="aite_select" style={TICK} />}
              </View>
              <Text numberOfLines={1} style={horizontal ? NAME : [NAME, LONG_NAME]}>
                {item.nickname}
              </Text>
            </ButtonShell>
          );
        }}
      />
    </View>
  );
}

const STRIP = { height: du(190), backgroundColor: '#FFF', borderTopWidth: 0.5, borderTopColor: DIVIDER } as const;
const LIST = { flex: 1, backgroundColor: '#FFF' } as const;
const CELL = { width: du(140), paddingTop: du(24), alignItems: 'center', gap: du(10) } as const;
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(24),
  height: du(120),
  paddingHorizontal: du(32),
} as const;
const NAME = { fontSize: du(24), color: GREY_700, maxWidth: du(124) };
const LONG_NAME = { fontSize: du(30), maxWidth: undefined, flex: 1 };
const TICK = { position: 'absolute', right: 0, bottom: 0, width: du(32), height: du(32) } as const;
const NOBODY = { padding: du(40), fontSize: du(26), color: GREY_550, textAlign: 'center' } as const;

/** The toolkit's types lack the property. */
const pressed = (isOn: boolean): object => ({ 'aria-pressed': isOn });
