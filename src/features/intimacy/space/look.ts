import { useData } from '../../../framework/rx';
import { convertRelationType, INTIMACY_RESOURCE_DICT } from '../pair/kinds';
import type { SpaceCtrl } from './state';

/** The design for the two users; without a relation, the one being previewed. */
function getIntimacyResourceKind({ data }: SpaceCtrl): '1' | '2' {
  if (data.isConfirm) return convertRelationType(data.intimacyType);
  return data.previewType === 'CP' ? '1' : '2';
}
/** Renders again with every change of what the page shows. */
export function useLook(intimacyCtrl: SpaceCtrl) {
  useData(intimacyCtrl, ['previewType', 'isConfirm', 'intimacyType', 'intimacy', 'taskList']);
  return INTIMACY_RESOURCE_DICT[getIntimacyResourceKind(intimacyCtrl)];
}
export interface SpaceProps {
  intimacyCtrl: SpaceCtrl;
}
