/*
 * Gives input fields, the keyboard row, the code row, the loading box and the floating input panel
 * their looks, as plain objects keyed by style name. Each export is a function passed through
 * sheet(), so its own sizes are worked out when that function runs and not on import. The FIELD_
 * constants are the exception: they call du() while the module loads. Styles are looked up by
 * these names, so a key and the string that refers to it have to change together.
 */
import { BACKGROUND, DIVIDER, GREY_300, GREY_550, RED, VIOLET_TEXT } from '../colours';
import { du, sizeValue } from '../design';
import { centred, fill, full, row, spread, topCorners } from '../layout';
import { box, sheet } from './sheet';

export const buttonSheet = sheet(() => ({
  CGetmessageTitle: { color: '#6B7DFF', fontSize: du(28) },
}));

/**
 * The side padding of the bottom row is a plain 20 that does not go through du(), unlike the sizes
 * of the buttons in it.
 */
export const keyboardInputSheet = sheet(() => ({
  'CKeyboard_Input_001-root': { width: '100%', backgroundColor: '#FFF' },
  'CKeyboard_Input_001-input': { width: '100%', fontSize: du(28) },
  '_CKeyboard_Input_Bottom-root': { ...row, paddingHorizontal: 20 },
  '_CKeyboard_Input_Bottom-Send-root': box(du(120), du(58)),
  '_CKeyboard_Input_Bottom-btn-emoji': box(du(50)),
}));

/**
 * This and the next two constants serve both the _CInput and the _CLogsInput names, so a change
 * here shows in both kinds of field.
 */
const FIELD_BUTTONS = { flexDirection: 'row', height: '100%', ...centred } as const;
/**
 * With flex 1 the text takes what the buttons leave of the row. Its own lower border is
 * transparent because the line under a _CInput field belongs to the root; a visible one here would
 * draw a second line.
 */
const FIELD_TEXT = {
  fontSize: du(36),
  width: '100%',
  height: '100%',
  flex: 1,
  color: '#333333FF',
  marginLeft: du(20),
  borderBottomColor: 'transparent',
  paddingVertical: 0,
} as const;
/**
 * One button takes 30 + 2 × 12 = 54 design units of the row's width, which the text loses.
 */
const FIELD_BUTTON = { width: du(30), height: '100%', marginHorizontal: du(12), ...centred } as const;

/**
 * The note hangs from the field's lower edge: being absolute at top 100%, it adds nothing to the
 * height of 80, so whatever follows the field must leave room for it or be overlaid.
 */
export const inputSheet = sheet(() => ({
  _CInput_inner_root: {
    ...row,
    borderBottomWidth: du(1.5),
    borderBottomColor: '#e0e0e0',
    height: du(80),
    width: '100%',
  },
  _CInput_inner_btnContainer: FIELD_BUTTONS,
  _CInput_input: FIELD_TEXT,
  _CInput_Btn_base_root: FIELD_BUTTON,
  _CInput_Btn_base_ico: {},
  _CInput_note: {
    position: 'absolute',
    top: '100%',
    left: 0,
    marginTop: du(6),
    width: du(620),
    maxWidth: du(620),
    fontSize: du(23),
    lineHeight: du(28),
    color: RED,
  },
  _CInput_Btn_base_icoClearStyle: { marginLeft: du(-24) },

  _CLogsInput_inner_root: {
    ...row,
    width: '100%',
    height: du(116),
    borderRadius: du(100),
    backgroundColor: '#F7F8FB',
  },
  _CLogsInput_inner_btnContainer: FIELD_BUTTONS,
  _CLogsInput_input: FIELD_TEXT,
  _CLogsInput_Btn_base_root: FIELD_BUTTON,
  _CLogsInput_Btn_base_ico: {},
}));

