import { G } from '../../framework';
import { sizeValue } from '../design';
import { KeBadge } from './Badge';
import { KeButton } from './Button';
import { styles } from './classes';
import { GradientBg, GradientBtn } from './Gradient';
import { KeList } from './ListRow';
import { KeModal } from './ModalCard';
import { KePage } from './Page';
import { KePopover } from './PopoverMenu';
import { Picker, RangePicker } from './pickers';
import { KeDrawer } from './SlidingPanel';

export type { KeButtonProps } from './Button';
export type { GradientBgProps, GradientBtnProps } from './Gradient';
export type { KeListProps } from './ListRow';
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
