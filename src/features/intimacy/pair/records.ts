import type { ConfigRow } from '../../../data';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { INTIMACY_RESOURCE_DICT, type Kind } from './kinds';

export type PairRecord = RecordOf<'IIntimacyRelation'>;
export type Seats = RecordOf<'IIntimacyRelationCount'>;
export type Milestone = RecordOf<'IIntimacyRecord'>;
export type DailyTask = RecordOf<'IIntimacyDailyTask'>;

/** The last loaded records by the other user; cleared at each login. */
const relations = new Map<string, PairRecord>();
const tasks = new Map<string, readonly DailyTask[]>();

export const resetIntimacyRelationCacheMap = (): void => relations.clear();
export const resetIntimacyTaskDetailCache = (): void => tasks.clear();
/** An empty record if nothing has been loaded. */
export const getIntimacyRelationInfoFromCache = (accountId: Id): PairRecord => relations.get(String(accountId)) ?? {};
export const getIntimacyTaskFromCache = (accountId: Id): readonly DailyTask[] => tasks.get(String(accountId)) ?? [];

/**
 * The manager keeps only the last reply, so each of these functions reads it synchronously when its own reply arrives.
 * After a failure the callback doesn't run.
 */
const PAIR = 0;
const SEATS = 1;

/** For requests that the user doesn't wait for. */
const aside: typeof ke.waitToSee = (ask, onOk, onError = ke.quietly) => ask(onOk, onError);

export const getIntimacyRelationInfoWith = (targetAccountId: Id, request = aside): Promise<PairRecord> =>
  new Promise((done) => {
    const take = () => {
      const [relation] = G.intimacyRelationMgr.getMbs();
      if (!relation) return;
      const record = { ...relation.data };
      relations.set(String(record.accountId), record);
      done(record);
    };
    const pair = { targetAccountId, type: PAIR };
    request((...answered) => G.intimacyRelationMgr.refreshIntimacyRelationInfo(pair, ...answered), take);
  });

const getSeats = (targetAccountId: Id): Promise<Seats> =>
  new Promise((done) => {
    const take = () => done(G.intimacyRelationMgr.getCurIntimacyRelationCount() ?? {});
    const seats = { targetAccountId, type: SEATS };
    ke.waitToSee((...answered) => G.intimacyRelationMgr.refreshIntimacyRelationInfo(seats, ...answered), take);
  });

/** The slots of the user and of another one. */
export const getSeatsOfBoth = (other: Id): Promise<[Seats, Seats]> =>
  Promise.all([getSeats(G.accCtrl.data.id ?? ''), getSeats(other)]);

export const getIntimacyRelationRecordInfo = (targetAccountId: Id): Promise<readonly Milestone[]> =>
  new Promise((done) => {
    const take = () => done(G.intimacyRelationMgr.getCurIntimacyRecordInfo() ?? []);
    ke.waitToSee((...answered) => G.intimacyRelationMgr.getIntimacyRecordInfo({ targetAccountId }, ...answered), take);
  });

interface Pair {
  accountId: number;
  otherAccountId: Id;
}
export const getIntiamcyTaskList = (pair: Pair, request = aside): Promise<readonly DailyTask[]> =>
  new Promise((done) => {
    const take = () => {
      // The manager's own records are replaced by the next request.
      const list = G.intimacyTaskMgr.getMbs().map(({ data }) => ({ ...data }));
      tasks.set(String(pair.otherAccountId), list);
      done(list);
    };
    request<void>((...answered) => G.intimacyTaskMgr.receiveList(pair, ...answered), take);
  });

/** The picture of the scene at that level. */
export function getIntimacySceneSrc({ intimacyLvl, intimacyType }: PairRecord): string | undefined {
  const scene = ke.D.get<ConfigRow<'c_intmate_lv'>>('c_intmate_lv', intimacyLvl ?? 0)?.scenes_Exp;
  return INTIMACY_RESOURCE_DICT[String(intimacyType) as Kind]?.INTIMACY_ITEM_BG_MAP[scene ?? 0];
}
