import { G, ke } from '../../framework';
import type { AccountInfoCtrl } from '../../model';
import { isSame } from '../../model/ids';

/** Asks in which parties these users are. While the app runs, notices tell it, but a phone may miss some. */
export async function findParties(users: readonly AccountInfoCtrl[]): Promise<void> {
  const accountIds = users.flatMap(({ data }) => data.accountId ?? []);
  const before = users.map(({ data }) => data.voiceRoomBehave);
  if (!accountIds.length) return;
  try {
    const parties = await G.APIClient.getUserRoomInfo({ accountIds });
    for (const [at, user] of users.entries()) {
      const { accountId, voiceRoomBehave, roomId: known } = user.data;
      // A notice has brought newer data meanwhile.
      if (voiceRoomBehave !== before[at]) continue;
      const { roomId, name: roomName, gameType } = parties.find((party) => isSame(party.accountId, accountId)) ?? {};
      if (String(roomId) === String(known)) continue;
      user.setData({ voiceRoomBehave: roomId === undefined ? {} : { roomId, roomName, gameType } });
    }
  } catch (error) {
    ke.quietly(error);
  }
}
