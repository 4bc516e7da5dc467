import { type ReactNode, useRef } from 'react';
import { findNodeHandle, UIManager } from 'react-native';
import { nativeView } from '../../../ui/toolkit/nativeView.native';
import type { RuntimeProps } from './RuntimeView';

const NAME = 'GameRuntimeView';

let View: ReturnType<typeof nativeView<typeof NAME>> | undefined;

/** Whether this phone's build includes the game runtime. */
export const isRuntimeAvailable = (): boolean => UIManager.hasViewManagerConfig(NAME);

/** A game in the phone's own runtime, in full screen. */
export function RuntimeView({ width, height, onReady, onEvent, ...props }: RuntimeProps): ReactNode {
  const view = useRef<never>(null);
  View ??= nativeView(NAME, ['url', 'showFPS', 'preloadPath'], ['onRuntimeEvent']);
  const connect = (): void =>
    onReady((name, text) => UIManager.dispatchViewManagerCommand(findNodeHandle(view.current), 'send', [name, text]));
  return (
    <View
      {...props}
      ref={view}
      style={{ position: 'absolute', bottom: 0, width, height }}
      onLayout={connect}
      onRuntimeEvent={({ nativeEvent: { name, payload } }) => onEvent(name, payload)}
    />
  );
}
