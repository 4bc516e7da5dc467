import { G, ke } from '../../../framework';

const AFTER_REPORT_MS = 400;

/** Opens the page for reporting a user's messages. */
export function reportUser(
  { accountId: uuId, uid }: { accountId?: number | string; uid?: string },
  isAnonymous: boolean,
): void {
  const reportSuccess = () => {
    const report_type = '用户';
    G.biCommunity.event('report', { report_source: isAnonymous ? '星光' : '私信', account_id: uid, report_type });
    G.biCommunity.event('report_content', { report_type });
    ke.setTimeout(() => ke.MSG.show(G.LANG.report_success), AFTER_REPORT_MS);
  };
  const params = { uuId, reportType: '0', reportSource: 'user_private_chat' as const };
  G.moduleMgr.push('Report', { param: { params, reportSuccess } });
}
