import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { worded } from '../../data';
import { ke } from '../../framework';
import { type Drawer, type StyleInput, screen, useBackPress, useData, View } from '../../framework/rx';
import { Button } from '../buttons/Button';
import { DIVIDER } from '../colours';
import { getStatusBarHeight } from '../device/insets';
import { askToDiscard, openDrawer } from '../panels';
import { ACTION_SHADE } from '../panels/ActionSheet';

interface SlidingPanelProps {
  open: boolean;
  close: () => void;
  /** Handles the back key, if it does more than a press outside. */
  back?: () => void;
  /** Whether the user has entered something: a press outside then only hides the keyboard, and the back key asks. */
  hasInput?: boolean;
  /** "left" opens from the left; anything else from below. */
  type?: string;
  width?: number;
  /** Adds a row that closes the drawer. */
  closeTitle?: unknown;
  boxStyle?: StyleInput;
  /** As in `Drawer`. */
  footMargin?: number;
  children?: ReactNode;
}

interface ContentProps {
  shown: ke.Emitter<{ content: ReactNode }>;
  onGone: () => void;
}
function Content({ shown, onGone }: ContentProps): ReactNode {
  useData(shown, ['content']);
  useEffect(() => onGone, [onGone]);
  return shown.data.content;
}

/** A drawer whose owner controls its visibility and content. */
export function SlidingPanel({
  open,
  close,
  back = close,
  hasInput = false,
  type = 'horizontal',
  footMargin = 0,
  ...look
}: SlidingPanelProps): ReactNode {
  const { width = screen.width / 2, closeTitle, boxStyle, children } = look;
  const side = type === 'horizontal' ? 'L' : 'B';
  const drawer = useRef<Drawer>(undefined);
  const latest = useRef(close);
  latest.current = close;
  const keepsInput = useRef(hasInput);
  keepsInput.current = hasInput;
  const [shown] = useState(() => new ke.Emitter<{ content: ReactNode }>());
  useLayoutEffect(() => {
    const content = (
      <View
        role="dialog"
        style={[PANEL, side === 'L' ? { width, height: '100%' } : BELOW_TOP, boxStyle, !open && LEAVING]}
      >
        {children}
        {!!closeTitle && (
          <View style={{ width: '100%', marginTop: 15 }}>
            <View style={{ height: 1, backgroundColor: DIVIDER }} />
            <Button look="text" title={worded('取消')} style={{ height: 45 }} onPress={close} />
          </View>
        )}
      </View>
    );
    shown.setData({ content });
  });
  useEffect(() => {
    if (!open) return;
    let isOpen = true;
    const leave = (): void => void (isOpen && latest.current());
    const pressOutside = (): void => (keepsInput.current ? Keyboard.dismiss() : leave());
    // The drawer may also be closed together with the page or the login.
    drawer.current = openDrawer(
      Content,
      { shown, onGone: leave },
      { side, footMargin, bgColor: ACTION_SHADE, leave: pressOutside },
    );
    return () => {
      isOpen = false;
      drawer.current?.close();
    };
  }, [open, side, footMargin, shown]);
  // Without its owner the drawer has no content.
  useEffect(() => () => drawer.current?.destroy(), []);
  useBackPress(() => (hasInput ? askToDiscard(back) : back()), open);
  return null;
}
/** Ignores presses while closing. */
const LEAVING = { pointerEvents: 'none' } as const;
/** Above a keyboard a tall one would otherwise lie under the phone's clock. */
const BELOW_TOP = { marginTop: getStatusBarHeight() } as const;
const PANEL = {
  flexShrink: 1,
  backgroundColor: 'white',
  alignItems: 'center',
  borderTopLeftRadius: 10,
  borderTopRightRadius: 10,
} as const;
