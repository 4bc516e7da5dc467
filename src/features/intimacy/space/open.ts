import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import { createEmitter } from '../../../ui';
import { IntimacyRelationPopupLocation, type PopupLocation } from '../pair/kinds';
import { getIntiamcyTaskList, type PairRecord } from '../pair/records';
import { SpaceDrawer } from './Space';
import type { SpaceState } from './state';

interface Opening {
  intimacyInfo: PairRecord;
  position?: PopupLocation;
  /** Added to the statistics. */
  biParams?: object;
  otherAccountInfoCtrl?: AccountInfoCtrl;
}

/** Loads the tasks, then opens the page of the two users. */
export async function showIntimacyRelation({ intimacyInfo, position, biParams = {}, ...given }: Opening) {
  const { accountId = 0, scenes: _scenes, intimacyId: _id, ...relation } = intimacyInfo;
  const other = given.otherAccountInfoCtrl ?? G.intimacyRelationMgr.getAccCtrl(accountId);
  if (!other) return;
  const pair = { accountId: Number(G.accCtrl.data.id), otherAccountId: accountId };
  const taskList = await getIntiamcyTaskList(pair, ke.waitToSee);
  const intimacyCtrl = createEmitter<SpaceState>({
    ...relation,
    otherAccountInfoCtrl: other,
    isConfirm: Number(relation.establishTime ?? 0) > 0,
    previewType: 'CP',
    intimacyRelationPopupLocation: position ?? IntimacyRelationPopupLocation.Other,
    todayGained: G.intimacyTaskMgr.getdayCount(),
    taskList,
    biParams,
  });
  SpaceDrawer.show({ intimacyCtrl });
}
