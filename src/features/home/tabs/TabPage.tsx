import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { GREY_550, GREY_900 } from '../../../ui/colours';
import { du } from '../../../ui/design';
import { centred } from '../../../ui/layout';
import type { ScreenProps } from '../../../ui/screen';
import type { Tab } from './table';

/** The page of a tab, or a placeholder if its feature is missing. */
export function TabPage({ tab, ...screen }: { tab: Tab } & ScreenProps): ReactNode {
  const Page = tab.page();
  if (Page) {
    // If one tab fails, the others can still be opened.
    return (
      <G.ScreenBoundary>
        <Page {...screen} />
      </G.ScreenBoundary>
    );
  }
  return (
    <View style={ROOT}>
      <Image source="logo" resizeMode="contain" style={PICTURE} />
      <Text style={TITLE}>{G.LANG[tab.title]}</Text>
      <Text style={SENTENCE}>
        {G.LANG.page_not_open} {G.LANG.stay_tuned}
      </Text>
    </View>
  );
}

const ROOT = {
  flex: 1,
  ...centred,
  padding: du(64),
  backgroundColor: '#FFF',
} as const;
const PICTURE = { width: du(160), height: du(160), marginBottom: du(40) };
const TITLE = { fontSize: du(36), fontWeight: '700', color: GREY_900 } as const;
const SENTENCE = {
  fontSize: du(28),
  lineHeight: du(42),
  color: GREY_550,
  textAlign: 'center',
  marginTop: du(12),
} as const;
