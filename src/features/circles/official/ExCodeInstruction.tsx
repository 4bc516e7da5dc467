import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { ScrollView, screen } from '../../../framework/rx';
import { getRedeemCodeList } from '../../../model/rest/services';
import { KePage, NavHeader, RnRenderHtml } from '../../../ui';
import type { Id } from '../records';

const INSET = 15;

/** Pictures of the server's own stand without their host. */
export const withHosts = (html: string, host: string): string =>
  html.replace(/(<img\s[^>]*?src=)(["'])(?!http)([^"']*)\2/gi, (_all, before, quote, path) => {
    return `${before}${quote}${host}/${path}${quote}`;
  });

/** How the code of a circle's offer is used in the game. */
export default function ExCodeInstruction({ route }: ScreenProps): ReactNode {
  const { circleId } = route.params as { circleId: Id };
  const [html, setHtml] = useState('');
  useEffect(() => {
    getRedeemCodeList<{ content?: string }[] | undefined>(circleId, 0).then(
      (offers) => setHtml(withHosts(offers?.[0]?.content ?? '', ke.PROJ.fileHost)),
      () => {},
    );
  }, [circleId]);
  return (
    <KePage style={{ backgroundColor: '#fff' }}>
      <NavHeader navigation={{ goBack: () => G.moduleMgr.goBack() } as never} center={G.LANG.text_ex_instruction} />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ padding: INSET }}>
        <RnRenderHtml.RenderHTML source={{ html }} contentWidth={screen.width - 2 * INSET} />
      </ScrollView>
    </KePage>
  );
}
