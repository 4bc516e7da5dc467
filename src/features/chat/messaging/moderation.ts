import { G, ke } from '../../../framework';
import { MediaAuditRes } from '../vocabulary/enums';
import type { ChatUser } from './chatParams';

const DAY_MS = 86_400_000;
/** How the moderation calls what it looks at; everything else is a card of some kind. */
const KINDS: Readonly<Record<string, number>> = { TEXT: 1, IMAGE: 2, VIDEO: 3, VOICE: 4, GIFT: 6, ANSWER_SWAP: 7 };
const CARD = 5;
const REFUSED = 2;

interface Checked {
  kind: string;
  content: string;
  peer: ChatUser;
  peerUid: string;
  isAnonymous?: boolean;
}

/** Asks what may become of a message: a value of `MediaAuditRes`. Some things are looked at for a while. */
export async function moderate({ kind, content, peer, peerUid, isAnonymous }: Checked): Promise<number> {
  const { uid, registerTime = 0 } = G.accCtrl.data;
  const callBackId = `${uid}.${peerUid}.${kind}_${Date.now()}`;
  const verdict = await G.APIClient.msgAudit<number>({
    ...{ env: G.appInfo.env, type: KINDS[kind] ?? CARD, content, recAccountId: peer.accountId },
    isFriend: isAnonymous ? 1 : (peer.followed ?? 1),
    registerDay: Math.floor((Date.now() - Number(registerTime) * 1000) / DAY_MS),
    callBackId,
    ...(isAnonymous && { isHide: 1 }),
  });
  return verdict === MediaAuditRes.InReview && kind === 'VIDEO' ? reviewOf(callBackId) : verdict;
}

/** A message on its way, or whatever else waits for the end of a review. */
const reviews = new Map<string, (verdict: number) => void>();
interface Verdict {
  data?: { callBackId?: string; status?: number };
}

function take({ data: { callBackId = '', status } = {} }: Verdict): void {
  reviews.get(callBackId)?.(status === REFUSED ? MediaAuditRes.Rejceted : MediaAuditRes.Passed);
  reviews.delete(callBackId);
}

function reviewOf(callBackId: string): Promise<number> {
  if (!reviews.size) {
    ke.emitter.off('CHAT_SHUMEI_CALLBACK', take);
    ke.emitter.on('CHAT_SHUMEI_CALLBACK', take);
  }
  return new Promise((resolve) => reviews.set(callBackId, resolve));
}

/** Verdicts that came while no conversation was open. */
export function takeReviews(): void {
  const { chatSendVideoShuMeiList: verdicts = [] } = G.bizInfoCtrl.data;
  if (!verdicts.length) return;
  G.bizInfoCtrl.setData({ chatSendVideoShuMeiList: [] });
  for (const verdict of verdicts as Verdict[]) take(verdict);
}
