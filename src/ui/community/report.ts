import type { ParamsOf } from '../../app/screens';
import { G, ke } from '../../framework';

type Target = NonNullable<ParamsOf<'Report'>>['params'];

/** Opens the form for reporting something, and confirms that it was sent. */
export function openReport(params: Target): void {
  const reportSuccess = () => ke.MSG.show(G.LANG.report_success);
  G.moduleMgr.push('Report', { param: { params, reportSuccess } });
}
