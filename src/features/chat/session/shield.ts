import { G, ke } from '../../../framework';

/** Added up: the user shields the other, the other shields the user. */
const BY_ME = 1;
const BY_THEM = 2;
const TOLD_AFTER_MS = 200;

export const hasShielded = (status = 0): boolean => (status & BY_ME) !== 0;
export const isShielded = (status = 0): boolean => (status & BY_THEM) !== 0;

/** Whoever is shielded can write no more. */
export async function toggleShield(
  chat: ke.Emitter<{ shieldStatus: number }>,
  accountId: number | string | undefined,
  isAnonymous: boolean,
): Promise<void> {
  const { shieldStatus = 0 } = chat.data;
  if (accountId === undefined) return;
  const status = shieldStatus ^ BY_ME;
  chat.setData({ shieldStatus: status });
  try {
    await G.APIClient.shieldUserMsg(Number(hasShielded(status)), accountId, Number(isAnonymous));
  } catch {
    chat.setData({ shieldStatus });
    return;
  }
  ke.send('MANUALLY_UPDATE_SHIELD_STATUS', { accountId, shieldStatus: status });
  const { already_shield, cancel_shield } = G.LANG;
  ke.setTimeout(() => ke.MSG.show(hasShielded(status) ? already_shield : cancel_shield), TOLD_AFTER_MS);
  if (hasShielded(status)) G.biCommunity.event('chat_shield_user');
}
