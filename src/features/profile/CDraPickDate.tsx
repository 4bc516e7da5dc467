import { type ReactNode, useState } from 'react';
import { G } from '../../framework';
import { Dlg, Text, TouchableOpacity, View } from '../../framework/rx';
import { transformSize as du, getBottomSpace, Wheel } from '../../ui';

const HEIGHT = du(420);
const OLDEST_YEARS = 100;

export interface CDraPickDateProps {
  birthday?: Date;
  /** Called once, when the user confirms. */
  onPickDate: (date: Date) => void;
}
type Parts = [year: number, month: number, day: number];

const daysIn = (year: number, month: number): number => new Date(year, month, 0).getDate();
const range = (from: number, to: number): number[] => Array.from({ length: to - from + 1 }, (_, index) => from + index);

/** A day of the past, from three wheels. */
export function CDraPickDate({
  panel,
  birthday = new Date(),
  onPickDate,
}: CDraPickDateProps & { panel: Dlg }): ReactNode {
  const [[year, month, day], choose] = useState<Parts>([
    birthday.getFullYear(),
    birthday.getMonth() + 1,
    birthday.getDate(),
  ]);
  const thisYear = new Date().getFullYear();
  const days = daysIn(year, month);
  const close = () => panel.close();
  const confirm = () => {
    panel.close();
    onPickDate(new Date(year, month - 1, Math.min(day, days)));
  };
  const wheels: [name: string, values: number[], chosen: number, toParts: (value: number) => Parts][] = [
    ['year', range(thisYear - OLDEST_YEARS, thisYear), year, (value) => [value, month, day]],
    ['month', range(1, 12), month, (value) => [year, value, day]],
    [`day${days}`, range(1, days), Math.min(day, days), (value) => [year, month, value]],
  ];
  return (
    <View style={PAGE}>
      <View style={PANEL}>
        <View style="CDraPickDate_content_head">
          <TouchableOpacity role="button" style="CDraPickDate_content_head_left" onPress={close}>
            <Text style="CDraPickDate_content_head_left_text">{G.LANG.cancel}</Text>
          </TouchableOpacity>
          <TouchableOpacity role="button" style="CDraPickDate_content_head_right" onPress={confirm}>
            <Text style="CDraPickDate_content_head_right_text">{G.LANG.confirm}</Text>
          </TouchableOpacity>
        </View>
        <View style={{ flexDirection: 'row', height: HEIGHT }}>
          {wheels.map(([name, values, chosen, toParts]) => (
            <Wheel
              key={name}
              labels={values.map(String)}
              height={HEIGHT}
              initial={values.indexOf(chosen)}
              onTurn={(index) => choose(toParts(values[index] ?? chosen))}
            />
          ))}
        </View>
      </View>
    </View>
  );
}
CDraPickDate.show = (props: CDraPickDateProps): Dlg => {
  const panel = new Dlg();
  Object.assign(panel, { Comp: CDraPickDate, props, bgColor: 'rgba(0,0,0,0.46)' });
  return panel.show();
};

const PAGE = { position: 'absolute', left: 0, right: 0, bottom: 0 } as const;
const PANEL = {
  backgroundColor: '#fff',
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  paddingBottom: getBottomSpace() + du(20),
};