/** The row with a phone number or address and its code, as laid out on the account pages. */
export const codeRowSheet = sheet(() => ({
  'CLoginPhoneChangePsw-area-code-phone': {
    borderBottomColor: DIVIDER,
    borderBottomWidth: du(1),
    height: du(94),
    ...centred,
  },
  'CLoginPhoneChangePsw-margin-top': { marginTop: du(28) },
  'CLoginPhoneChangePsw-font-size-30': { fontSize: du(30), marginLeft: du(-3) },
  'CLoginPhoneChangePsw-font-size-30-1': { fontSize: du(30) },
  'CLoginPhoneChangePsw-area-code': { ...row, height: '100%', gap: du(8) },
  'CLoginPhoneChangePsw-line': { width: 1, height: du(32), marginHorizontal: du(24), backgroundColor: GREY_300 },
  'CLoginPhoneChangePsw-phone-input-box': { flex: 1 },
  'CVerifyCodeBtn-btn': {
    borderRadius: 3,
    height: du(38),
    marginLeft: du(32),
    // That of the field, on which the sign of a slow answer replaces the words.
    backgroundColor: '#FFF',
    ...centred,
  },
  'CVerifyCodeBtn-input': { flex: 1, borderBottomWidth: 0, marginRight: du(25) },
  'CVerifyCodeBtn-btn-text': { fontSize: du(28), color: VIOLET_TEXT },
  'CVerifyCodeBtn-btn-text-uncolor': { color: GREY_550 },
}));

/**
 * The root dims what lies behind with 40% black and centres the box. Of the box's height of 280
 * the animation takes 160, which leaves 120 for the text and the gaps.
 */
export const loadingSheet = sheet(() => ({
  'CDlgLoading-Root': { ...fill, backgroundColor: 'rgba(0,0,0,0.4)', ...centred },
  'CDlgLoading-Container': { ...box(du(308), du(280)), borderRadius: du(30), backgroundColor: 'white', ...centred },
  'CDlgLoading-Pag': box(du(134), du(160)),
  'CDlgLoading-Text': { fontSize: du(28), color: GREY_550 },
}));

/**
 * The white strip at the bottom lies behind its siblings and starts 100 below the panel's lower
 * edge. In a panel 800 high, 45% is 360, so it reaches 260 above that edge. In the text field, 31
 * above the text equals 21 below it plus the 10 of the surrounding box; change these three
 * together.
 */
export const inputPanelSheet = sheet(() => {
  const { PIXEL_30, PIXEL_40, PIXEL_80 } = sizeValue;
  return {
    CInputPanel: { position: 'absolute', ...full, zIndex: 10_000 },
    _CInputPanel_empty: { position: 'absolute', width: '100%', height: 10 },
    _CInputPanel_inner: { position: 'absolute', ...full, backgroundColor: 'rgba(27,27,30,0)' },
    _CInputPanel_inner_bottom: {
      position: 'absolute',
      width: '100%',
      height: '45%',
      bottom: -100,
      zIndex: -1,
      backgroundColor: 'white',
    },
    _CInputPanel_inner_header: {
      position: 'absolute',
      bottom: 0,
      width: '100%',
      ...topCorners(du(36)),
      backgroundColor: '#FFF',
    },
    _CInputPanel_input: {
      width: '100%',
      justifyContent: 'flex-end',
      paddingHorizontal: du(20),
    },
    CInputPanel_input_inner: {
      marginTop: du(20),
      minHeight: PIXEL_80,
      borderRadius: du(30),
      justifyContent: 'center',
      backgroundColor: BACKGROUND,
      paddingBottom: du(10),
    },
    CInputPanel_input_textInput: {
      marginHorizontal: PIXEL_40,
      fontSize: du(28),
      lineHeight: Math.round(du(36)),
      minHeight: PIXEL_80,
      // With the space below the field, as much as above the text.
      paddingTop: Math.round(du(31)),
      paddingBottom: Math.round(du(21)),
    },
    _CInputPanel_tool: { ...spread, width: '100%', height: du(86) },
    CInputPanel_tool_otherTool_root: { ...spread, height: '100%', marginLeft: PIXEL_40 },
    CInputPanel_tool_otherTool_btn: { flexDirection: 'row-reverse', marginLeft: du(45), padding: du(15) },
    CInputPanel_tool_otherTool_image: box(21),
    CInputPanel_tool_sendBtn_root: { height: '100%', marginRight: PIXEL_30, ...centred },
    _CInputPanel_tool_sendBtn: { ...box(du(120), du(58)), backgroundColor: '#f00' },
    _CInputPanel_inner_foot: { position: 'absolute', width: '100%', bottom: 0, backgroundColor: 'white' },
  };
});
