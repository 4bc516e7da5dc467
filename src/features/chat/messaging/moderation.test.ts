import { expect, it } from 'vitest';
import { fillG } from '../../../framework/testing';
import { MediaAuditRes } from '../vocabulary/enums';
import { handleReviewResult, moderate } from './moderation';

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
  const peer = { accountId: 7 } as never;
  expect(await moderate({ kind: 'VIDEO', content: 'film.mp4', peer, peerUid: '22222' })).toBe(MediaAuditRes.Rejceted);
});
