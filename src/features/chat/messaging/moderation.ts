import { DAY_MS } from '../../../data/durations';
import { G, ke } from '../../../framework';
import { MediaAuditRes } from '../vocabulary/enums';
import type { ChatUser } from './chatParams';

const LONGEST_REVIEW_MS = 600_000;
/** The moderation's numbers for kinds of messages; all others count as cards. */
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

/**
 * Has a message moderated; resolves with a value of `MediaAuditRes`. Some content is reviewed by a person, which takes
 * a while.
 */
export async function moderate({ kind, content, peer, peerUid, isAnonymous }: Checked): Promise<number> {
  const { uid, registerTime = 0 } = G.accCtrl.data;
  const callBackId = `${uid}.${peerUid}.${kind}_${Date.now()}`;
  const verdict = await G.APIClient.msgAudit<number>({
    env: G.appInfo.env,
    type: KINDS[kind] ?? CARD,
    content,
    recAccountId: peer.accountId,
    isFriend: isAnonymous ? 1 : (peer.followed ?? 1),
    registerDay: Math.floor((Date.now() - Number(registerTime) * 1000) / DAY_MS),
    callBackId,
    ...(isAnonymous && { isHide: 1 }),
  });
  return verdict === MediaAuditRes.InReview && kind === 'VIDEO' ? reviewOf(callBackId) : verdict;
}

/** Callbacks by the id of the review. */
const waiting = new Map<string, (status?: number) => void>();
/** Called when the server reports the result of a review. */
export const takeVerdict = ({ callBackId = '', status }: { callBackId?: string; status?: number } = {}): void =>
  waiting.get(callBackId)?.(status);

/** Waits for the result of a review, whatever page the user opens meanwhile. */
const reviewOf = (id: string): Promise<number> =>
  new Promise((resolve, reject) => {
    const end = () => {
      ke.clearTimeout(timer);
      waiting.delete(id);
    };
    // The result is sent only once, so a phone that was offline never gets it.
    const timer = ke.setTimeout(() => {
      end();
      reject(new Error('No word of a message that somebody looks at'));
    }, LONGEST_REVIEW_MS);
    waiting.set(id, (status) => {
      end();
      resolve(status === REFUSED ? MediaAuditRes.Rejceted : MediaAuditRes.Passed);
    });
  });
