import { G } from '../../../framework';
import { getSeats } from '../pair/records';
import { type InvitationTo, RelationChooser } from './Chooser';
import { canInvite } from './send';

/** Lets the user choose what to become to somebody, once the seats of both are known. */
export async function showChooseRelationDialog(invitation: InvitationTo): Promise<void> {
  const { accountId = '' } = invitation.otherAccountInfoCtrl.data;
  if (!(await canInvite(accountId))) return;
  const ids = [G.accCtrl.data.id, accountId];
  const [myIntimacySeatInfo = {}, otherIntimacySeatInfo = {}] = await Promise.all(
    ids.map((id) => getSeats(Number(id))),
  );
  RelationChooser.show({ ...invitation, myIntimacySeatInfo, otherIntimacySeatInfo });
}
