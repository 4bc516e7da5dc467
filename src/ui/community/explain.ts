import { G } from '../../framework';

/** The company's own pages that explain levels, tasks and rankings, in the reader's language. */
export function explain(page: string, title: string): void {
  const url = `${G.accCtrl.economicUrl}/${page}/?lang=${G.sdkCfg.appConfigData.rnLang}`;
  G.moduleMgr.push('CommonWebView', { param: { url, title } });
}
