import { CSTYLE, du } from '../../../ui';
import { DIVIDER } from '../../../ui/colours';
import { BOLD, box, cardAt, centred, figures, MEDIUM, row, spread } from './basis';
import { family } from './family';

const { C_222, C_6E6, C_C0C, BLUE, WHITE, FS_24, FS_28, FS_32, FS_36 } = CSTYLE;

export const withdrawFamily = family('_CWithdrawTrue', {
  Page: { flex: 1, backgroundColor: '#FFF' },
  Card: { ...box(686, 300), alignSelf: 'center', marginTop: du(16) },
  Card_Body: { flex: 1, paddingHorizontal: du(40), paddingVertical: du(36), justifyContent: 'space-between' },
  Card_Top: spread,
  Card_Label: [{}, WHITE, FS_28],
  Card_Link: { ...row, gap: du(4) },
  Card_Arrow: box(28),
  Sum: { flexDirection: 'row', alignItems: 'baseline', gap: du(8) },
  Sum_Sign: { ...figures(48), color: '#FFF' },
  Sum_Figure: { ...figures(72), color: '#FFF' },
  Total_Figure: { ...figures(36), color: '#FFF' },
  Payout: { paddingHorizontal: du(48), marginTop: du(48), gap: du(24) },
  Payout_Title: [BOLD, C_222, FS_32],
  Payout_Row: { ...row, gap: du(16) },
  Payout_Text: [{ flex: 1 }, C_222, FS_28],
  Payout_None: { color: '#9093B6' },
  Payout_Link: [{}, BLUE, FS_28],
  Button: { marginTop: du(216) },
  Rules: { paddingHorizontal: du(48), paddingVertical: du(48), gap: du(12) },
  Rules_Text: [{ lineHeight: du(36) }, C_C0C, FS_24],
});

export const sureFamily = family('_CWithdrawSure', {
  Card: cardAt(718, 480),
  Close: { position: 'absolute', top: du(20), right: du(20) },
  Close_Icon: box(32),
  Title: [{ ...MEDIUM, marginTop: du(56) }, C_222, FS_36],
  Sum: { ...figures(64, 'DIN Alternate'), marginVertical: du(52) },
  Row: { ...spread, gap: du(24), width: du(470), minHeight: du(88), borderTopWidth: 1, borderTopColor: DIVIDER },
  Row_Label: [{}, C_6E6, FS_28],
  Row_Value: { ...row, gap: du(12), flexShrink: 1 },
  Row_Text: [{ flexShrink: 1 }, C_222, FS_28],
  Button: { ...box(470, 100), marginTop: du(72), ...centred },
});
