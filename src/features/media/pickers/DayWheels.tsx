import { type ReactNode, useState } from 'react';
import type { Day } from '../../../data/locale/birthdays';
import type { Drawer } from '../../../framework/rx';
import { LABELS, Wheel } from '../../../ui';
import { offer, type Span } from './calendar';
import { PickerPanel, type PickerPanelProps } from './PickerPanel';

const PARTS = ['year', 'month', 'day'] as const;

interface DayWheelsProps extends Pick<PickerPanelProps, 'title' | 'height'> {
  drawer: Drawer;
  span: Span;
  initial: Day;
  onPick: (day: Day) => void;
}

/**
 * Three wheels that show only existing dates. The state keeps what the user has turned to: a day that a passing month
 * doesn't have is back with the next.
 */
export function DayWheels({ drawer, span, initial, onPick, ...panel }: DayWheelsProps): ReactNode {
  const [wanted, want] = useState(initial);
  const { lists, chosen } = offer(span, wanted);
  const confirm = () => {
    if (!drawer.isOpen) return;
    drawer.close();
    onPick(chosen);
  };
  return (
    <PickerPanel {...panel} onClose={() => drawer.close()} onConfirm={confirm}>
      {(wheel) =>
        PARTS.map((part) => (
          <Wheel
            key={`${part} ${lists[part][0]} ${lists[part].length}`}
            title={LABELS[part]}
            labels={lists[part].map(String)}
            initial={lists[part].indexOf(chosen[part])}
            // Two wheels may turn between two renders.
            onTurn={(index) => want((last) => ({ ...last, [part]: lists[part][index] }))}
            {...wheel}
          />
        ))
      }
    </PickerPanel>
  );
}
