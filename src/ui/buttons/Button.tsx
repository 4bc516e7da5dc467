import type { ReactNode } from 'react';
import { gradient, type StyleInput, styleMgr, Text } from '../../framework/rx';
import { ALARM, BLOOM, DAWN, IRIS, MIST, MUTED, ROSE, SLATE, TINT, VIVID } from '../colours';
import { du } from '../design';
import { row } from '../layout';
import { wordsOn } from './contrast';
import { ButtonShell, type ButtonShellProps } from './press';

interface Look {
  /** From left to right; one colour is plain. */
  colors?: readonly string[];
  /** Its words, where they aren't simply what can be read on the ground. */
  words?: string;
  border?: string;
}
/** What a button is on its page. */
const LOOKS = {
  /** What the page is there for. */
  main: { colors: DAWN },
  /** The answer that a dialog or a form waits for. */
  answer: { colors: BLOOM },
  /** What opens a party, spends money or puts something on. */
  vivid: { colors: VIVID },
  /** What can be pressed, but doesn't ask for it. */
  quiet: { colors: [TINT], words: IRIS },
  /** The way out beside an answer. */
  grey: { colors: [MIST], words: SLATE },
  outlined: { border: IRIS, words: IRIS },
  /** What can't be taken back. */
  danger: { colors: [ROSE], words: ALARM },
  text: { words: IRIS },
} as const satisfies Record<string, Look>;

export interface ButtonProps extends Omit<ButtonShellProps, 'children'>, Pick<Look, 'colors'> {
  title?: ReactNode;
  look?: keyof typeof LOOKS;
  /** The direction of its ground, in degrees. */
  angle?: number;
  /** The ground while it can't be pressed. */
  disabledColors?: readonly string[];
  /** Stands before the words, or in their place. */
  children?: ReactNode;
  titleStyle?: StyleInput;
}

const BOX = { ...row, justifyContent: 'center', gap: du(12), height: du(84), borderRadius: du(100) } as const;
const PLAIN = { height: undefined, minHeight: du(60) } as const;
const FULL = { width: '100%' } as const;
/** A button that is as wide as its words. */
const ROOMY = { paddingHorizontal: du(32) };
const WORDS = { fontWeight: '600', textAlign: 'center' } as const;
/** The words of a lower button are smaller. */
const SIZES = [
  [76, 32],
  [62, 28],
  [0, 24],
] as const;
const sizeIn = (height: unknown): number =>
  du(SIZES.find(([from]) => typeof height !== 'number' || height >= du(from))?.[1] ?? 0);
const OFF = [MIST];

/** A button with words. Its size and place come with `style`; the colour of its words follows from its ground. */
export function Button({
  title,
  look = 'main',
  colors,
  angle = 105,
  disabledColors = OFF,
  activeOpacity = 0.85,
  disabled,
  onPress,
  style,
  titleStyle,
  children,
  ...shell
}: ButtonProps): ReactNode {
  const { colors: usual, words, border }: Look = LOOKS[look];
  const isFilled = !!(colors ?? usual);
  const ground = disabled && isFilled ? disabledColors : (colors ?? usual);
  const { height = BOX.height, width, flex } = styleMgr.read(style);
  const ink = disabled ? MUTED : !colors && words ? words : wordsOn(ground);
  return (
    <ButtonShell
      {...shell}
      // It stays there for the finger, but does nothing and doesn't dim.
      aria-disabled={!!disabled}
      activeOpacity={disabled ? 1 : activeOpacity}
      onPress={disabled ? undefined : onPress}
      style={[
        BOX,
        look === 'text' && PLAIN,
        look === 'answer' && FULL,
        !width && !flex && ROOMY,
        !!border && { borderWidth: 1, borderColor: disabled ? MIST : border },
        ground && gradient(ground, angle),
        style,
      ]}
    >
      {children}
      {!!title && <Text style={[WORDS, { fontSize: sizeIn(height), color: ink }, titleStyle]}>{title}</Text>}
    </ButtonShell>
  );
}
