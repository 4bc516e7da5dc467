import { Platform } from 'react-native';
import { CSTYLE, du } from '../../../ui';
import { BACKGROUND, DIVIDER, GREY_800 } from '../../../ui/colours';
import { box, cardAt, figures, inHeader, MEDIUM, row, spread } from './basis';
import { family } from './family';

const { C_222, C_4B4, C_6E6, C_C0C, BLUE, RED, FS_28 } = CSTYLE;
const LINE_GAP = du(Platform.OS === 'ios' ? 16 : 12);

/** The card about a withdrawal, on all pages. */
export const serviceFamily = family('_CWithdrawServeCard', {
  Card: {
    width: du(678),
    minHeight: du(590),
    alignSelf: 'center',
    marginTop: du(24),
    paddingHorizontal: du(32),
    borderRadius: du(12),
    backgroundColor: '#FFF',
  },
  Title: { ...row, gap: du(12), height: du(88) },
  Title_Icon: box(36),
  Title_Text: [{}, C_6E6, FS_28],
  Line: { ...box(614, 1), backgroundColor: DIVIDER },
  Head: { ...MEDIUM, fontSize: du(28), color: '#3E4557', marginTop: du(28) },
  Sum_Label: [{ textAlign: 'center', marginTop: du(28) }, C_4B4, FS_28],
  Sum: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center', gap: du(8), marginBottom: du(16) },
  Sum_Sign: { ...figures(52), color: GREY_800 },
  Sum_Figure: { ...figures(79), color: GREY_800 },
  Row: { flexDirection: 'row', gap: du(16), marginTop: LINE_GAP },
  Row_Label: [{ lineHeight: du(40) }, C_6E6, FS_28],
  Row_Value: [{ flex: 1, lineHeight: du(40) }, C_6E6, FS_28],
  Line_Last: { marginTop: du(28) },
  Footer: { ...spread, height: du(88) },
  Footer_Time: [{}, C_C0C, FS_28],
  Footer_Link: { ...row, gap: du(4) },
  Footer_Text: [{}, C_222, FS_28],
  Footer_Arrow: box(28),
});

export const assistantFamily = family('_CWithdrawHeader', {
  Page: { flex: 1, backgroundColor: BACKGROUND },
  More: { ...inHeader(48, 24), ...box(48) },
  End: { height: du(68), backgroundColor: BACKGROUND },
});

export const agencyFamily = family('_CAgencyNotice', {
  Card: cardAt(712, 388),
  Title: [{ ...MEDIUM, fontSize: du(36), marginTop: du(48) }, C_222],
  Name: [{ ...MEDIUM, marginTop: du(20), marginBottom: du(28) }, BLUE, FS_28],
  Text: [{ width: du(494), lineHeight: du(42), textAlign: 'justify', marginBottom: du(16) }, C_222, FS_28],
  Text_Warning: [{}, RED],
  Buttons: { ...row, gap: du(38), position: 'absolute', bottom: du(48) },
  Button: box(236, 84),
});
