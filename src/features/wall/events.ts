import { ke } from '../../framework';
import { debounce } from '../../model/debounce';

/** The parts that an open wall can be asked to reload. */
export const EXPAND_EVENT = {
  SUPERCARDLIST_UPDATE: 'SUPERCARDLIST_UPDATE',
  CARDLIST_UPDATE: 'CARDLIST_UPDATE',
  CARDWALL_UPDATE: 'CARDWALL_UPDATE',
  LOAD_MORE_CARD: 'LOAD_MORE_CARD',
  MYCARD_UPDATE: 'MYCARD_UPDATE',
} as const;
export type ExpandEvent = keyof typeof EXPAND_EVENT;

/** Data about a pressed card, for the wall's statistics. */
export interface CardPress {
  card_area: '超级曝光' | '推荐列表';
  click_type: '用户信息' | '我可按钮' | '照片';
  account_id?: number | string;
  card_dimensions?: number | string;
}
export const reportPress = (isSuper: boolean | undefined, press: Omit<CardPress, 'card_area'>): void => {
  ke.send('EXPAND_BI_REPORT', { ...press, card_area: isSuper ? '超级曝光' : '推荐列表' });
};

const QUIET_MS = 3000;
let send: ((kind: ExpandEvent) => void) | undefined;
/** Debounced, so that several changes cause one reload. */
export function announceWallChange(kind: ExpandEvent): void {
  send ??= debounce((what: ExpandEvent) => ke.send('EXPAND_EVENT', what), QUIET_MS);
  send(kind);
}
