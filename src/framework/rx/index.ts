export { onBackPress } from './backPress';
export { resolutionInfo, resSizeSaleArgs, scaleSize, screen } from './design';
export {
  Image,
  ImageBackground,
  type ImageBackgroundProps,
  type ImageProps,
  KeyboardAvoidingView,
  RAW,
  ScrollView,
  styleMgr,
  Text,
  TextInput,
  TouchableOpacity,
  View,
} from './elements';
export { useData, useEvents, useListener } from './hooks';
export { type GradientProps, LinearGradient } from './LinearGradient';
export { CJHTray, registerJuHuaComp } from './loading';
export { CMsgDlgTray, installMessages, type MessageRow, MsgDlg, msgDlgMgr } from './messages';
export { CNavPageShell, navParamsStore } from './navShell';
export { resolvePicture, type Source } from './picture';
export type { Style, StyleInput } from './styles';
export { CDrawerTray, CTray, Dlg, Drawer, DrawerTray, dlgTray, type Panel, Tray } from './trays';
