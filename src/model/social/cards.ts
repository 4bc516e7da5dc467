import type { ConfigRow, RecordOf } from '../../data';
import { STARRY_SKY } from '../../data/requests/stars';
import { EXPOSURE_FORECAST, EXPOSURES, WALL } from '../../data/requests/wall';
import { G, ke } from '../../framework';
import { isOwnId } from '../account/own';
import type { Id } from '../ids';
import { mgrOf, type TotWithUsers } from '../mgrClass';
import { recordCtrl } from '../recordClass';
import { rowOf } from '../tables';

/** Short messages that strangers throw into the sky, catch and answer. */
export class StarrySkyCtrl extends recordCtrl('IStarrySky', STARRY_SKY) {
  static __className = 'G.StarrySkyCtrl';
}

type Card = RecordOf<'IExpandWallComment'>;

/** A card by which a user looks for company. */
export class ExpandWallCtrl extends recordCtrl('IExpandWallComment') {
  static __className = 'G.ExpandWallCtrl';
  override setData(card?: Card | null): boolean {
    if (card?.id !== undefined) {
      if (isOwnId(card.accountId)) G.expandWallMgr1.setMyCardId(card.id);
      else G.expandWallMgr1.setOtherCardId(card.id);
    }
    return super.setData(card);
  }
}

/** One instance holds the wall, another the user's own card and the last requested one. */
export class ExpandWallMgr extends mgrOf(ExpandWallCtrl, 'id', WALL) {
  static __className = 'G.ExpandWallMgr';
  private myCardId?: Id;
  private otherCardId?: Id;

  setMyCardId(id?: Id): void {
    this.myCardId = id;
  }
  setOtherCardId(id?: Id): void {
    this.otherCardId = id;
  }
  getMyExpandCard(): ExpandWallCtrl | undefined {
    return this.getMb(this.myCardId ?? '');
  }
  /** Another user's card, available only after its own request. */
  getOtherExpandCard(): ExpandWallCtrl | undefined {
    return this.getMb(this.otherCardId ?? '');
  }
  override updateTot(cards?: TotWithUsers<Card> | null): void {
    if (!cards) G.expandWallMgr1.setOtherCardId();
    super.updateTot(cards);
  }
}

type CardLight = RecordOf<'IExpandCardLight'>;

/** A card whose owner has paid for it to be highlighted. */
export class ExpandCardLightCtrl extends recordCtrl('IExpandCardLight', EXPOSURE_FORECAST) {
  static __className = 'G.ExpandCardLightCtrl';

  override setData(light?: CardLight | null): boolean {
    const isOwn = light?.cardId !== undefined && isOwnId(light.accountId);
    if (isOwn) G.expandCardLightMgr.setMyCardId(light.cardId);
    return super.setData(light);
  }
  /** The available purchases. */
  getRechargeInfo(): ConfigRow<'c_expand_pay'>[] {
    return (G.dataInfoCtrl.data.expandCardLightPayIdList ?? []).flatMap((id) => rowOf('c_expand_pay', id) ?? []);
  }
}
export class ExpandCardLightMgr extends mgrOf(ExpandCardLightCtrl, 'cardId', EXPOSURES) {
  static __className = 'G.ExpandCardLightMgr';
  private myCardId?: Id;

  setMyCardId(id?: Id): void {
    this.myCardId = id;
  }
  myExpandCardLight(onOk?: () => void, onError?: ke.OnError): void {
    this.setMyCardId();
    this.findMine({}, onOk, onError);
  }
  getMyExpandCardLight(): ExpandCardLightCtrl | undefined {
    return this.getMb(this.myCardId ?? '');
  }
  expandCardLightList(): ExpandCardLightCtrl[] {
    return ke.ARR.sort(
      this.getMbs().filter(({ sort }) => sort),
      ['sort'],
    );
  }
}
