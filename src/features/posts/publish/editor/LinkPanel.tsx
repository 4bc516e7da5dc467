/*
 * Collects a link's address and text in a drawer and hands both to a callback, which decides what
 * becomes of them. The two fields live in local state until they are confirmed; cancelling just
 * closes the drawer. The panel needs no more of its drawer than a close method, so another
 * container can show it too.
 */
import { type ReactNode, useState } from 'react';
import { G } from '../../../../framework';
import { Text, TextInput, View } from '../../../../framework/rx';
import { ButtonShell, du, getBottomSpace } from '../../../../ui';
import { BACKGROUND, GREY_300, GREY_550, GREY_900, VIOLET_TEXT } from '../../../../ui/colours';
import { openDrawer } from '../../../../ui/panels';

interface Link {
  address: string;
  name: string;
}
const SCHEME = /^https?:\/\//i;

/** Asks for a link's address and text. */
export function LinkPanel({
  drawer,
  onLink,
}: {
  drawer: { close: () => void };
  onLink: (link: Link) => void;
}): ReactNode {
  const [address, setAddress] = useState('');
  const [name, setName] = useState('');
  // Blank input keeps the button disabled, which is why confirm doesn't check for an empty address
  // itself.
  const isReady = !!address.trim();
  const confirm = (): void => {
    drawer.close();
    const given = address.trim();
    onLink({ address: SCHEME.test(given) ? given : `https://${given}`, name: name.trim() || given });
  };
  return (
    <View role="dialog" aria-label={G.LANG.add_link} style={BOX}>
      <View style={HEADER}>
        <ButtonShell hitSlop={du(16)} onPress={() => drawer.close()}>
          <Text style={{ fontSize: du(29), color: GREY_550 }}>{G.LANG.cancel}</Text>
        </ButtonShell>
        <Text style={{ fontSize: du(32), fontWeight: 'bold', color: GREY_900 }}>{G.LANG.add_link}</Text>
        <ButtonShell disabled={!isReady} hitSlop={du(16)} onPress={confirm}>
          <Text style={{ fontSize: du(29), color: isReady ? VIOLET_TEXT : GREY_300 }}>{G.LANG.confirm}</Text>
        </ButtonShell>
      </View>
      <TextInput
        autoFocus
        value={address}
        autoCapitalize="none"
        keyboardType="url"
        placeholder={G.LANG.enter_link}
        aria-label={G.LANG.enter_link}
        style={FIELD}
        onChangeText={setAddress}
      />
      <TextInput
        value={name}
        placeholder={G.LANG.link_name}
        aria-label={G.LANG.link_name}
        style={FIELD}
        onChangeText={setName}
      />
    </View>
  );
}
/**
 * The callback runs only on confirming, after the drawer was told to close. Cancelling doesn't
 * report anything.
 */
export function openLinkPanel(onLink: (link: Link) => void): void {
  openDrawer(LinkPanel, { onLink }, { footMargin: getBottomSpace() });
}
const BOX = {
  gap: du(24),
  padding: du(32),
  paddingBottom: getBottomSpace() + du(40),
  borderTopLeftRadius: du(30),
  borderTopRightRadius: du(30),
  backgroundColor: '#FFF',
} as const;
const HEADER = { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: du(60) } as const;
const FIELD = {
  height: du(84),
  paddingHorizontal: du(28),
  borderRadius: du(20),
  fontSize: du(28),
  backgroundColor: BACKGROUND,
} as const;
