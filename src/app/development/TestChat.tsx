import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import type { FlatList as List } from 'react-native';
import { G, ke } from '../../framework';
import { FlatList, Text, TextInput, View } from '../../framework/rx';
import { ButtonShell, Icon, NavHeader, Page } from '../../ui';
import { FAINT, GROUND } from '../../ui/colours';
import type { ScreenProps } from '../../ui/screen';

const NEXT_LINE_MS = 10_000;
const FILLER = Array.from({ length: 18 }, () => '小朋友: 老铁们晚上好。。。');

/** Lines that come by themselves, to try out how a list of messages behaves while somebody writes. */
export default function TestChat({ navigation }: ScreenProps): ReactNode {
  const [lines, setLines] = useState(FILLER);
  const list = useRef<List<string>>(null);
  const add = useCallback((line: string) => setLines((before) => [...before, line]), []);

  useEffect(() => {
    const timer = ke.setInterval(() => add(`${FILLER[0]}${Math.random()}`), NEXT_LINE_MS);
    return () => ke.clearInterval(timer);
  }, [add]);

  return (
    <Page>
      <NavHeader navigation={navigation} center="Test" />
      <FlatList
        ref={list}
        data={lines}
        keyExtractor={(_line, index) => String(index)}
        renderItem={({ item }) => <Text style={LINE}>{item}</Text>}
        onContentSizeChange={() => list.current?.scrollToEnd()}
      />
      <View style={BAR}>
        <Input onSubmit={add} />
        <ButtonShell aria-label={G.LANG.send} onPress={() => G.modal.show('shareVoiceRoom', { shareInfo: ROOM })}>
          <Icon source="party_share_top" size={28} color={FAINT} />
        </ButtonShell>
        <Icon source="mine_gift" size={28} />
      </View>
    </Page>
  );
}

function Input({ onSubmit }: { onSubmit: (line: string) => void }): ReactNode {
  const [text, setText] = useState('');
  const submit = (): void => {
    if (text) onSubmit(text);
    setText('');
  };
  return (
    <TextInput
      value={text}
      onChangeText={setText}
      onSubmitEditing={submit}
      placeholder="加入讨论..."
      placeholderTextColor={FAINT}
      style={FIELD}
    />
  );
}

const ROOM: object = { id: 1, name: 'Test', realCoverSource: '' };
const LINE = { paddingHorizontal: 16, paddingVertical: 6, fontSize: 14 } as const;
const BAR = { height: 60, flexDirection: 'row', alignItems: 'center', gap: 14, paddingHorizontal: 16 } as const;
const FIELD = { flex: 1, height: 36, borderRadius: 18, paddingHorizontal: 14, backgroundColor: GROUND } as const;
