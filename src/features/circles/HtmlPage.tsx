import type { ReactNode } from 'react';
import { G } from '../../framework';
import { ScrollView, screen } from '../../framework/rx';
import { NavHeader, Page, RnRenderHtml, useAnswer } from '../../ui';

const INSET = 20;

/** Rules and explanations from the server. */
export function HtmlPage({ title, ask }: { title: string; ask: () => Promise<string | undefined> }): ReactNode {
  const { data: html, pending } = useAnswer(ask);
  return (
    <Page style={{ backgroundColor: '#FFF' }}>
      <NavHeader navigation={G.moduleMgr} center={title} />
      {pending}
      {!!html && (
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ padding: INSET }}>
          <RnRenderHtml.RenderHTML source={{ html }} contentWidth={screen.width - 2 * INSET} />
        </ScrollView>
      )}
    </Page>
  );
}
