import { type ReactNode, useLayoutEffect, useState } from 'react';
import { ke } from '../../../framework';
import { Wheel } from '../../../ui';

const ROWS = 5;

export interface PickerSelection {
  [field: string]: unknown;
  index: number;
  item?: string | number;
}
export interface PickerViewProps {
  dataList: readonly (string | number)[];
  height: number;
  /** Stands for the selection while the wheel shows. */
  proxy: ke.EmitterProxy<PickerSelection>;
}

/** One wheel whose selection its owner reads through a proxy. */
export function PickerView({ dataList, height, proxy }: PickerViewProps): ReactNode {
  const [selection] = useState(() => {
    const emitter = new ke.Emitter<PickerSelection>();
    emitter.setData({ index: 0, item: dataList[0] });
    return emitter;
  });
  useLayoutEffect(() => proxy.setTarget(selection), [proxy, selection]);
  return (
    <Wheel
      labels={dataList.map(String)}
      height={height}
      rowHeight={height / ROWS}
      onTurn={(index) => selection.setData({ index, item: dataList[index] })}
    />
  );
}
