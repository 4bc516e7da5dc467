import { Platform } from 'react-native';
import { du } from '../../../ui';
import { BACKGROUND, BLUE, DIVIDER, GREY_550, GREY_700, GREY_800, GREY_900, RED } from '../../../ui/colours';
import { cardAt } from '../../../ui/panels/card';
import { box, figures, inHeader, MEDIUM, row, type Styles, spread } from './basis';

const LINE_GAP = du(Platform.OS === 'ios' ? 16 : 12);

/** The card about a withdrawal, on all pages. */
export const serviceStyles = {
  card: {
    width: du(686),
    alignSelf: 'center',
    marginTop: du(24),
    paddingHorizontal: du(28),
    borderRadius: du(24),
    backgroundColor: '#FFF',
  },
  title: { ...row, gap: du(12), height: du(88) },
  titleIcon: box(36),
  titleText: { color: GREY_900, fontSize: du(28) },
  line: { height: 1, backgroundColor: DIVIDER },
  head: { ...MEDIUM, fontSize: du(28), color: '#3E4557', marginTop: du(28) },
  sumLabel: { color: GREY_700, fontSize: du(28), textAlign: 'center', marginTop: du(28) },
  sum: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center', gap: du(8), marginBottom: du(16) },
  sumSign: { ...figures(52), color: GREY_800 },
  sumFigure: { ...figures(79), color: GREY_800 },
  row: { flexDirection: 'row', gap: du(16), marginTop: LINE_GAP },
  rowLabel: { color: GREY_550, fontSize: du(28), lineHeight: du(40) },
  rowValue: { color: GREY_550, fontSize: du(28), flex: 1, lineHeight: du(40) },
  lineLast: { marginTop: du(28) },
  footer: { ...spread, height: du(88) },
  footerTime: { color: GREY_550, fontSize: du(28) },
  footerLink: { ...row, gap: du(4) },
  footerText: { color: GREY_900, fontSize: du(28) },
  footerArrow: box(28),
} satisfies Styles;

export const assistantStyles = {
  page: { flex: 1, backgroundColor: BACKGROUND },
  more: { ...inHeader(48, 24), ...box(48) },
  end: { height: du(68), backgroundColor: BACKGROUND },
} satisfies Styles;

export const agencyStyles = {
  card: cardAt(712, 388),
  title: { color: GREY_900, ...MEDIUM, fontSize: du(36), marginTop: du(48) },
  name: { color: BLUE, fontSize: du(28), ...MEDIUM, marginTop: du(20), marginBottom: du(28) },
  text: {
    color: GREY_900,
    fontSize: du(28),
    width: du(494),
    lineHeight: du(42),
    textAlign: 'justify',
    marginBottom: du(16),
  },
  textWarning: { color: RED },
  buttons: { ...row, gap: du(38), position: 'absolute', bottom: du(48) },
  button: box(236, 84),
  buttonTitle: { fontSize: du(26) },
} satisfies Styles;
