import { G } from '../../../framework';
import { getSeats } from '../pair/records';
import { type InvitationTo, RelationChooser } from './Chooser';
import { canInvite } from './send';

/** Loads the free slots of both users, then lets the user select a type of relation. */
export async function showChooseRelationDialog(invitation: InvitationTo): Promise<void> {
  const { accountId = '' } = invitation.otherAccountInfoCtrl.data;
  if (!(await canInvite(accountId))) return;
  const ids = [G.accCtrl.data.id, accountId];
  const [myIntimacySeatInfo = {}, otherIntimacySeatInfo = {}] = await Promise.all(
    ids.map((id) => getSeats(Number(id))),
  );
  RelationChooser.show({ ...invitation, myIntimacySeatInfo, otherIntimacySeatInfo });
}
