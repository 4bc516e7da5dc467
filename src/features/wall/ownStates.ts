import { G } from '../../framework';
import { SUBMIT_GRADIENT } from '../../ui/colours';
import { CardStatus } from './CardWall';

interface State {
  label?:
    | 'expand_under_review'
    | 'expand_exposing'
    | 'expand_audit_failed'
    | 'expand_hiding'
    | 'expand_be_polished'
    | 'expand_exposure';
  /** The colours of its label. */
  colors: readonly [from: string, to: string];
  /** The available actions besides deleting. */
  actions: readonly Action[];
}
export type Action = 'hide' | 'open' | 'polish' | 'edit' | 'again';

const STATES: Readonly<Record<CardStatus, State>> = {
  [CardStatus.inReview]: { label: 'expand_under_review', colors: ['#73CDFF', '#7A87FF'], actions: [] },
  [CardStatus.live]: { label: 'expand_exposing', colors: ['#FF7878', '#FFCB67'], actions: ['hide', 'edit'] },
  [CardStatus.refused]: { label: 'expand_audit_failed', colors: ['#FF73AE', '#FF6565'], actions: ['again'] },
  [CardStatus.hidden]: { label: 'expand_hiding', colors: ['#E2E5FF', '#E2E5FF'], actions: ['open', 'edit'] },
  [CardStatus.unpolished]: { label: 'expand_be_polished', colors: SUBMIT_GRADIENT, actions: ['polish', 'edit'] },
  [CardStatus.exposed]: { label: 'expand_exposure', colors: ['#FF6D6D', '#FFCC47'], actions: [] },
  [CardStatus.deleted]: { colors: ['#FFF', '#FFF'], actions: [] },
};

export const ACTIONS = {
  hide: { title: 'expand_hide', told: '隐藏', status: CardStatus.hidden },
  open: { title: 'expand_show', told: '开启', status: CardStatus.live },
  polish: { title: 'expand_polish', told: '擦亮', status: CardStatus.live },
  edit: { title: 'picture_edit', told: '编辑', status: undefined },
  again: { title: 'expand_re_edit', told: '编辑', status: undefined },
} as const satisfies Readonly<Record<Action, object>>;

/** The state of the user's card; an unknown one counts as under review. */
export const stateOf = (status = CardStatus.inReview): State =>
  STATES[status as CardStatus] ?? STATES[CardStatus.inReview];

export const statusLabel = (status: CardStatus): string => {
  const { label } = stateOf(status);
  return label ? G.LANG[label] : '';
};
