import { G } from '../../framework';
import { type Id, isSame } from '../ids';

/** Whether this is the id of the logged-in user. */
export const isOwnId = (id: Id | null | undefined): boolean => isSame(id, G.accCtrl.id);
