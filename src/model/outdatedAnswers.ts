import type { SyncData } from '../data/records';
import { ke } from '../framework';
import type { GMgr } from './GMgr';

/** What the user owns and what they may claim, with the manager that holds it. */
const KEPT = {
  packageTot: 'packageMgr',
  taskTot: 'taskMgr',
  groTaskTot: 'groTaskMgr',
  actBoxDlyTot: 'actBoxDlyMgr',
  gradeTot: 'gradeMgr',
  signDlyTot: 'signDlyMgr',
  grandAwardTot: 'grandAwardMgr',
} as const;
type Part = keyof typeof KEPT;
const PARTS = Object.keys(KEPT) as Part[];

interface Keeper extends ke.BaseMgr {
  receiveList(params?: object, onOk?: undefined, onError?: ke.OnError): void;
}

/** Whether the answer contains only what is already known. */
function isKnown(keeper: Keeper, { list = [], map = {} }: ke.Tot): boolean {
  const says = (record: object | null | undefined, key: string): boolean => {
    if (!record) return !keeper.hasMb(key);
    const known = keeper.mbMap[key]?.data ?? {};
    return Object.entries(record).every(([name, value]) => JSON.stringify(known[name]) === JSON.stringify(value));
  };
  const keyOf = (record: object | null | undefined) =>
    keeper.mbIdKeys.map((path) => ke.OBJ.getValue(record, path)).join('|');
  return (
    list.every((record) => says(record, keyOf(record))) &&
    Object.entries(map).every(([key, record]) => says(record, key))
  );
}

/**
 * Answers can arrive out of order. One to an older request than the current data must not bring back what the user has
 * claimed or given away since: if it differs, that part is dropped and requested again.
 */
export class OutdatedAnswers {
  /** The number of the latest request that has updated each part. */
  private readonly latest = new Map<Part, number>();

  constructor(private readonly root: GMgr) {}

  /** A notice counts as newer than every request so far. */
  without(sync: SyncData, request = this.root.netMgr.sent + 0.5): SyncData {
    const told = PARTS.filter((part) => sync[part]);
    const old = told.filter((part) => request < (this.latest.get(part) ?? 0));
    for (const part of told) if (!old.includes(part)) this.latest.set(part, request);
    const wrong = old.filter((part) => {
      const keeper = Reflect.get(this.root, KEPT[part]) as Keeper | undefined;
      if (!keeper || isKnown(keeper, sync[part] as ke.Tot)) return false;
      keeper.receiveList({}, undefined, ke.quietly);
      return true;
    });
    return wrong.length ? { ...sync, ...Object.fromEntries(wrong.map((part) => [part, undefined])) } : sync;
  }
}
