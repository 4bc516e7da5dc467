import type { ReactNode } from 'react';
import { G } from '../../framework';
import { CBtn_helper_Svg, transformSize as du } from '../../ui';
import { MUTED } from '../../ui/colours';

const PAGES = {
  task: { title: 'task_center', told: '任务中心说明', from: '任务中心入口' },
  level: { title: 'grade_center', told: '等级说明', from: '等级中心' },
} as const;

/** Explains tasks or levels. */
export function Rules({ page }: { page: keyof typeof PAGES }): ReactNode {
  const { title, told: page_name, from: page_from } = PAGES[page];
  const open = (): void => {
    G.biCommunity.event('page_visit', { page_name, page_from });
    const url = `${G.accCtrl.economicUrl}/${page}/?lang=${G.sdkCfg.appConfigData.rnLang}`;
    G.moduleMgr.push('CommonWebView', { param: { url, title: G.LANG[title] } });
  };
  return <CBtn_helper_Svg colors={MUTED} size={du(38)} style={{ padding: du(16) }} onPress={open} />;
}
