import { type ReactNode, useLayoutEffect, useState } from 'react';
import { ke } from '../../../framework';
import { useData } from '../../../framework/rx';
import { Wheel } from '../../../ui';

const ROWS = 5;

interface PickerSelection {
  [field: string]: unknown;
  index: number;
  item?: string | number;
}
interface PickerViewProps {
  dataList: readonly (string | number)[];
  height: number;
  /** Gives the owner access to the selection while the wheel is mounted. */
  proxy: ke.EmitterProxy<PickerSelection>;
  /** The selection of the wheel on which these entries depend: when it changes, this wheel is reset. */
  parentProxy?: ke.EmitterProxy<PickerSelection>;
}

/** A wheel whose selection the owner reads through a proxy. */
export function PickerView({ dataList, height, proxy, parentProxy }: PickerViewProps): ReactNode {
  const [selection] = useState(() => {
    const emitter = new ke.Emitter<PickerSelection>();
    emitter.setData({ index: 0, item: dataList[0] });
    return emitter;
  });
  useLayoutEffect(() => proxy.setTarget(selection), [proxy, selection]);
  useData(parentProxy, ['index']);
  const parent = parentProxy?.data.index;
  // biome-ignore lint/correctness/useExhaustiveDependencies: resets when the parent changes, not with each new array.
  useLayoutEffect(() => void selection.setData({ index: 0, item: dataList[0] }), [selection, parent]);
  return (
    <Wheel
      key={parent}
      labels={dataList.map(String)}
      height={height}
      rowHeight={height / ROWS}
      onTurn={(index) => selection.setData({ index, item: dataList[index] })}
    />
  );
}
