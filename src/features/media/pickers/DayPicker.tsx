import type { ReactNode } from 'react';
import type { Day } from '../../../data/locale/birthdays';
import { ke } from '../../../framework';
import type { Drawer } from '../../../framework/rx';
import { dayOf } from './calendar';
import { DayWheels } from './DayWheels';
import { showPicker } from './PickerPanel';

const YEARS_AROUND = 99;

interface DayPickerProps {
  /** The height of the wheels in design units. */
  height?: number;
  onPickDate: (day: Day) => void;
}

/** Selects any date. */
export const DayPicker = Object.assign(
  ({ drawer, height, onPickDate }: DayPickerProps & { drawer: Drawer }): ReactNode => {
    const today = dayOf(ke.DATE.today());
    const first = { year: today.year - YEARS_AROUND, month: 1, day: 1 };
    const last = { year: today.year + YEARS_AROUND, month: 12, day: 31 };
    return <DayWheels drawer={drawer} height={height} span={[first, last]} initial={today} onPick={onPickDate} />;
  },
  { show: (props: DayPickerProps): Drawer => showPicker(DayPicker, props) },
);
