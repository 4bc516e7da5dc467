import { G } from '../../framework';

/** Reports the user's answer to a question about their identity. The misspelt field is required by the statistics. */
export const countAnswer = (click_type: string): void =>
  G.biCommunity.event('authentication_click', { tigger_type: '身份证实名', click_type });
export const countVerification = (trigger_path: string): void =>
  G.biCommunity.event('trigger_authentication', { trigger_path, trigger_type: '身份证实名' });
export const countClick = (click_type: string): void => G.biCommunity.event('withdraw_relevant_click', { click_type });
