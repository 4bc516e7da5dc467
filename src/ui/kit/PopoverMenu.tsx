import { type ReactNode, useState } from 'react';
import { Animated, Pressable, StyleSheet } from 'react-native';
import { Modal, type StyleInput, screen, styleMgr, TouchableOpacity, View } from '../../framework/rx';
import { popoverPlace } from './popoverPlace';
import { useFadeIn } from './useFadeIn';

interface PopoverMenuProps {
  visible: boolean;
  onVisibleChange: (visible: boolean) => void;
  content?: ReactNode;
  width?: number;
  boxStyle?: StyleInput;
  maskStyle?: StyleInput;
  popoverStyle?: StyleInput;
  /** The trigger. */
  children?: ReactNode;
}

/** A small menu that opens at the position of the press. */
export function PopoverMenu({ visible, onVisibleChange, content, width = 200, ...props }: PopoverMenuProps): ReactNode {
  const [press, setPress] = useState({ x: 0, y: 0 });
  const opacity = useFadeIn(visible);
  const { arrow, panel } = popoverPlace(press, width, screen.width);
  const close = () => onVisibleChange(false);
  return (
    <View style={props.boxStyle}>
      <TouchableOpacity
        role="button"
        aria-haspopup
        aria-expanded={visible}
        onPress={({ nativeEvent: { pageX, pageY } }) => {
          setPress({ x: pageX, y: pageY });
          onVisibleChange(true);
        }}
      >
        {props.children}
      </TouchableOpacity>
      <Modal transparent statusBarTranslucent visible={visible} onRequestClose={close}>
        <Animated.View style={[StyleSheet.absoluteFill, { opacity }]}>
          <Pressable style={[StyleSheet.absoluteFill, MASK, styleMgr.read(props.maskStyle)]} onPress={close}>
            <View style={[ARROW, arrow]} />
            <View style={[PANEL, props.popoverStyle, panel, { width }]}>{content}</View>
          </Pressable>
        </Animated.View>
      </Modal>
    </View>
  );
}
const MASK = { backgroundColor: 'rgba(0,0,0,0.1)', cursor: 'auto' } as const;
const ARROW = {
  position: 'absolute',
  zIndex: 1,
  borderWidth: 8,
  borderColor: 'transparent',
  borderBottomColor: 'white',
} as const;
const PANEL = { position: 'absolute', backgroundColor: 'white', borderRadius: 4, paddingHorizontal: 10 } as const;
