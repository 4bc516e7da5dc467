import { G } from '../../framework';

/** Opens the publisher's web page that explains levels, tasks or rankings, in the user's language. */
export function explain(page: string, title: string): void {
  const url = `${G.accCtrl.economicUrl}/${page}/?lang=${G.sdkCfg.appConfigData.rnLang}`;
  G.moduleMgr.push('CommonWebView', { param: { url, title } });
}
