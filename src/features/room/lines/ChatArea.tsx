import { type ReactNode, useState } from 'react';
import type { LayoutRectangle } from 'react-native';
import type { ke } from '../../../framework';
import { LinearGradient, type StyleInput, useData, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { fill } from '../../../ui/layout';
import type { InputState } from '../screen/MessageInput';

interface Props {
  input: ke.Emitter<InputState>;
  isGame: boolean;
  style: StyleInput;
  onPlace: (place: LayoutRectangle) => void;
  children: ReactNode;
}

/** The place of the chat. While the user writes, its newest lines stand above the message field. */
export function ChatArea({ input, isGame, style, onPlace, children }: Props): ReactNode {
  useData(input, ['show', 'edge']);
  const [{ y, height }, setPlace] = useState({ y: 0, height: 0 });
  const { show, edge = y + height } = input.data;
  const lift = show ? Math.max(0, y + height - edge) : 0;
  const left = height - lift;
  const lacksRoom = lift > 0 && left < (isGame ? ONE_LINE : FEW_LINES);
  return (
    <View
      style={[style, lift > 0 && ABOVE_SEATS]}
      onLayout={({ nativeEvent: { layout } }) => {
        setPlace(layout);
        onPlace(layout);
      }}
    >
      <View style={[fill, { bottom: lift }, lacksRoom && (isGame ? HIDDEN : { top: left - FEW_LINES })]}>
        {lacksRoom && <LinearGradient colors={VEIL} angle={180} style={BEHIND_LINES} />}
        {children}
      </View>
    </View>
  );
}

const FEW_LINES = du(200);
const ONE_LINE = du(70);
const ABOVE_SEATS = { zIndex: 2 } as const;
/** Above a phone's keyboard the lines would cover the game. */
const HIDDEN = { display: 'none' } as const;
/** Between the lines and the seats, whose names would show through, and behind the round corners of the message field. */
const BEHIND_LINES = { ...fill, top: -du(70), bottom: -du(36) } as const;
const VEIL = [0, 0.9, 0.92, 0.94].map((depth) => `rgba(20,10,50,${depth})`);
