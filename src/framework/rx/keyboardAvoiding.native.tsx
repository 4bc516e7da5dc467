import { type ComponentProps, type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, KeyboardAvoidingView as Plain, type View } from 'react-native';

/** Leaves room for the keyboard wherever it stands; the toolkit's own view takes its parent for the whole screen. */
export function KeyboardAvoidingView({
  keyboardVerticalOffset = 0,
  onLayout,
  ...props
}: ComponentProps<typeof Plain>): ReactNode {
  const [above, setAbove] = useState(0);
  const findPlace = (event: LayoutChangeEvent): void => {
    const { y } = event.nativeEvent.layout;
    (event.target as unknown as View).measureInWindow((_x, top) => setAbove(top - y));
    onLayout?.(event);
  };
  return <Plain {...props} onLayout={findPlace} keyboardVerticalOffset={above + keyboardVerticalOffset} />;
}
