import { du, getBottomSpace } from '../../../ui';
import { BACKGROUND, GREY_300, GREY_550, GREY_900, LILAC_BACKGROUND } from '../../../ui/colours';
import { BOLD, box, CARD, cardAt, centred, MEDIUM, PANEL, row, type Styles } from './basis';

/** The forms for the identity card and the payout account. */
export const formStyles = {
  notice: { width: '100%', height: du(92), backgroundColor: BACKGROUND, ...centred },
  noticeText: { color: GREY_550, fontSize: du(28), width: du(680) },
  noticeName: { ...MEDIUM, fontSize: du(28), color: GREY_550 },
  form: { width: du(630), alignSelf: 'center', paddingTop: du(16) },
  single: { marginTop: du(48), marginBottom: du(566), alignSelf: 'center' },
  label: { color: GREY_900, fontSize: du(28), marginTop: du(32), marginBottom: du(16) },
  box: {
    ...row,
    ...box(630, 96),
    borderRadius: du(16),
    backgroundColor: '#FFF',
    paddingHorizontal: du(12),
    borderWidth: du(1.5),
    borderColor: GREY_300,
    borderBottomWidth: du(1.5),
    borderBottomColor: GREY_300,
  },
  boxText: { fontSize: du(32), color: GREY_900, flex: 1, height: '100%', paddingVertical: 0, marginLeft: du(20) },
  boxFixed: { fontSize: du(32), color: GREY_900, marginLeft: du(20) },
  button: { ...box(630, 100), alignSelf: 'center' },
  hints: { width: du(630), alignSelf: 'center', marginTop: du(40), gap: du(12) },
  hint: { color: GREY_550, fontSize: du(28), lineHeight: du(40) },
  hintSmall: { color: GREY_550, fontSize: du(24), lineHeight: du(36) },
} satisfies Styles;

export const resultStyles = {
  page: { flex: 1, backgroundColor: '#FFF' },
  content: { flex: 1, backgroundColor: LILAC_BACKGROUND },
  card: { ...PANEL, alignItems: 'center', paddingVertical: du(64) },
  title: { color: GREY_900, fontSize: du(40), fontWeight: 'bold', marginTop: du(32), marginBottom: du(28) },
  line: { color: GREY_550, fontSize: du(28), lineHeight: du(48) },
  note: {
    color: GREY_550,
    fontSize: du(24),
    position: 'absolute',
    alignSelf: 'center',
    bottom: getBottomSpace() + du(205),
    paddingBottom: du(20),
  },
  button: { position: 'absolute', bottom: getBottomSpace() + du(105) },
} satisfies Styles;

export const statementStyles = {
  card: cardAt(730, 412),
  title: { color: GREY_900, fontSize: du(32), ...BOLD, marginVertical: du(44) },
  body: { ...box(510, 430), flexGrow: 0 },
  text: { color: GREY_900, fontSize: du(28), lineHeight: du(40), textAlign: 'justify' },
  buttons: { ...row, gap: du(22), marginTop: du(40) },
  button: box(244, 84),
} satisfies Styles;

export const promptStyles = {
  card: { ...CARD, height: du(462) },
  title: { color: GREY_900, fontSize: du(32), ...BOLD, marginTop: du(48), marginBottom: du(32) },
  text: { color: GREY_900, fontSize: du(28), width: du(500), height: du(136), lineHeight: du(42), textAlign: 'center' },
  buttons: { ...row, gap: du(24) },
  cancel: box(236, 84),
  go: box(240, 84),
  note: { color: GREY_550, fontSize: du(24), marginTop: du(22) },
} satisfies Styles;
