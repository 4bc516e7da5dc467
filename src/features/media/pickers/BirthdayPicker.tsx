import type { ReactNode } from 'react';
import { ke } from '../../../framework';
import type { Drawer } from '../../../framework/rx';
import { dayOf } from './calendar';
import { DayWheels } from './DayWheels';
import { showPicker } from './PickerPanel';

const EARLIEST = { year: 1918, month: 1, day: 1 };

interface BirthdayPickerProps {
  birthday?: Date;
  /** Called when the user confirms. */
  onPickDate: (date: Date) => void;
}

/** Selects a date in the past. */
export const BirthdayPicker = Object.assign(
  ({ drawer, birthday = ke.DATE.today(), onPickDate }: BirthdayPickerProps & { drawer: Drawer }): ReactNode => (
    <DayWheels
      drawer={drawer}
      span={[EARLIEST, dayOf(ke.DATE.today())]}
      initial={dayOf(birthday)}
      onPick={({ year, month, day }) => onPickDate(new Date(year, month - 1, day))}
    />
  ),
  { show: (props: BirthdayPickerProps): Drawer => showPicker(BirthdayPicker, props) },
);
