import type { ReactNode } from 'react';
import { requireNativeComponent, UIManager, View } from 'react-native';
import { ke } from '../framework';
import { styleMgr } from '../framework/rx';
import type { PagProps } from './Pag';

const NATIVE_VIEW = 'KERNPAGView';
type NativeProps = Omit<PagProps, 'source' | 'style' | 'onEnd'> & {
  source: string;
  style: object;
  onEvent: (event: { nativeEvent: { action?: string } }) => void;
};
const Player = UIManager.hasViewManagerConfig(NATIVE_VIEW)
  ? requireNativeComponent<NativeProps>(NATIVE_VIEW)
  : undefined;

export function Pag({ source, style, onEnd, ...props }: PagProps): ReactNode {
  const box = styleMgr.use(style);
  if (!Player) return <View style={box} />;
  const path = ke.R.getCrc32Url(source, ke.R.getResItem(source), true);
  return (
    <Player
      {...props}
      source={path}
      style={box}
      onEvent={({ nativeEvent }) => nativeEvent.action === 'onEnd' && onEnd?.()}
    />
  );
}
