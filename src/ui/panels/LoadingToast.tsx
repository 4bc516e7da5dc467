import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { ke } from '../../framework';
import { Image, type StyleInput, screen, Text, useAnnouncement, View } from '../../framework/rx';
import { du } from '../design';
import { centred } from '../layout';
import { Loop } from '../motion/Loop';
import { turn } from '../motion/poses';
import { TOAST } from './toast';

const TURN_MS = 1000;
const SHOWN_MS = 3000;

export interface LoadingToastHandle {
  show(text: string): void;
  close(): void;
}
export interface LoadingToastProps {
  ref?: Ref<LoadingToastHandle>;
  /** Shows a loading indicator while `show` is true; otherwise the toast is a short text. */
  isLoading?: boolean;
  show?: boolean;
  text?: string;
  height?: number;
  /** Distance from the top of its container. */
  position?: number;
  /** How long a text is shown, in ms. */
  durationTime?: number;
  style?: StyleInput;
  textStyle?: StyleInput;
}

/** A toast within a part of a screen, where the app's own messages would be covered. */
export function LoadingToast(props: LoadingToastProps): ReactNode {
  const { ref, isLoading, show, position = screen.height / 2, durationTime = SHOWN_MS } = props;
  const [said, setSaid] = useState('');
  const timer = useRef<ke.Timer>(undefined);
  const close = () => {
    ke.clearTimeout(timer.current);
    timer.current = undefined;
    setSaid('');
  };
  useImperativeHandle(ref, () => ({
    show(text) {
      setSaid(text);
      timer.current ??= ke.setTimeout(close, durationTime);
    },
    close,
  }));
  useEffect(() => () => ke.clearTimeout(timer.current), []);
  useAnnouncement(said);
  if (isLoading) return show ? <Spinner {...props} /> : null;
  if (!said) return null;
  return (
    <View role="status" aria-live="polite" style={[PLACE, { top: position }]}>
      <View style={[TOAST, { maxWidth: '80%' }, props.style]}>
        <Text style={[{ color: 'white', fontSize: du(28), textAlign: 'center' }, props.textStyle]}>{said}</Text>
      </View>
    </View>
  );
}

function Spinner({ text, height }: LoadingToastProps): ReactNode {
  return (
    <View role="status" style={[COVER, { height: height ?? '100%' }]}>
      <View style={SPINNER_BOX}>
        <Loop poses={turn()} ms={TURN_MS}>
          <Image source="recharge_load" style={{ width: du(90), height: du(90) }} />
        </Loop>
        {!!text && <Text style={{ color: 'white', fontSize: du(26), marginTop: du(15) }}>{text}</Text>}
      </View>
    </View>
  );
}

const DARK = 'rgba(0,0,0,0.7)';
const PLACE = {
  position: 'absolute',
  left: 0,
  right: 0,
  zIndex: 100,
  alignItems: 'center',
  pointerEvents: 'none',
} as const;
const COVER = {
  position: 'absolute',
  top: 0,
  left: 0,
  width: '100%',
  zIndex: 100,
  ...centred,
} as const;
const SPINNER_BOX = {
  minWidth: du(200),
  height: du(200),
  paddingHorizontal: du(16),
  marginBottom: du(150),
  borderRadius: 15,
  backgroundColor: DARK,
  ...centred,
} as const;
