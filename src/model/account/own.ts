import { G, ke } from '../../framework';
import { type Id, isSame } from '../ids';

/** Whether this is the id of the logged-in user. */
export const isOwnId = (id: Id | null | undefined): boolean => isSame(id, G.accCtrl.id);

/** The same for the ids by which messages name users. */
export const isOwnUid = (uid: Id | null | undefined): boolean => isSame(uid, G.accCtrl.data.uid);

/** The account server has changed the account: says so, even if the new record can't be loaded at the moment. */
export function tellChanged(message: ke.Subject): void {
  const tell = () => void ke.MSG.show(message);
  G.accCtrl.syscUserInfo(tell, ke.regardless(tell));
}

/** Whether the logged-in user wears this avatar frame. */
export const isWorn = (itemId: Id | undefined): boolean => isSame(itemId, G.accCtrl.headFrame);
