import { G, ke } from '../../framework';
import { canPayDiamonds } from '../../ui/community/diamonds';

/** Followed by the account's id: what the user has agreed to pay without being asked. */
export const NO_ASK_AGAIN = 'CHOOSE_NO_ASK_AGAIN_';
const PRICE = 10;

/** The two actions that cost diamonds after the free ones of the day. */
const ACTIONS = {
  emit: {
    price: '$emission_Price',
    title: 'star_starlight_exhausted',
    cost: 'star_emit_consume_diamonds',
    confirm: 'confirm',
    /** The answer for catching doesn't cover sending. */
    accepted: ['2'],
    place: '11',
  },
  pick: {
    price: '$extract_Price',
    title: 'star_harvest_exhausted',
    cost: 'star_harvest_consume_diamonds',
    confirm: 'harvest',
    accepted: ['1', '2'],
    place: '10',
  },
} as const;
export type StarAction = keyof typeof ACTIONS;

/** Whether the server has reported today's counts. */
export const isCounted = (): boolean => G.starrySkyCtrl.data.extractFreeCount !== undefined;
export function freeLeft(action: StarAction): number {
  const { emissionFreeCount = 0, starCount = 0, extractFreeCount = 0, pickStarCount = 0 } = G.starrySkyCtrl.data;
  return Math.max(0, action === 'emit' ? emissionFreeCount - starCount : extractFreeCount - pickStarCount);
}
export const priceOf = (action: StarAction): number =>
  Number(ke.D.get('c_star_secret', -1)?.[ACTIONS[action].price]) || PRICE;
/** The name in the statistics. */
export const kindOf = (action: StarAction): string => (freeLeft(action) > 0 ? '免费' : '付费');

export interface Question {
  title: string;
  content: string;
  cancel: string;
  confirm: string;
  isEmit: boolean;
  onConfirm: () => void;
}
interface Steps {
  /** Called when the user may continue. */
  go: () => void;
  ask: (question: Question) => void;
}
/** Pays with diamonds if no free action is left, after asking unless the user has agreed permanently. */
export function payFor(action: StarAction, steps: Steps): void {
  const pay = () => void payNow(action, steps);
  if (isCounted()) pay();
  else G.starrySkyCtrl.starList({ starType: 0 }, pay);
}
async function payNow(action: StarAction, { go, ask }: Steps): Promise<void> {
  if (freeLeft(action) > 0) return go();
  const { accepted, title, cost, confirm, place } = ACTIONS[action];
  const num = priceOf(action);
  const onConfirm = () => {
    if (canPayDiamonds({ diamonds: num, place, isTold: true })) go();
  };
  const choice = await G.LocalStorage.getItem(NO_ASK_AGAIN + G.accCtrl.data.id);
  if (accepted.some((one) => one === choice)) return onConfirm();
  ask({
    title: G.LANG[title],
    content: ke.STR.placeholder(G.LANG[cost], { num }),
    isEmit: action === 'emit',
    cancel: G.LANG.cancel,
    confirm: G.LANG[confirm],
    onConfirm,
  });
}
