import { useData } from '../../../framework/rx';
import { convertRelationType, INTIMACY_RESOURCE_DICT } from '../pair/kinds';
import type { SpaceCtrl } from './state';

/** The look in which the two see their space; without a relation, the one that the user tries on. */
function getIntimacyResourceKind({ data }: SpaceCtrl): '1' | '2' {
  if (data.isConfirm) return convertRelationType(data.intimacyType);
  return data.previewType === 'CP' ? '1' : '2';
}
export function useLook(intimacyCtrl: SpaceCtrl) {
  useData(intimacyCtrl, ['previewType']);
  return INTIMACY_RESOURCE_DICT[getIntimacyResourceKind(intimacyCtrl)];
}
export interface SpaceProps {
  intimacyCtrl: SpaceCtrl;
}
