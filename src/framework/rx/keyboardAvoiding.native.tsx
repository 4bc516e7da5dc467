import { NavigationContext } from '@react-navigation/native';
import { type ComponentProps, type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, KeyboardAvoidingView as Plain, type View } from 'react-native';

/** Leaves room for the keyboard wherever it stands; the toolkit's own view takes its parent for the whole screen. */
export function KeyboardAvoidingView({
  keyboardVerticalOffset = 0,
  onLayout,
  ...props
}: ComponentProps<typeof Plain>): ReactNode {
  const [above, setAbove] = useState(0);
  const layout = useRef<LayoutChangeEvent>(undefined);
  const page = useContext(NavigationContext);
  useEffect(() => {
    // A page that is still moving in stands lower. Only stacks send this event, so the general type lacks it.
    return page?.addListener('transitionEnd' as 'focus', () => layout.current && findPlace(layout.current, setAbove));
  }, [page]);
  const keepPlace = (event: LayoutChangeEvent): void => {
    layout.current = event;
    findPlace(event, setAbove);
    onLayout?.(event);
  };
  return <Plain {...props} onLayout={keepPlace} keyboardVerticalOffset={above + keyboardVerticalOffset} />;
}

function findPlace({ target, nativeEvent }: LayoutChangeEvent, tell: (above: number) => void): void {
  (target as unknown as View).measureInWindow((_x, top) => tell(top - nativeEvent.layout.y));
}
