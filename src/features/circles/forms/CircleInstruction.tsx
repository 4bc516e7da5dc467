import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { ScrollView, screen } from '../../../framework/rx';
import { getCircleInstructions } from '../../../model/rest/services';
import { KePage, NavHeader, RnRenderHtml } from '../../../ui';

const INSET = 20;

/** What a circle has to be like. */
export default function CircleInstruction(): ReactNode {
  const [html, setHtml] = useState('');
  useEffect(() => {
    getCircleInstructions<string | undefined>().then(
      (rules) => setHtml(rules ?? ''),
      () => {},
    );
  }, []);
  return (
    <KePage style={{ backgroundColor: '#FFF' }}>
      <NavHeader navigation={G.moduleMgr} center={G.LANG.circle_instruction} />
      <ScrollView contentContainerStyle={{ padding: INSET }}>
        <RnRenderHtml.RenderHTML source={{ html }} contentWidth={screen.width - 2 * INSET} />
      </ScrollView>
    </KePage>
  );
}
