export { useNativeDriver } from './animations';
export { useAnnouncement } from './announce';
export { Boundary, overlayFaults } from './Boundary';
export { onBackPress, useBackPress, useWayOut } from './backPress';
export { du, resolutionInfo, resSizeSaleArgs, screen } from './design';
export {
  FlatList,
  Image as FastImage,
  Image,
  ImageBackground,
  type ImageBackgroundProps,
  type ImageProps,
  KeyboardAvoidingView,
  RAW,
  ScrollView,
  SectionList,
  styleMgr,
  Text,
  TouchableOpacity,
  View,
} from './elements';
export { useFocusTrap } from './focusTrap';
export { Ground, useCover } from './ground';
export { useData, useEvents, useHear, useListener } from './hooks';
export { type GradientProps, gradient, LinearGradient } from './LinearGradient';
export { isBlocked, LoadingTray, registerLoading, useOverLoading } from './loading';
export { Modal } from './Modal';
export { CMsgDlgTray, closeDialogsOfLogin, installMessages, type MessageRow, MsgDlg, msgDlgMgr } from './messages';
export { CNavPageShell, navParamsStore } from './navShell';
export { InPanel, isCovered, useOverlay } from './overlays';
export { Dlg, Drawer, type DrawerSide, dlgTray, drawerTray, type Panel } from './panels';
export { resolvePicture, type Source, usePicture } from './picture';
export * from './RichTextMgr';
export { RowApart, useRowsApart } from './rows';
export type { Sheet, Style, StyleInput } from './styles';
export { catchSecondTap, guardPage, TapGuard, TapShield } from './TapGuard';
export { TextInput } from './TextInput';
export { Tray, Tray as DrawerTray } from './Tray';
export { CDrawerTray, CTray } from './trays';
