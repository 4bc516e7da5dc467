import { CSTYLE, du, getBottomSpace } from '../../../ui';
import { BACKGROUND, DIVIDER, GREY_300, PURPLE } from '../../../ui/colours';
import { box, centred, figures, inHeader, row, spread } from './basis';
import { family } from './family';

const { C_222, C_6E6, C_C0C, BLUE, RED, FS_24, FS_28 } = CSTYLE;

export const recordFamily = family('_CWithdrawRecord', {
  Page: { flex: 1, backgroundColor: '#FFF' },
  Heading: {
    ...box(686, 72),
    borderRadius: du(16),
    alignSelf: 'center',
    justifyContent: 'center',
    backgroundColor: BACKGROUND,
    paddingLeft: du(24),
    marginVertical: du(8),
  },
  Heading_Text: [{}, C_6E6, FS_28],
  Line: { ...box(594, 1), marginLeft: du(108), backgroundColor: DIVIDER },
  Line_Artist: { ...box(654, 1), marginLeft: du(48), backgroundColor: DIVIDER },
  Row: { flexDirection: 'row', gap: du(20), paddingHorizontal: du(48), paddingVertical: du(28) },
  Row_Texts: { flex: 1, gap: du(10) },
  Row_Account: [{ lineHeight: du(40) }, C_222, FS_28],
  Row_Time: [{ lineHeight: du(34) }, C_C0C, FS_24],
  Row_End: { alignItems: 'flex-end', gap: du(10) },
  Row_Money: figures(34),
  Row_State: [{}, FS_24],
  Footer: { minHeight: du(200) + getBottomSpace(), alignItems: 'center', paddingTop: du(32) },
  Footer_Text: [{}, C_C0C, FS_24],
  SectionList_Footer_NullView: { width: '100%', alignItems: 'center', paddingTop: du(160) },
  SectionList_Footer_NullText: [{ marginTop: du(24) }, C_C0C, FS_28],
});

export const detailsFamily = family('_CWithdrawDetails', {
  Page: { flex: 1, backgroundColor: '#FFF' },
  Help: inHeader(40, 32),
  Head: { alignItems: 'center', paddingTop: du(56), paddingHorizontal: du(60), minHeight: du(300) },
  Head_Label: [{}, C_6E6, FS_28],
  Head_Sum: { ...figures(72, 'DIN Alternate'), marginVertical: du(16) },
  Head_Note: [{ textAlign: 'center', lineHeight: du(36) }, C_C0C, FS_24],
  Steps: { flexDirection: 'row', paddingHorizontal: du(48), gap: du(32) },
  Steps_Title: [{ lineHeight: du(44) }, C_6E6, FS_28],
  Steps_List: { flex: 1 },
  Step: { flexDirection: 'row', gap: du(24) },
  Step_Mark: { width: du(44), alignItems: 'center' },
  Ring: { ...box(44), borderRadius: du(22), backgroundColor: '#ECE2FF', ...centred },
  Dot: { ...box(24), borderRadius: du(12), backgroundColor: PURPLE },
  Ring_Ahead: { backgroundColor: DIVIDER },
  Dot_Ahead: { backgroundColor: GREY_300 },
  Wire: { flex: 1, width: du(4), minHeight: du(72), backgroundColor: PURPLE },
  Wire_Ahead: { backgroundColor: GREY_300 },
  Step_Texts: { flex: 1, gap: du(8), paddingBottom: du(36) },
  Step_Text: [{ lineHeight: du(44) }, C_222, FS_28],
  Step_Past: [{}, C_C0C],
  Step_Failed: [{}, RED],
  Step_Reason: [{ lineHeight: du(36) }, C_222, FS_24],
  Step_Note: [{ lineHeight: du(34) }, C_6E6, FS_24],
  Rows: { marginHorizontal: du(48), paddingTop: du(24), borderTopWidth: 1, borderTopColor: DIVIDER },
  Row: { ...spread, minHeight: du(84), gap: du(24) },
  Row_Label: [{}, C_6E6, FS_28],
  Row_Value: { ...row, gap: du(12), flexShrink: 1 },
  Row_Text: [{ flexShrink: 1 }, C_222, FS_28],
  Row_Link: [{}, BLUE, FS_28],
  Button: { marginTop: 'auto', marginBottom: getBottomSpace() + du(60) },
});
