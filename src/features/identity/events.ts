import { G } from '../../framework';

const BY_CARD = '身份证实名';

/** Reports that the user is asked who they are. */
export const countPrompt = (trigger_path: string, trigger_type = BY_CARD, more: object = {}): void =>
  G.biCommunity.event('trigger_authentication', { trigger_path, trigger_type, ...more });
/** Reports their answer. The misspelt field is required by the statistics. */
export const countAnswer = (click_type: string, more: object = {}): void =>
  G.biCommunity.event('authentication_click', { tigger_type: BY_CARD, click_type, ...more });
