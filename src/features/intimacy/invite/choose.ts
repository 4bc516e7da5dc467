import { G } from '../../../framework';
import { getSeats } from '../pair/records';
import { type InvitationTo, RelationChooser } from './Chooser';

/** Lets the user choose what to become to somebody, once the seats of both are known. */
export async function showChooseRelationDialog(invitation: InvitationTo): Promise<void> {
  const ids = [G.accCtrl.data.id, invitation.otherAccountInfoCtrl.data.accountId];
  const [myIntimacySeatInfo = {}, otherIntimacySeatInfo = {}] = await Promise.all(
    ids.map((id) => getSeats(Number(id))),
  );
  RelationChooser.show({ ...invitation, myIntimacySeatInfo, otherIntimacySeatInfo });
}
