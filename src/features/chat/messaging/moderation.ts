import { G } from '../../../framework';
import type { ChatUser } from './chatParams';

const DAY_MS = 86_400_000;
/** How the moderation calls what it looks at; everything else is a card of some kind. */
const KINDS: Readonly<Record<string, number>> = { TEXT: 1, IMAGE: 2, VIDEO: 3, VOICE: 4, GIFT: 6, ANSWER_SWAP: 7 };
const CARD = 5;

interface Checked {
  kind: string;
  content: string;
  peer: ChatUser;
  peerUid: string;
  isAnonymous?: boolean;
}
/** Asks what may become of a message: a value of `MediaAuditRes`. */
export function moderate({ kind, content, peer, peerUid, isAnonymous }: Checked): Promise<number> {
  const { uid, registerTime = 0 } = G.accCtrl.data;
  return G.APIClient.msgAudit<number>({
    ...{ env: G.appInfo.env, type: KINDS[kind] ?? CARD, content, recAccountId: peer.accountId },
    isFriend: isAnonymous ? 1 : (peer.followed ?? 1),
    registerDay: Math.floor((Date.now() - Number(registerTime) * 1000) / DAY_MS),
    callBackId: `${uid}.${peerUid}.${kind}_${Date.now()}`,
    ...(isAnonymous && { isHide: 1 }),
  });
}
