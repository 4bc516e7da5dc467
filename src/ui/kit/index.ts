import { G } from '../../framework';
import { sizeValue } from '../design';
import { styles } from './classes';
import { GradientBg, GradientBtn } from './Gradient';
import { KeBadge } from './KeBadge';
import { KeButton } from './KeButton';
import { KeDrawer } from './KeDrawer';
import { KeList } from './KeList';
import { KeModal } from './KeModal';
import { KePage } from './KePage';
import { KePopover } from './KePopover';
import { Picker, RangePicker } from './pickers';

export type { GradientBgProps, GradientBtnProps } from './Gradient';
export type { KeButtonProps } from './KeButton';
export type { KeListProps } from './KeList';
export { Wheel, type WheelProps } from './Wheel';
export { GradientBtn, KeDrawer, KeList, KePage, KePopover };

export const Gradient = { GradientBg };

/** The component kit. Its notices belong to the message dialogs, which stand above it. */
export const KeComps = {
  GradientBg,
  GradientBtn,
  KeBadge,
  KeButton,
  KeDrawer,
  KeList,
  KeModal,
  KePage,
  KePopover,
  Picker,
  RangePicker,
  sizeValue,
  styles,
  get Tools(): typeof G.Tools {
    return G.Tools;
  },
};
