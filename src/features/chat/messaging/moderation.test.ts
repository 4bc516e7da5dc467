import { expect, it } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { MediaAuditRes } from '../../../model/social/chatKinds';
import { handleReviewResult, moderate } from './moderation';

const peer = { accountId: 7 } as never;
const film = { kind: 'VIDEO', content: 'film.mp4', peer, peerUid: '22222' };

it('keeps the result of a review that arrives before the answer that announces it', async () => {
  fillG({
    accCtrl: { data: { uid: '11111' } },
    appInfo: { env: 'test' } as never,
    APIClient: {
      msgAudit: async ({ callBackId }: { callBackId: string }) => {
        handleReviewResult({ callBackId, status: 2 });
        return MediaAuditRes.InReview;
      },
    } as never,
  });
  expect(await moderate(film)).toBe(MediaAuditRes.Rejceted);
});

it('asks again after a lost connection, as the result of a review is sent only once', async () => {
  const verdicts = [MediaAuditRes.InReview, MediaAuditRes.Passed];
  fillG({
    accCtrl: { data: { uid: '11111' } },
    appInfo: { env: 'test' } as never,
    APIClient: { msgAudit: async () => verdicts.shift() } as never,
  });
  const result = moderate(film);
  ke.send('WS_RECOONTED');
  expect(await result).toBe(MediaAuditRes.Passed);
});
