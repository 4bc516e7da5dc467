import { type ReactNode, useRef, useState } from 'react';
import { Animated, type View as Box, type GestureResponderEvent, Pressable, StyleSheet } from 'react-native';
import { Modal, type StyleInput, screen, styleMgr, TouchableOpacity, View } from '../../framework/rx';
import { getBottomSpace } from '../device/insets';
import { popoverPlace } from './popoverPlace';
import { useFadeIn } from './useFadeIn';

interface PopoverMenuProps {
  visible: boolean;
  onVisibleChange: (visible: boolean) => void;
  content?: ReactNode;
  width?: number;
  /** What the trigger is called if it shows no words. */
  label?: string;
  boxStyle?: StyleInput;
  maskStyle?: StyleInput;
  popoverStyle?: StyleInput;
  /** The trigger. */
  children?: ReactNode;
}

/** A small menu that opens at the position of the press. */
export function PopoverMenu(props: PopoverMenuProps): ReactNode {
  const { visible, onVisibleChange, content, width = 200, label } = props;
  const box = useRef<Box>(null);
  const [press, setPress] = useState({ x: 0, y: 0 });
  const opacity = useFadeIn(visible);
  const [height, setHeight] = useState(0);
  const { arrow, panel, opensUp } = popoverPlace(press, { width, height }, WINDOW);
  const close = () => onVisibleChange(false);
  const open = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): void => {
    const openAt = (x: number, y: number): void => {
      setPress({ x, y });
      onVisibleChange(true);
    };
    // Screen readers and keyboards press without a place.
    if (pageX === undefined)
      box.current?.measureInWindow((x, y, width, height) => openAt(x + width / 2, y + height / 2));
    else openAt(pageX, pageY);
  };
  return (
    <View ref={box} style={props.boxStyle}>
      <TouchableOpacity role="button" aria-haspopup aria-expanded={visible} aria-label={label} onPress={open}>
        {props.children}
      </TouchableOpacity>
      <Modal transparent statusBarTranslucent visible={visible} onRequestClose={close}>
        <Animated.View style={[StyleSheet.absoluteFill, { opacity }]}>
          {/* Beside the menu: a phone's screen reader takes what is in a button for one element. */}
          <Pressable
            aria-hidden
            tabIndex={-1}
            style={[StyleSheet.absoluteFill, MASK, styleMgr.read(props.maskStyle)]}
            onPress={close}
          />
          <View style={[ARROW, arrow, opensUp ? DOWN : UP]} />
          <View
            style={[PANEL, props.popoverStyle, panel, { width }]}
            onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          >
            {content}
          </View>
        </Animated.View>
      </Modal>
    </View>
  );
}
/** Behind its foot may lie the system's buttons. */
const WINDOW = { width: screen.width, height: screen.height - getBottomSpace() };
const MASK = { backgroundColor: 'rgba(0,0,0,0.1)', cursor: 'auto' } as const;
const ARROW = {
  position: 'absolute',
  zIndex: 1,
  borderWidth: 8,
  borderColor: 'transparent',
} as const;
const UP = { borderBottomColor: 'white' };
const DOWN = { borderTopColor: 'white' };
const PANEL = { position: 'absolute', backgroundColor: 'white', borderRadius: 4, paddingHorizontal: 10 } as const;
