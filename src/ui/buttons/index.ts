export { FloatingButton } from './FloatingButton';
export {
  BackArrow as CBtn_back_001,
  BackButton as CBtn_back,
  BackIcon as CBtn_back_Svg,
  HelpButton as CBtn_helper,
  HelpIcon as CBtn_helper_Svg,
  IconButton as CIcoBtn,
  type IconButtonProps as CIcoBtnProps,
  PictureButton as CBtn_Img,
  TintedBackButton as BackBtn,
} from './icons';
export {
  ClearPill as CBtn_Line,
  GradientPill as CLGBtn_001,
  GradientShell as CBtn_gradient,
  GreyPill as CBtn_Gray,
  LargePill as CBtn_LG,
  Pill as CBtn,
  SubmitPill as CBtn_LG_GrayOnDisable,
} from './pills';
export {
  AudibleShell as CBtnShellWithStarSound,
  ButtonShell as BtnShell,
  ButtonShell as CBtnShell,
  type ButtonShellProps as BtnShellProps,
  playSound as CPlaySound,
} from './press';
