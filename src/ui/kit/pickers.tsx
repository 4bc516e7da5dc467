import { type ReactNode, useState } from 'react';
import { worded } from '../../data';
import { Modal, Text, View } from '../../framework/rx';
import { Button } from '../buttons/Button';
import { DIVIDER, GREY_200, GREY_800 } from '../colours';
import { spread } from '../layout';
import { Wheel } from './Wheel';

export interface Choice<Value> {
  value: Value;
  /** The text on the wheel, if it differs from the value. */
  label?: string;
}
const labelsOf = (choices: readonly Choice<unknown>[]): string[] =>
  choices.map(({ value, label }) => label ?? String(value));

const HEAD = 50;

interface SheetProps {
  visible: boolean;
  height: number;
  onCancel?: () => void;
  /** Mounted only while the sheet is open, so that the selection starts fresh each time. */
  children: ReactNode;
}
const Sheet = ({ visible, height, onCancel, children }: SheetProps): ReactNode => (
  <Modal transparent animationType="slide" visible={visible} onRequestClose={onCancel}>
    <View style={{ flex: 1, pointerEvents: 'none' }} />
    <View style={[PANEL, { height }]}>{children}</View>
  </Modal>
);
const PANEL = {
  backgroundColor: 'white',
  borderWidth: 1,
  borderBottomWidth: 0,
  borderColor: GREY_200,
  borderTopLeftRadius: 10,
  borderTopRightRadius: 10,
} as const;

interface HeadProps {
  title?: string;
  left: string;
  right: string;
  onLeft?: () => void;
  onRight: () => void;
}
const Head = ({ title, left, right, onLeft, onRight }: HeadProps): ReactNode => (
  <View style={HEADER}>
    <Button look="text" title={left} onPress={onLeft} />
    <Text style={{ fontSize: 16, color: GREY_800 }}>{title}</Text>
    <Button look="text" title={right} onPress={onRight} />
  </View>
);
const HEADER = {
  ...spread,
  height: HEAD,
  paddingHorizontal: 10,
  borderBottomWidth: 0.5,
  borderBottomColor: DIVIDER,
} as const;

const PICKER_HEIGHT = 400;
const RANGE_HEIGHT = 350;

export interface PickerProps<Value> {
  visible: boolean;
  title?: string;
  data: readonly Choice<Value>[];
  onCancel?: () => void;
  /** Called without a selection if the wheel was never turned. */
  onOk: (selection?: Value) => void;
  /** The text of the left button. */
  yesText?: string;
  /** The text of the right button. */
  noText?: string;
}
export const Picker = <Value,>(props: PickerProps<Value>): ReactNode => (
  <Sheet visible={props.visible} height={PICKER_HEIGHT} onCancel={props.onCancel}>
    <Single {...props} />
  </Sheet>
);

function Single<Value>({
  title,
  data,
  onCancel,
  onOk,
  yesText = worded('取消'),
  noText = worded('确定'),
}: PickerProps<Value>) {
  const [chosen, choose] = useState<Value>();
  return (
    <>
      <Head title={title} left={yesText} right={noText} onLeft={onCancel} onRight={() => onOk(chosen)} />
      <Wheel
        title={title}
        labels={labelsOf(data)}
        height={PICKER_HEIGHT - HEAD}
        onTurn={(index) => choose(() => data[index]?.value)}
      />
    </>
  );
}

interface RangePickerProps<Value> {
  visible: boolean;
  title?: string;
  data: { from: readonly Choice<Value>[]; to: readonly Choice<Value>[] };
  onCancel?: () => void;
  onOk: (range: { from?: Value; to?: Value }) => void;
  cancelText?: string;
  okText?: string;
}
export const RangePicker = <Value,>(props: RangePickerProps<Value>): ReactNode => (
  <Sheet visible={props.visible} height={RANGE_HEIGHT} onCancel={props.onCancel}>
    <Double {...props} />
  </Sheet>
);

function Double<Value>(props: RangePickerProps<Value>) {
  const { title, data, onCancel, onOk, cancelText = worded('取消'), okText = worded('确定') } = props;
  const [range, choose] = useState({ from: data.from[0]?.value, to: data.to[0]?.value });
  return (
    <>
      <Head title={title} left={cancelText} right={okText} onLeft={onCancel} onRight={() => onOk(range)} />
      <View style={{ flexDirection: 'row' }}>
        {(['from', 'to'] as const).map((end) => (
          <Wheel
            key={end}
            title={title}
            labels={labelsOf(data[end])}
            height={RANGE_HEIGHT - HEAD}
            onTurn={(index) => choose((last) => ({ ...last, [end]: data[end][index]?.value }))}
          />
        ))}
      </View>
    </>
  );
}
