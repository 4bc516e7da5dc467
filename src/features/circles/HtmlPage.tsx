import type { ReactNode } from 'react';
import { G } from '../../framework';
import { ScrollView, screen } from '../../framework/rx';
import { KePage, NavHeader, RnRenderHtml, useAnswer } from '../../ui';

const INSET = 20;

/** Rules and explanations that the server holds. */
export function HtmlPage({ title, ask }: { title: string; ask: () => Promise<string | undefined> }): ReactNode {
  const { data: html, pending } = useAnswer(ask);
  return (
    <KePage style={{ backgroundColor: '#FFF' }}>
      <NavHeader navigation={G.moduleMgr} center={title} />
      {pending}
      {!!html && (
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ padding: INSET }}>
          <RnRenderHtml.RenderHTML source={{ html }} contentWidth={screen.width - 2 * INSET} />
        </ScrollView>
      )}
    </KePage>
  );
}
