export { FloatingButton } from './FloatingButton';
export {
  BackArrow,
  BackButton,
  BackIcon,
  HelpButton,
  HelpIcon,
  IconButton,
  type IconButtonProps,
  PictureButton,
  TintedBackButton,
} from './icons';
export { ClearPill, GradientPill, GradientShell, GreyPill, LargePill, Pill, SubmitPill } from './pills';
export { AudibleShell, ButtonShell, type ButtonShellProps, playSound } from './press';
