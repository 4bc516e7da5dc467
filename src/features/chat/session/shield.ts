import { G, ke } from '../../../framework';
import { hasShielded, SHIELDED_BY_USER } from '../../../model/social/shields';
import { inTurn } from '../messaging/inTurn';

const TOLD_AFTER_MS = 200;
const send = inTurn();

/** Blocks the other user, who then can't send messages any more, or unblocks them. */
export async function toggleShield(
  chat: ke.Emitter<{ shieldStatus: number }>,
  accountId: number | string | undefined,
  isAnonymous: boolean,
): Promise<void> {
  const { shieldStatus = 0 } = chat.data;
  if (accountId === undefined) return;
  const status = shieldStatus ^ SHIELDED_BY_USER;
  chat.setData({ shieldStatus: status });
  try {
    await send(() => G.APIClient.shieldUserMsg(Number(hasShielded(status)), accountId, Number(isAnonymous)));
  } catch {
    chat.setData({ shieldStatus });
    return;
  }
  ke.send('MANUALLY_UPDATE_SHIELD_STATUS', { accountId, shieldStatus: status });
  // The feeds come without the other's posts, or with them again.
  if (!isAnonymous) ke.send('fetch_visitor_post_list');
  const { already_shield, already_cancel_shield } = G.LANG;
  ke.setTimeout(() => ke.MSG.show(hasShielded(status) ? already_shield : already_cancel_shield), TOLD_AFTER_MS);
  if (hasShielded(status)) G.biCommunity.event('chat_shield_user');
}
