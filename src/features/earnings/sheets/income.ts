import { screen } from '../../../framework/rx';
import { CSTYLE, du, getBottomSpace } from '../../../ui';
import { DIVIDER } from '../../../ui/colours';
import { BOLD, box, figures, inHeader, row, spread } from './basis';
import { family } from './family';

const { C_222, C_6E6, C_C0C, FS_24, FS_28, FS_32 } = CSTYLE;
const GROUND_HEIGHT = (screen.width * 640) / 750 + 10;
/** How far the list overlaps the card's background. */
const OVERLAP = du(120);

export const incomeFamily = family('_CWithdrawIncome', {
  Page: { flex: 1, backgroundColor: '#FFF' },
  Ground: { width: screen.width, height: GROUND_HEIGHT },
  Help: inHeader(72, 20),
  Card: { paddingHorizontal: du(48), paddingTop: du(36) },
  Label: [{}, C_6E6, FS_28],
  Sum: [{ ...spread, marginTop: du(12) }],
  Sum_Figure: { ...figures(72), flexShrink: 1 },
  Button: box(232, 76),
  Parts: { flexDirection: 'row', marginTop: du(28) },
  Part: { flex: 1, gap: du(8) },
  Part_Figure: figures(36),
});

export const earningsFamily = family('_CWithdrawEarningslist', {
  Panel: {
    flex: 1,
    marginTop: -OVERLAP,
    paddingTop: du(8),
    backgroundColor: '#FFF',
    borderTopLeftRadius: du(32),
    borderTopRightRadius: du(32),
    overflow: 'hidden',
  },
  Title: { ...row, gap: du(16), paddingHorizontal: du(32), height: du(88) },
  Title_Text: [{ ...BOLD, flexShrink: 0 }, C_222, FS_32],
  Title_Note: [{ flexShrink: 1, color: '#9093B6' }, FS_24],
  Heading: {
    ...box(686, 72),
    borderRadius: du(12),
    alignSelf: 'center',
    justifyContent: 'center',
    backgroundColor: '#F9FBFC',
    paddingLeft: du(24),
    marginVertical: du(8),
  },
  Heading_Text: [{}, C_6E6, FS_28],
  Line: { ...box(654, 1), marginLeft: du(48), backgroundColor: DIVIDER },
  Row: { ...spread, gap: du(16), paddingHorizontal: du(48), paddingVertical: du(24) },
  Row_Texts: { flex: 1, gap: du(10) },
  Row_Text: [{ lineHeight: du(40) }, C_6E6, FS_28],
  Row_Name: [{}, C_222, FS_28],
  Row_Note: [{ lineHeight: du(34) }, C_C0C, FS_24],
  Price: { ...row, gap: du(8) },
  Price_Text: figures(32),
  Price_Icon: box(32),
  Footer: { minHeight: du(174) + getBottomSpace(), alignItems: 'center', paddingTop: du(32) },
  Footer_Text: [{}, C_C0C, FS_24],
  nullImage: box(320),
});
