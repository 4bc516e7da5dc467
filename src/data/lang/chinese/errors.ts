/*
 * Chinese texts for network trouble, server errors and a few confirmations; `chineseTexts` spreads
 * further files after this one, whose values win if a key is repeated.
 */
import type { Translation } from '..';

export const errors: Translation<'errors'> = {
  reminder: '提示',
  reload: '重新加载',
  app_start_error_tips: '网络不佳，请尝试以下方法。',
  textinput_chat_placeholder: '说点什么…',
  net_weak_retry: '网络不佳，请稍后重试。',
  api_error_code_10: '登录已过期，请重新登录',
  api_error_code_309: '未加入该圈子',
  top_success: '已置顶',
  top_cancel: '已取消置顶',
  api_error_code_311: '你已退出该圈子',
  page_failed: '页面无法显示，请重试。',
  app_renewed: '应用已更新，正在重新打开。',
  page_not_open: '该页面暂未开放。',
};
