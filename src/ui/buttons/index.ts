export { Button, type ButtonProps } from './Button';
export { contrast, deepened, READABLE, textColourOn } from './contrast';
export { EdgeButton, FLOATING_LAYER } from './EdgeButton';
export { EntryBar } from './EntryBar';
export { FollowButton, RowButton } from './FollowButton';
export {
  BackArrow,
  BackButton,
  BackIcon,
  BarIcon,
  HelpButton,
  HelpIcon,
  IconButton,
  type IconButtonProps,
  PictureButton,
  TintedBackButton,
} from './icons';
export {
  ClearPill,
  GradientButton,
  GradientPill,
  GradientShell,
  GreyPill,
  LargePill,
  Pill,
  SubmitPill,
} from './pills';
export { AudibleShell, ButtonShell, type ButtonShellProps, HoldArea, PressRunner, playSound } from './press';
export { SinkingShell } from './SinkingShell';
