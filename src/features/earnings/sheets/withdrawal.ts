import { du } from '../../../ui';
import { DIVIDER, GREY_550, GREY_900, VIOLET_TEXT } from '../../../ui/colours';
import { PANEL } from '../../../ui/kit/PaleGround';
import { cardAt } from '../../../ui/panels/card';
import { BOLD, box, centred, figures, MEDIUM, row, type Styles, spread } from './basis';

export const withdrawStyles = {
  page: { flex: 1 },
  card: { minHeight: du(300), justifyContent: 'space-between' },
  cardTop: spread,
  cardLabel: { color: '#FFF', fontSize: du(28) },
  cardLink: { ...row, gap: du(4) },
  cardArrow: box(28),
  sumSign: { ...figures(48), color: '#FFF' },
  sumFigure: { ...figures(72), color: '#FFF' },
  total: { flexDirection: 'row', alignItems: 'baseline', gap: du(8) },
  totalFigure: { ...figures(36), color: '#FFF' },
  payout: { ...PANEL, gap: du(24) },
  payoutTitle: { color: GREY_900, fontSize: du(32), ...BOLD },
  payoutRow: { ...row, gap: du(16) },
  payoutText: { color: GREY_900, fontSize: du(28), flex: 1 },
  payoutNone: { color: '#9093B6' },
  payoutLink: { color: VIOLET_TEXT, fontSize: du(28) },
  button: { width: du(686), marginTop: du(56) },
  // In line with the words on the cards.
  rules: { paddingHorizontal: du(64), paddingVertical: du(48), gap: du(12) },
  rulesText: { color: GREY_550, fontSize: du(24), lineHeight: du(36) },
  ruleNumber: { minWidth: du(36) },
} satisfies Styles;

export const sureStyles = {
  card: cardAt(718, 480),
  close: { position: 'absolute', top: du(20), right: du(20) },
  closeIcon: box(32),
  title: { color: GREY_900, fontSize: du(36), ...MEDIUM, marginTop: du(56) },
  sum: { ...figures(64, 'DIN Alternate'), marginVertical: du(52) },
  row: { ...spread, gap: du(24), width: du(470), minHeight: du(88), borderTopWidth: 1, borderTopColor: DIVIDER },
  rowLabel: { color: GREY_550, fontSize: du(28), flexShrink: 0 },
  rowValue: { ...row, gap: du(12), flexShrink: 1 },
  rowText: { color: GREY_900, fontSize: du(28), flexShrink: 1 },
  button: { ...box(470, 100), marginTop: du(72), ...centred },
} satisfies Styles;
