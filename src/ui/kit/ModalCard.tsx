import type { ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { LABELS } from '../../data/lang/labels';
import {
  Image,
  ImageBackground,
  Modal,
  type Source,
  type StyleInput,
  screen,
  Text,
  TouchableOpacity,
  View,
} from '../../framework/rx';
import { GREY_600 } from '../colours';
import { centred } from '../layout';
import { useFadeIn } from './useFadeIn';

interface ModalCardProps {
  visible: boolean;
  onClose?: () => void;
  title?: string;
  titleStyle?: StyleInput;
  top?: ReactNode;
  topStyle?: StyleInput;
  content?: ReactNode;
  contentText?: string;
  midStyle?: StyleInput;
  bottom?: ReactNode;
  botStyle?: StyleInput;
  /** A picture behind the title. */
  bgUrl?: Source;
  bgImgHeight?: number;
  imageStyle?: StyleInput;
  closeIcon?: Source;
  closeIconNode?: ReactNode;
}

const WIDTH = screen.width * 0.77;
const HEAD = 70;

function Head({ bgUrl, bgImgHeight, imageStyle, title, titleStyle, top, topStyle }: ModalCardProps): ReactNode {
  if (bgUrl) {
    const style = [TOP, GREEN, { height: bgImgHeight ?? HEAD }];
    return (
      <ImageBackground source={bgUrl} style={style} imageStyle={[ROUND_TOP, imageStyle]}>
        <Text style={TITLE}>{title}</Text>
      </ImageBackground>
    );
  }
  if (!title) return top;
  const ground = bgImgHeight ? { height: bgImgHeight, ...GREEN } : { height: HEAD, backgroundColor: 'white' };
  return (
    <View style={[TOP, ground, topStyle]}>
      {top}
      <Text style={[TITLE, titleStyle]}>{title}</Text>
    </View>
  );
}

/** A card in the middle of the screen. */
export function ModalCard(props: ModalCardProps): ReactNode {
  const { visible, onClose, title, bgUrl, content, contentText, bottom, closeIcon, closeIconNode } = props;
  const opacity = useFadeIn(visible);
  const isTopmost = !title && !bgUrl;
  return (
    <Modal transparent statusBarTranslucent visible={visible} onRequestClose={onClose}>
      <Animated.View role="group" aria-label={title} style={[StyleSheet.absoluteFill, SHADE, { opacity }]}>
        <Head {...props} />
        <View style={[MIDDLE, isTopmost && ROUND_TOP, isTopmost && { paddingTop: 20 }, props.midStyle]}>
          {content}
          {!!contentText && <Text style={WORDS}>{contentText}</Text>}
        </View>
        <View style={[BOTTOM, props.botStyle]}>{bottom}</View>
        {[closeIconNode, closeIcon && <Image key="icon" source={closeIcon} tintColor="#FFF" style={CLOSE} />].map(
          (icon, place) =>
            !!icon && (
              <TouchableOpacity
                key={place ? 'picture' : 'node'}
                role="button"
                aria-label={LABELS.close}
                style={{ marginTop: 20 }}
                onPress={onClose}
              >
                {icon}
              </TouchableOpacity>
            ),
        )}
      </Animated.View>
    </Modal>
  );
}
const SHADE = { backgroundColor: 'rgba(0,0,0,0.3)', ...centred } as const;
const ROUND_TOP = { borderTopLeftRadius: 10, borderTopRightRadius: 10 };
const TOP = { width: WIDTH, ...ROUND_TOP };
const GREEN = { backgroundColor: '#f2fff0' };
const TITLE = { color: 'rgb(65,109,81)', fontSize: 20, marginTop: 24, marginLeft: 24 };
const MIDDLE = {
  width: WIDTH,
  backgroundColor: 'white',
  paddingHorizontal: 20,
  paddingVertical: 5,
  marginVertical: -5,
};
const WORDS = { fontSize: 13, color: GREY_600, lineHeight: 20, marginHorizontal: 17, marginTop: 5 };
const BOTTOM = {
  width: WIDTH,
  backgroundColor: 'white',
  borderBottomLeftRadius: 10,
  borderBottomRightRadius: 10,
  padding: 20,
  ...centred,
} as const;
const CLOSE = { width: 30, height: 30 };
