import { G } from '../../framework';
import { GradientButton, KitButton } from '../buttons/pills';
import { sizeValue } from '../design';
import { Badge } from './Badge';
import { styles } from './classes';
import { EntryMenu } from './EntryMenu';
import { GradientGround } from './Gradient';
import { ListRow } from './ListRow';
import { ModalCard } from './ModalCard';
import { Page } from './Page';
import { PopoverMenu } from './PopoverMenu';
import { Picker, RangePicker } from './pickers';
import { SheetHandle } from './SheetHandle';
import { SlidingPanel } from './SlidingPanel';

export type { GradientGroundProps } from './Gradient';
export type { ListRowProps } from './ListRow';
export { Wheel, type WheelProps } from './Wheel';
export { EntryMenu, ListRow, Page, PopoverMenu, SheetHandle, SlidingPanel };

export const Gradient = { GradientBg: GradientGround };

/** The component kit, except for notices, which are message dialogs above it. */
export const KeComps = {
  GradientBg: GradientGround,
  GradientBtn: GradientButton,
  KeBadge: Badge,
  KeButton: KitButton,
  KeDrawer: SlidingPanel,
  KeList: ListRow,
  KeModal: ModalCard,
  KePage: Page,
  KePopover: PopoverMenu,
  Picker,
  RangePicker,
  sizeValue,
  styles,
  get Tools(): typeof G.Tools {
    return G.Tools;
  },
};
