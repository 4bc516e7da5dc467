import { DAY_MS } from '../../../data/durations';
import { G, ke } from '../../../framework';
import { MediaAuditRes } from '../vocabulary/enums';
import type { ChatUser } from './chatParams';

const LONGEST_REVIEW_MS = 600_000;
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

/** Who waits for a word, by the id of what is looked at. */
const waiting = new Map<string, (status?: number) => void>();
/** The server tells of each review that has ended. */
export const takeVerdict = ({ callBackId = '', status }: { callBackId?: string; status?: number } = {}): void =>
  waiting.get(callBackId)?.(status);

/** Somebody looks at the message first; it waits for their word, wherever the user goes meanwhile. */
const reviewOf = (id: string): Promise<number> =>
  new Promise((resolve, reject) => {
    const end = () => {
      ke.clearTimeout(timer);
      waiting.delete(id);
    };
    // The word is said once; a phone that had no connection then never hears it.
    const timer = ke.setTimeout(() => {
      end();
      reject(new Error('No word of a message that somebody looks at'));
    }, LONGEST_REVIEW_MS);
    waiting.set(id, (status) => {
      end();
      resolve(status === REFUSED ? MediaAuditRes.Rejceted : MediaAuditRes.Passed);
    });
  });
