export { FloatingButton } from './FloatingButton';
export {
  BackBtn,
  CBtn_back,
  CBtn_back_001,
  CBtn_back_Svg,
  CBtn_helper,
  CBtn_helper_Svg,
  CBtn_Img,
  CIcoBtn,
  type CIcoBtnProps,
} from './icons';
export { CBtn, CBtn_Gray, CBtn_gradient, CBtn_LG, CBtn_LG_GrayOnDisable, CBtn_Line, CLGBtn_001 } from './pills';
export { BtnShell, type BtnShellProps, CBtnShell, CBtnShellWithStarSound, CPlaySound } from './press';
