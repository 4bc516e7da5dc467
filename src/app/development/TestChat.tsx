/*
 * Shows a message list above an input bar and keeps it growing from two sources: a timer and the
 * text field. Both go through the same add callback, which appends to the lines state that the
 * list is drawn from. The half-typed text lives in Input's own state, so typing doesn't redraw the
 * list.
 */
import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { G, ke } from '../../framework';
import { TextInput, View } from '../../framework/rx';
import { ButtonShell, Icon, NavHeader, Page } from '../../ui';
import { BACKGROUND, GREY_550, GREY_900 } from '../../ui/colours';
import type { ScreenProps } from '../../ui/screen';

const NEXT_LINE_MS = 10_000;
const WORDS = '老铁们晚上好。。。';
/**
 * Timed and typed lines share this one sender, so they differ only in their text.
 */
const said = (text: string) => ({ type: 2, userInfo: { accountId: 1, nickname: '小朋友' }, message: { text } });
const FILLER = Array.from({ length: 18 }, () => said(WORDS));

/** Adds messages automatically, to test how a message list behaves while the user is typing. */
export default function TestChat({ navigation }: ScreenProps): ReactNode {
  const [lines, setLines] = useState(FILLER);
  // The updater form reads the latest array, so add needs no dependencies and keeps its identity
  // between renders.
  const add = useCallback((line: string) => setLines((before) => [...before, said(line)]), []);

  useEffect(() => {
    // As add never changes, one timer lasts from mount to unmount. The random number tells the
    // added lines apart.
    const timer = ke.setInterval(() => add(`${WORDS}${Math.random()}`), NEXT_LINE_MS);
    return () => ke.clearInterval(timer);
  }, [add]);

  return (
    <Page>
      <NavHeader navigation={navigation} center="Test" />
      <View style={{ flex: 1, backgroundColor: GREY_900 }}>
        <G.MessageList data={lines} />
      </View>
      <View style={BAR}>
        <Input onSubmit={add} />
        <ButtonShell aria-label={G.LANG.send} onPress={() => G.modal.show('shareVoiceRoom', { shareInfo: ROOM })}>
          <Icon source="party_share_top" size={28} color={GREY_550} />
        </ButtonShell>
        <Icon source="mine_gift" size={28} />
      </View>
    </Page>
  );
}

function Input({ onSubmit }: { onSubmit: (line: string) => void }): ReactNode {
  const [text, setText] = useState('');
  // Empty text adds nothing, yet the field is reset in either case.
  const submit = (): void => {
    if (text) onSubmit(text);
    setText('');
  };
  return (
    <TextInput value={text} onChangeText={setText} onSubmitEditing={submit} placeholder="加入讨论..." style={FIELD} />
  );
}

const ROOM: object = { id: 1, name: 'Test', realCoverSource: '' };
const BAR = { height: 60, flexDirection: 'row', alignItems: 'center', gap: 14, paddingHorizontal: 16 } as const;
const FIELD = { flex: 1, height: 36, borderRadius: 18, paddingHorizontal: 14, backgroundColor: BACKGROUND } as const;
