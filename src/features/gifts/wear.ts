import { G, ke } from '../../framework';
import { reasonOf } from '../../model/failures';
import { type Id, isSame } from '../../model/ids';
import { isOver } from '../../model/wallet/expiry';

interface Wearable {
  itemId?: Id;
  btype?: number | string;
  endTime?: number | string;
}

/** The message of a gift doesn't contain when it expires. */
const ownedUntil = (itemId?: Id) => G.packageMgr.getMbs().find((owned) => isSame(owned.itemId, itemId))?.endTime;

/** Puts on an avatar frame, or takes it off; `done` gets the reason if that fails. */
export function wearFrame(given: Wearable, isOn: boolean, done: (error?: string) => void): void {
  const { itemId, btype, endTime = ownedUntil(itemId) } = given;
  if (isOver(endTime)) return done(G.LANG.has_maturity);
  const frame = { bype: btype, itemId, ...(isOn && { count: 1 }) };
  const changed = () => {
    const headFrame = isOn ? String(itemId) : '';
    G.accCtrl.setData({ headFrame });
    // Also saved in the profile; the frame is on even if that fails.
    G.accCtrl.updateUserInfo({ headFrame }, undefined, ke.quietly);
    done();
  };
  G.packageCtrl[isOn ? 'use' : 'disUse'](frame, changed, (error) => {
    ke.quietly(error);
    done(reasonOf(error));
  });
}
