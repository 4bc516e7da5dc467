import { CSTYLE, du, getBottomSpace } from '../../../ui';
import { BACKGROUND, GREY_300, GREY_550 } from '../../../ui/colours';
import { BOLD, box, CARD, cardAt, centred, MEDIUM, row } from './basis';
import { family } from './family';

const { C_222, C_6E6, C_999, C_C0C, FS_24, FS_28, FS_32, FS_40 } = CSTYLE;

/** The forms for the identity card and the payout account. */
export const formFamily = family('_CWithdrawVerified', {
  Page: { flex: 1, backgroundColor: '#FFF' },
  Notice: { width: '100%', height: du(92), backgroundColor: BACKGROUND, ...centred },
  Notice_Text: [{ width: du(680) }, C_6E6, FS_28],
  Notice_Name: { ...MEDIUM, fontSize: du(28), color: GREY_550 },
  Form: { width: du(630), alignSelf: 'center', paddingTop: du(16) },
  Single: { marginTop: du(48), marginBottom: du(566), alignSelf: 'center' },
  Label: [{ marginTop: du(32), marginBottom: du(16) }, C_222, FS_28],
  Box: {
    ...row,
    ...box(630, 96),
    borderRadius: du(16),
    paddingHorizontal: du(12),
    borderWidth: du(1.5),
    borderColor: GREY_300,
    borderBottomWidth: du(1.5),
    borderBottomColor: GREY_300,
  },
  Box_Text: [{ flex: 1, height: '100%', paddingVertical: 0, marginLeft: du(20) }, FS_32, C_222],
  Box_Fixed: [{ marginLeft: du(20) }, FS_32, C_222],
  Button: { ...box(630, 100), alignSelf: 'center' },
  Hints: { width: du(630), alignSelf: 'center', marginTop: du(40), gap: du(12) },
  Hint: [{ lineHeight: du(40) }, C_C0C, FS_28],
  Hint_Small: [{ lineHeight: du(36) }, C_C0C, FS_24],
});

export const resultFamily = family('_CWithdrawVerifiedResult', {
  Page: { flex: 1, backgroundColor: '#FFF', alignItems: 'center' },
  Icon: { marginTop: du(120), marginBottom: du(32) },
  Title: [{ fontWeight: 'bold', marginBottom: du(28) }, C_222, FS_40],
  Line: [{ lineHeight: du(48) }, C_999, FS_28],
  Note: [{ position: 'absolute', bottom: getBottomSpace() + du(205), paddingBottom: du(20) }, C_C0C, FS_24],
  Button: { position: 'absolute', bottom: getBottomSpace() + du(105) },
});

export const statementFamily = family('_CWithdrawStatement', {
  Card: cardAt(730, 412),
  Title: [{ ...BOLD, marginVertical: du(44) }, C_222, FS_32],
  Body: { ...box(510, 430), flexGrow: 0 },
  Text: [{ lineHeight: du(40), textAlign: 'justify' }, C_222, FS_28],
  Buttons: { ...row, gap: du(22), marginTop: du(40) },
  Button: box(244, 84),
});

export const promptFamily = family('_CWithdrawGoRealName', {
  Card: { ...CARD, height: du(462) },
  Title: [{ ...BOLD, marginTop: du(48), marginBottom: du(32) }, C_222, FS_32],
  Text: [{ width: du(500), height: du(136), lineHeight: du(42), textAlign: 'center' }, C_222, FS_28],
  Buttons: { ...row, gap: du(24) },
  Cancel: box(236, 84),
  Go: box(240, 84),
  Note: [{ marginTop: du(22) }, C_C0C, FS_24],
});
