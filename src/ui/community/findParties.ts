import { G, ke } from '../../framework';
import type { AccountInfoCtrl } from '../../model';
import { isSame } from '../../model/ids';

/** Asks in which parties these users are. While the app runs, notices tell it, but a phone may miss some. */
export async function findParties(users: readonly AccountInfoCtrl[]): Promise<void> {
  const accountIds = users.flatMap(({ data }) => data.accountId ?? []);
  if (!accountIds.length) return;
  // A notice may bring newer data meanwhile.
  const question = ke.noteQuestion();
  try {
    const parties = await G.APIClient.getUserRoomInfo({ accountIds });
    for (const user of users) {
      const { accountId, roomId: known } = user.data;
      const { roomId, name: roomName, gameType } = parties.find((party) => isSame(party.accountId, accountId)) ?? {};
      if (String(roomId) === String(known)) continue;
      const voiceRoomBehave = roomId === undefined ? {} : { roomId, roomName, gameType };
      ke.applyVersion(undefined, () => user.setData({ voiceRoomBehave }), question);
    }
  } catch (error) {
    ke.quietly(error);
  }
}
