import { du, getBottomSpace } from '../../../ui';
import { DIVIDER, GREY_550, GREY_700, GREY_900, VIOLET_BACKGROUND } from '../../../ui/colours';
import { BOLD, box, centred, figures, inHeader, row, type Styles, spread } from './basis';

const ON_CARD = { color: '#FFF' };

export const incomeStyles = {
  page: { flex: 1 },
  // The icon ends as far from the edge as in other headers; the area that takes its presses is larger.
  help: { ...inHeader(70, 11), padding: du(16) },
  label: { ...ON_CARD, fontSize: du(26) },
  sum: { ...spread, marginTop: du(12) },
  sumFigure: { ...figures(80), ...ON_CARD, flexShrink: 1 },
  button: box(232, 76),
  parts: { flexDirection: 'row', marginTop: du(28) },
  part: { flex: 1, gap: du(8) },
  partFigure: { ...figures(36), ...ON_CARD },
} satisfies Styles;

export const earningsStyles = {
  panel: {
    flex: 1,
    marginTop: du(4),
    paddingTop: du(8),
    backgroundColor: '#FFF',
    borderTopLeftRadius: du(32),
    borderTopRightRadius: du(32),
    overflow: 'hidden',
  },
  title: { ...row, gap: du(16), paddingHorizontal: du(32), height: du(88) },
  titleText: { color: GREY_900, fontSize: du(32), ...BOLD, flexShrink: 0 },
  titleNote: { fontSize: du(24), flexShrink: 1, color: GREY_550 },
  heading: {
    height: du(56),
    justifyContent: 'flex-end',
    paddingHorizontal: du(32),
  },
  headingText: { color: GREY_550, fontSize: du(24), ...BOLD },
  line: { height: 1, marginLeft: du(140), marginRight: du(32), backgroundColor: DIVIDER },
  row: { ...spread, gap: du(20), paddingHorizontal: du(32), paddingVertical: du(20) },
  gift: { ...centred, ...box(88), borderRadius: du(26), backgroundColor: VIOLET_BACKGROUND },
  giftPicture: box(64),
  rowTexts: { flex: 1, gap: du(10) },
  rowText: { color: GREY_700, fontSize: du(28), lineHeight: du(40) },
  rowName: { color: GREY_900, fontSize: du(28) },
  rowNote: { color: GREY_550, fontSize: du(22), lineHeight: du(32) },
  price: { ...row, gap: du(8) },
  priceText: figures(32),
  priceIcon: box(32),
  footer: { minHeight: du(174) + getBottomSpace(), alignItems: 'center', paddingTop: du(32) },
  footerText: { color: GREY_550, fontSize: du(24) },
  nothingImage: box(320),
} satisfies Styles;
