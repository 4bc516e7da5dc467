import { DAY_MS } from '../../../data/durations';
import { G, ke } from '../../../framework';
import { MediaAuditRes } from '../../../model/social/chatKinds';
import type { ChatUser } from './chatParams';

const LONGEST_REVIEW_MS = 600_000;
/** The moderation's numbers for kinds of messages; all others count as cards. */
const KINDS: Readonly<Record<string, number>> = {
  TEXT: 1,
  VOICE_GAME_ROOM_INVITE: 1,
  IMAGE: 2,
  QUICK_HELLO: 2,
  VIDEO: 3,
  VOICE: 4,
  GIFT: 6,
  ANSWER_SWAP: 7,
};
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
  const callBackId = `${uid}.${peerUid}.${kind}_${ke.DATE.now()}`;
  const ask = (): Promise<number> =>
    G.APIClient.msgAudit({
      env: G.appInfo.env,
      type: KINDS[kind] ?? CARD,
      content,
      recAccountId: peer.accountId,
      isFriend: isAnonymous ? 1 : (peer.followed ?? 1),
      registerDay: Math.floor((ke.DATE.now() - Number(registerTime) * 1000) / DAY_MS),
      callBackId,
      ...(isAnonymous && { isHide: 1 }),
    });
  // On a slow connection the result of a review can arrive before the answer that announces it.
  const review = kind === 'VIDEO' ? expectReview(callBackId, ask) : undefined;
  try {
    const verdict = await ask();
    return review && verdict === MediaAuditRes.InReview ? await review.result : verdict;
  } finally {
    review?.end();
  }
}

/** Callbacks by the id of the review. */
const waiting = new Map<string, (status?: number) => void>();
/** Called when the server reports the result of a review. */
export const handleReviewResult = ({ callBackId = '', status }: { callBackId?: string; status?: number } = {}): void =>
  waiting.get(callBackId)?.(status);

/** Collects the result of a review, whatever page the user opens meanwhile. */
function expectReview(id: string, askAgain: () => Promise<number>): { result: Promise<number>; end(): void } {
  let timer: ke.Timer | undefined;
  let stopHearing = (): void => {};
  const result = new Promise<number>((resolve, reject) => {
    // The result is sent only once, so a phone that was offline has to ask again.
    stopHearing = ke.hear({
      WS_RECOONTED: () =>
        void askAgain().then((verdict) => verdict === MediaAuditRes.InReview || resolve(verdict), ke.quietly),
    });
    timer = ke.setTimeout(() => reject(new Error('The result of a review did not arrive')), LONGEST_REVIEW_MS);
    waiting.set(id, (status) => resolve(status === REFUSED ? MediaAuditRes.Rejceted : MediaAuditRes.Passed));
  });
  return {
    result,
    end() {
      stopHearing();
      ke.clearTimeout(timer);
      waiting.delete(id);
    },
  };
}
