import { G, ke } from '../../framework';
import { reasonOf } from '../../model/failures';

interface Wearable {
  itemId?: number | string;
  btype?: number | string;
  endTime?: number | string;
}

/** Puts a frame around the own face on, or takes it off; `done` gets the reason when that can't be. */
export function wearFrame({ itemId, btype, endTime }: Wearable, isOn: boolean, done: (error?: string) => void): void {
  if (endTime && Number(endTime) < Date.now()) return done(G.LANG.has_maturity);
  const frame = { bype: btype, itemId, ...(isOn && { count: 1 }) };
  const changed = () => {
    const headFrame = isOn ? String(itemId) : '';
    G.accCtrl.setData({ headFrame });
    // The profile names it too; the frame is on, whatever becomes of that.
    G.accCtrl.updateUserInfo({ headFrame }, undefined, ke.quietly);
    done();
  };
  G.packageCtrl[isOn ? 'use' : 'disUse'](frame, changed, (error) => {
    ke.quietly(error);
    done(reasonOf(error));
  });
}
