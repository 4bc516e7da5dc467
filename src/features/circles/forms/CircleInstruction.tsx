import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { getCircleInstructions } from '../../../model/rest/services';
import { HtmlPage } from '../HtmlPage';

/** The rules for circles. */
export default function CircleInstruction(): ReactNode {
  return <HtmlPage title={G.LANG.circle_instruction} ask={() => getCircleInstructions()} />;
}
