import type { ReactNode } from 'react';
import { gradient, type StyleInput, styleMgr, Text } from '../../framework/rx';
import {
  DANGER,
  DANGER_BACKGROUND,
  GREY_550,
  GREY_700,
  OFF_GRADIENT,
  OFF_TEXT,
  PALE_BLUE,
  PINK,
  PINK_TEXT,
  SOFT_GRADIENT,
  SUBMIT_GRADIENT,
  VIOLET_BACKGROUND,
  VIOLET_TEXT,
  VIVID_GRADIENT,
} from '../colours';
import { du } from '../design';
import { row } from '../layout';
import { deepened, textColourOn } from './contrast';
import { ButtonShell, type ButtonShellProps } from './press';

interface Look {
  /** Gradient from left to right, or a single colour; drawn as deep as white text needs it. */
  colors?: readonly string[];
  /** The text colour, where it isn't chosen automatically by contrast. */
  words?: string;
  border?: string;
  /** Only tells a state, quietly enough to look the same while it can't be pressed. */
  isState?: boolean;
}
/** Styles by the button's role on its page. */
const LOOKS = {
  /** The page's main action. */
  main: { colors: SOFT_GRADIENT },
  /** Confirms a dialog or sends a form. */
  answer: { colors: SUBMIT_GRADIENT },
  /** Opens a party, spends money or puts on an item. */
  vivid: { colors: VIVID_GRADIENT },
  /** A less important action. */
  quiet: { colors: [VIOLET_BACKGROUND], words: VIOLET_TEXT },
  /** The action of a row in a list. */
  row: { colors: [VIOLET_TEXT] },
  /** In the same place, after the action. */
  done: { border: '#DEDCEC', words: GREY_550, isState: true },
  doneOnPicture: { colors: ['#14103C80'], isState: true },
  /** Follows or invites somebody. */
  warm: { border: PINK, words: PINK_TEXT },
  /** Cancels, beside an `answer` button. */
  grey: { colors: [PALE_BLUE], words: GREY_700 },
  outlined: { border: VIOLET_TEXT, words: VIOLET_TEXT },
  /** An action that can't be undone. */
  danger: { colors: [DANGER_BACKGROUND], words: DANGER },
  text: { words: VIOLET_TEXT },
} as const satisfies Record<string, Look>;

export interface ButtonProps extends Omit<ButtonShellProps, 'children'>, Pick<Look, 'colors'> {
  title?: ReactNode;
  look?: keyof typeof LOOKS;
  /** The direction of the gradient, in degrees. */
  angle?: number;
  /** The background while the button is disabled. */
  disabledColors?: readonly string[];
  /** Shown before the title, or instead of it. */
  children?: ReactNode;
  titleStyle?: StyleInput;
}

const BOX = { ...row, justifyContent: 'center', gap: du(12), height: du(84), borderRadius: du(100) } as const;
const PLAIN = { height: undefined, minHeight: du(60) } as const;
const FULL = { width: '100%' } as const;
/** Without a width, the button is as wide as its title. */
const ROOMY = { paddingHorizontal: du(32) };
const WORDS = { fontWeight: '600', textAlign: 'center' } as const;
/** Smaller text on lower buttons. */
const SIZES = [
  [76, 32],
  [62, 28],
  [0, 24],
] as const;
const sizeIn = (height: unknown): number =>
  du(SIZES.find(([from]) => typeof height !== 'number' || height >= du(from))?.[1] ?? 0);

/** A button with a title. `style` sets its size and position; the text colour follows from the background. */
export function Button({
  title,
  look = 'main',
  colors,
  angle = 105,
  disabledColors = OFF_GRADIENT,
  activeOpacity = 0.85,
  disabled,
  onPress,
  style,
  titleStyle,
  children,
  ...shell
}: ButtonProps): ReactNode {
  const { colors: usual, words, border, isState }: Look = LOOKS[look];
  const filling = colors ?? usual;
  const isFaded = disabled && !isState;
  const ground = isFaded && filling ? disabledColors : filling && deepened(filling);
  const { height = BOX.height, width, flex } = styleMgr.read(style);
  const ink = isFaded ? (filling ? OFF_TEXT : GREY_550) : !colors && words ? words : textColourOn(ground);
  return (
    <ButtonShell
      {...shell}
      // A disabled button still absorbs the press, but does nothing and doesn't dim.
      aria-disabled={!!disabled}
      activeOpacity={disabled ? 1 : activeOpacity}
      onPress={disabled ? undefined : onPress}
      style={[
        BOX,
        look === 'text' && PLAIN,
        look === 'answer' && FULL,
        !width && !flex && ROOMY,
        !!border && { borderWidth: 1, borderColor: isFaded ? PALE_BLUE : border },
        ground && gradient(ground, angle),
        style,
      ]}
    >
      {children}
      {!!title && <Text style={[WORDS, { fontSize: sizeIn(height), color: ink }, titleStyle]}>{title}</Text>}
    </ButtonShell>
  );
}
