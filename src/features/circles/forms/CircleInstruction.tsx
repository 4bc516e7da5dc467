import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { getCircleInstructions } from '../../../model/rest/services';
import { HtmlPage } from '../HtmlPage';

/** What a circle has to be like. */
export default function CircleInstruction(): ReactNode {
  return <HtmlPage title={G.LANG.circle_instruction} ask={() => getCircleInstructions<string | undefined>()} />;
}
