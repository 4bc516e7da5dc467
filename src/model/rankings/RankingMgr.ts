import type { RecordOf } from '../../data/records';
import { RANKINGS, type RankingQuery } from '../../data/requests/rankings';
import { G, ke } from '../../framework';
import { isOwnId } from '../account/own';
import { type Id, isSame } from '../ids';
import { mgrOf } from '../mgrClass';
import { recordCtrl, recordEmitter } from '../recordClass';
import { syncCtrlMap } from '../syncCtrlMap';
import { OF_ONE_THING, OF_ROOM, requestOf, rowsOf } from './types';

type Ranking = RecordOf<'IRanking'>;

/** A row of a ranking: user, position and score. */
export class RankingItemCtrl extends recordEmitter('IRankingItem') {
  static __className = 'G.BaseCtrl_IRankingItem';
}

export class RankingCtrl extends recordCtrl('IRanking') {
  static __className = 'G.RankingCtrl';
  rows!: Record<string, RankingItemCtrl>;

  override ctor_b(): void {
    super.ctor_b();
    this.rows = {};
  }
  override setData(ranking?: Ranking | null): boolean {
    const rest = { ...ranking };
    syncCtrlMap(this, this.rows, RankingItemCtrl, rest, 'map');
    if (OF_ONE_THING.includes(Number(rest.type))) rest.expireMs = undefined;
    return super.setData(rest);
  }

  get isExpired(): boolean {
    return !!this.expireMs && this.expireMs < ke.DATE.now();
  }
  getItemCtrlList(): RankingItemCtrl[] {
    const last = rowsOf(this.type);
    const shown = Object.values(this.rows).filter(({ index = 0 }) => index >= 1 && index <= last);
    return ke.ARR.sort(shown, ['index']);
  }
  getSelfItemCtrl(): RankingItemCtrl | undefined {
    return Object.values(this.rows).find(({ accountId }) => isOwnId(accountId));
  }

  // For code outside this repository

  each(visit: (row: RankingItemCtrl) => unknown): void {
    Object.values(this.rows).some((row) => visit(row) === true);
  }
}

/**
 * All rankings by type. A list is requested again when the time that the server set for it is over; without one, each
 * time.
 */
export class RankingMgr extends mgrOf(RankingCtrl, 'id', RANKINGS) {
  static __className = 'G.RankingMgr';

  getMbByType(type: number): RankingCtrl | undefined {
    return this.getMbs().find((list) => list.type === type && !list.isExpired);
  }
  getMbByTypeAndCircleId(type: number, circleId: Id): RankingCtrl | undefined {
    return this.getMbs().find((list) => isSame(list.id, `${circleId}_${type}`) && !list.isExpired);
  }
  /** The last known version of a list, for components that go on showing it after its time is over. */
  getLast({ type, circleId }: { type: number; circleId?: Id }): RankingCtrl | undefined {
    return this.getMbs().find((list) => (circleId ? isSame(list.id, `${circleId}_${type}`) : list.type === type));
  }

  /** Usually the user has asked for the list, so failures are reported. */
  sync(query: RankingQuery & { type: number }, onOk?: () => void, onError?: ke.OnError): void {
    const { type, pageNum = 0, circleId } = query;
    const kept = type + pageNum;
    const list = circleId ? this.getMbByTypeAndCircleId(kept, circleId) : this.getMbByType(kept);
    if (list?.expireMs) onOk?.();
    else this.ask(requestOf(type), query, onOk, onError);
  }

  override updateTot(tot?: RecordOf<'IRankingTot'> | null): void {
    if (!tot || ke.OBJ.isEmpty(tot)) return;
    // The server sends complete lists, so old rows have to go. Users stay, as a page may still show them.
    for (const key of Object.keys(tot.map ?? {})) this._rmMb(key);
    super.updateTot(tot);
  }
  /** The user has moved to another room. */
  dropRoomLists(): void {
    for (const [key, { type = 0 }] of Object.entries(this.mbMap)) if (OF_ROOM.includes(type)) this._rmMb(key);
  }

  // For code outside this repository

  followOwner(follow: { followedUserId?: Id }, done?: () => void): void {
    G.accCtrl.followOwner(follow, done);
  }
}
