import type { RecordOf } from '../../data/records';
import { ke } from '../../framework';
import { recordCtrl } from '../recordClass';

type Ad = RecordOf<'IAdInfo'>;

export class AdInfoCtrl extends recordCtrl('IAdInfo') {
  static __className = 'G.AdInfoCtrl';
}

/** The advertisements of the app's plates. */
export class AdInfoMgr extends ke.BaseMgr<AdInfoCtrl, Ad> {
  static override __className = 'G.AdInfoMgr';
  override ctor_b(): void {
    super.ctor_b();
    this.mbIdKeys = ['id'];
    this.mbClass = AdInfoCtrl;
  }

  /** Loads one plate afresh, or all of them; the others stay. */
  getList({ type, ...params }: { type?: number; [param: string]: unknown }, onOk?: ke.OnOk): void {
    for (const [key, ad] of Object.entries(this.mbMap)) if (!type || ad.data.type === type) this._rmMb(key);
    this.request('/post/appAdvertis/search/common', { ...(type && { type }), ...params }, onOk);
  }
  giftClick(params: Record<string, unknown>, onOk?: ke.OnOk, onError?: ke.OnError): void {
    this.request('/mall/advertise/giftClick', params, onOk, onError);
  }
  getSortMbs(type?: number): Partial<Ad>[] {
    return this.getMbs()
      .map((ad) => ad.data)
      .filter((ad) => !type || ad.type === type);
  }
}
