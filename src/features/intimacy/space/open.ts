import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import { createEmitter } from '../../../ui';
import { IntimacyRelationPopupLocation, type PopupLocation } from '../pair/kinds';
import type { PairRecord } from '../pair/records';
import { SpaceDrawer } from './Space';
import { loadProgress, type SpaceState } from './state';

interface Opening {
  intimacyInfo: PairRecord;
  position?: PopupLocation;
  /** Added to the statistics. */
  biParams?: object;
  otherAccountInfoCtrl?: AccountInfoCtrl;
}

/** Loads the tasks, then opens the page of the two users. */
export async function showIntimacyRelation({ intimacyInfo, position, biParams = {}, ...given }: Opening) {
  const other = given.otherAccountInfoCtrl ?? G.intimacyRelationMgr.getAccCtrl(intimacyInfo.accountId ?? 0);
  if (!other) return;
  const progress = await loadProgress(intimacyInfo, ke.waitToSee);
  const intimacyCtrl = createEmitter<SpaceState>({
    ...progress,
    otherAccountInfoCtrl: other,
    previewType: 'CP',
    intimacyRelationPopupLocation: position ?? IntimacyRelationPopupLocation.Other,
    biParams,
  });
  SpaceDrawer.show({ intimacyCtrl });
}
