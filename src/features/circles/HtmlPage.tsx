import type { ReactNode } from 'react';
import { G } from '../../framework';
import { ScrollView, screen, View } from '../../framework/rx';
import { getBottomSpace, NavHeader, Page, RnRenderHtml, useAnswer } from '../../ui';
import { LILAC_BACKGROUND } from '../../ui/colours';

/** In points. */
const MARGIN = 16;
const PADDING = 20;

/** Rules and explanations from the server. */
export function HtmlPage({ title, ask }: { title: string; ask: () => Promise<string | undefined> }): ReactNode {
  const { data: html, pending } = useAnswer(ask);
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={G.moduleMgr} center={title} />
      {pending}
      {!!html && (
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={LIST}>
          <View style={CARD}>
            <RnRenderHtml.RenderHTML source={{ html }} contentWidth={screen.width - 2 * (MARGIN + PADDING)} />
          </View>
        </ScrollView>
      )}
    </Page>
  );
}
const LIST = { padding: MARGIN, paddingBottom: MARGIN + getBottomSpace() };
const CARD = { padding: PADDING, borderRadius: 16, backgroundColor: '#FFF' } as const;
