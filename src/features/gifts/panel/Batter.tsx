import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Pressable } from 'react-native';
import { G, ke } from '../../../framework';
import { type StyleInput, styleMgr, Text, useListener, useNativeDriver, View } from '../../../framework/rx';
import { transformSize as du } from '../../../ui';
import { centred, fill } from '../../../ui/layout';

const SECONDS = 3;
const FLOATS_AT = 2;
const REPEAT_MS = 200;
const FLOAT = -60;

interface HoldButtonProps {
  style_Root?: StyleInput;
  style_Btn?: StyleInput;
  children?: ReactNode;
  /** The badge that counts the presses. */
  children_Number?: ReactNode;
  eventTime?: number;
  onPressIn: () => void;
}

/** Counts one press, and more for as long as it is held. */
export function HoldButton(props: HoldButtonProps): ReactNode {
  const { eventTime = REPEAT_MS, onPressIn } = props;
  const [{ scale, lift }] = useState(() => ({ scale: new Animated.Value(1), lift: new Animated.Value(0) }));
  const repeat = useRef<ke.Timer>(undefined);
  const press = useRef(onPressIn);
  press.current = onPressIn;
  const stop = () => ke.clearInterval(repeat.current);
  useEffect(() => () => ke.clearInterval(repeat.current), []);
  useListener(ke.emitter, ['GIFTPanel_BATTER_NUMBER'], () =>
    Animated.timing(lift, { toValue: FLOAT, duration: 2000, useNativeDriver }).start(),
  );
  const begin = () => {
    Animated.timing(scale, { toValue: 0.8, duration: 100, useNativeDriver }).start();
    lift.setValue(0);
    press.current();
    stop();
    repeat.current = ke.setInterval(() => press.current(), eventTime);
  };
  const end = () => {
    stop();
    Animated.timing(scale, { toValue: 1, duration: 50, delay: 100, useNativeDriver }).start();
  };
  return (
    <View style={props.style_Root}>
      <Animated.View style={{ transform: [{ translateY: lift }] }}>{props.children_Number}</Animated.View>
      <Animated.View style={{ transform: [{ scale }] }}>
        <Pressable role="button" onPressIn={begin} onPressOut={end} style={styleMgr.read(props.style_Btn) as object}>
          {props.children}
        </Pressable>
      </Animated.View>
    </View>
  );
}

/** Gives the last gift once more with every press, for as long as the countdown runs. */
export function GiveAgain(): ReactNode {
  const [run, setRun] = useState(0);
  useListener(ke.emitter, ['GIFTPanel_BATTER_SHOW'], () => setRun((last) => last + 1));
  useListener(ke.emitter, ['GIFTPanel_BATTER_DISMISS'], () => setRun(0));
  return run > 0 && <Countdown key={run} />;
}

export function Countdown(): ReactNode {
  const [count, setCount] = useState(1);
  const left = useRef(SECONDS);
  useEffect(() => {
    const tick = () => {
      if (left.current === 0) return ke.emitter.emit('GIFTPanel_BATTER_DISMISS');
      if (left.current === FLOATS_AT) ke.emitter.emit('GIFTPanel_BATTER_NUMBER');
      left.current--;
    };
    const timer = ke.setInterval(tick, 1000);
    return () => ke.clearInterval(timer);
  }, []);
  const press = () => {
    left.current = SECONDS;
    setCount((last) => last + 1);
  };
  return (
    <View style={LAYER}>
      <HoldButton
        style_Root={{ position: 'absolute', right: du(40), bottom: du(160), alignItems: 'center' }}
        style_Btn={BUTTON}
        onPressIn={press}
        children_Number={<Text style={{ color: '#FFE783', fontSize: du(44), fontWeight: 'bold' }}>x{count}</Text>}
      >
        <Text style={{ color: 'white', fontSize: du(28), fontWeight: '600' }}>{G.LANG.give_gift}</Text>
      </HoldButton>
    </View>
  );
}

const LAYER = {
  ...fill,
  zIndex: 10_000,
  pointerEvents: 'box-none',
} as const;
const BUTTON = {
  width: du(140),
  height: du(140),
  borderRadius: du(70),
  backgroundColor: '#B77EFF',
  ...centred,
} as const;
