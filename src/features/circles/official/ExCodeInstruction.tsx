import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { ScrollView, screen } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { getRedeemCodeList } from '../../../model/rest/services';
import { KePage, NavHeader, RnRenderHtml } from '../../../ui';

const INSET = 15;

/** Pictures of the server's own stand without their host. */
export const withHosts = (html: string, host: string): string =>
  html.replace(/(<img\s[^>]*?src=)(["'])(?!http)([^"']*)\2/gi, (_all, before, quote, path) => {
    return `${before}${quote}${host}/${path}${quote}`;
  });

/** How the code of a circle's offer is used in the game. */
export default function ExCodeInstruction({ route }: ScreenProps<{ circleId: Id }>): ReactNode {
  const { circleId } = route.params;
  const [html, setHtml] = useState('');
  useEffect(() => {
    getRedeemCodeList<{ content?: string }[] | undefined>(circleId, 0).then(
      (offers) => setHtml(withHosts(offers?.[0]?.content ?? '', ke.PROJ.fileHost)),
      () => {},
    );
  }, [circleId]);
  return (
    <KePage style={{ backgroundColor: '#FFF' }}>
      <NavHeader navigation={G.moduleMgr} center={G.LANG.text_ex_instruction} />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ padding: INSET }}>
        <RnRenderHtml.RenderHTML source={{ html }} contentWidth={screen.width - 2 * INSET} />
      </ScrollView>
    </KePage>
  );
}
