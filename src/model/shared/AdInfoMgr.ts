import type { RecordOf } from '../../data/records';
import { ADVERTISEMENT_LIST, ADVERTISEMENTS } from '../../data/requests/community';
import { ke } from '../../framework';
import { mgrOf } from '../mgrClass';
import { emptyOnReply, recordCtrl } from '../recordClass';

export class AdInfoCtrl extends recordCtrl('IAdInfo') {
  static __className = 'G.AdInfoCtrl';
}

/** The places of advertisements, by the server's numbers. */
export const AD_PLACE = { square: 2, partyHall: 3, room: 4, recharge: 5, home: 6, gifts: 7 } as const;

/** The advertisements of all places. */
export class AdInfoMgr extends mgrOf(AdInfoCtrl, 'id', ADVERTISEMENTS) {
  static __className = 'G.AdInfoMgr';

  /**
   * Reloads the advertisements of one place, or all; a page that opens meanwhile shows the last ones, as its content
   * would move down later. Failures are ignored, as nobody misses an advertisement.
   */
  getList({ type }: { type?: number }, onOk?: () => void, onError: ke.OnError = ke.quietly): void {
    const query = { type };
    const empty = (): void => {
      for (const [key, ad] of Object.entries(this.mbMap)) if (!type || ad.data.type === type) this._rmMb(key);
    };
    this.ask(ADVERTISEMENT_LIST, query, emptyOnReply(query, empty, onOk), onError);
  }
  getSortMbs(type?: number): RecordOf<'IAdInfo'>[] {
    return this.getMbs()
      .map((ad) => ad.data)
      .filter((ad) => !type || ad.type === type);
  }
}
