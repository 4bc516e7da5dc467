import { screen } from '../../../framework/rx';
import { du, getBottomSpace } from '../../../ui';
import { DIVIDER, GREY_550, GREY_700, GREY_850, GREY_900 } from '../../../ui/colours';
import { BOLD, box, figures, inHeader, row, type Styles, spread } from './basis';

const GROUND_HEIGHT = (screen.width * 640) / 750 + 10;
/** How far the list overlaps the card's background. */
const OVERLAP = du(120);

export const incomeStyles = {
  page: { flex: 1, backgroundColor: '#FFF' },
  ground: { width: screen.width, height: GROUND_HEIGHT },
  help: inHeader(72, 20),
  card: { paddingHorizontal: du(48), paddingTop: du(36) },
  label: { color: GREY_850, fontSize: du(28) },
  sum: { ...spread, marginTop: du(12) },
  sumFigure: { ...figures(72), flexShrink: 1 },
  button: box(232, 76),
  parts: { flexDirection: 'row', marginTop: du(28) },
  part: { flex: 1, gap: du(8) },
  partFigure: figures(36),
} satisfies Styles;

export const earningsStyles = {
  panel: {
    flex: 1,
    marginTop: -OVERLAP,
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
    ...box(686, 72),
    borderRadius: du(12),
    alignSelf: 'center',
    justifyContent: 'center',
    backgroundColor: '#F9FBFC',
    paddingLeft: du(24),
    marginVertical: du(8),
  },
  headingText: { color: GREY_550, fontSize: du(28) },
  line: { ...box(654, 1), marginLeft: du(48), backgroundColor: DIVIDER },
  row: { ...spread, gap: du(16), paddingHorizontal: du(48), paddingVertical: du(24) },
  rowTexts: { flex: 1, gap: du(10) },
  rowText: { color: GREY_700, fontSize: du(28), lineHeight: du(40) },
  rowName: { color: GREY_900, fontSize: du(28) },
  rowNote: { color: GREY_550, fontSize: du(24), lineHeight: du(34) },
  price: { ...row, gap: du(8) },
  priceText: figures(32),
  priceIcon: box(32),
  footer: { minHeight: du(174) + getBottomSpace(), alignItems: 'center', paddingTop: du(32) },
  footerText: { color: GREY_550, fontSize: du(24) },
  nothingImage: box(320),
} satisfies Styles;
