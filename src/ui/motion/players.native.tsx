import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { UIManager } from 'react-native';
import { ke } from '../../framework';
import { styleMgr, View } from '../../framework/rx';
import { nativeView } from '../toolkit/nativeView.native';
import { type AnimationProps, computedAt } from './animation';

/** Where to load the file from; the cache has most of them, so that they play without a connection. */
function useAddress(source: string): string | undefined {
  const [address, setAddress] = useState<string>();
  useEffect(() => {
    let isGone = false;
    const url = ke.R.getCrc32Url(source, ke.R.getResItem(source), true);
    void ke.CACHE.FILE.find(url).then((found) => isGone || setAddress(found));
    return () => {
      isGone = true;
    };
  }, [source]);
  return address;
}

function player(name: 'KERNPAGView' | 'KERNPAGImageView'): ComponentType<AnimationProps> | undefined {
  if (!UIManager.hasViewManagerConfig(name)) return undefined;
  const Native = nativeView(name, [
    ...(['source', 'action', 'repeatCount', 'scaleMode'] as const),
    // All native views can raise this event.
    'onChange',
  ]);
  return ({ source, style, width, height, repeatCount, cacheScale, ...props }): ReactNode => {
    const address = useAddress(source);
    const size = computedAt(cacheScale, { width, height, ...styleMgr.use(style) });
    if (!address) return <View style={size} />;
    return (
      <Native
        {...props}
        source={address}
        repeatCount={repeatCount && repeatCount > 0 ? repeatCount : -1}
        style={size}
        onChange={({ nativeEvent: { action, value } }) => {
          const handler = Object.entries(props).find(([name]) => name === action)?.[1];
          if (typeof handler === 'function') handler(value);
        }}
      />
    );
  };
}

/** The native players, where the host provides them. */
export const AnimationPlayer = player('KERNPAGView');
export const PicturePlayer = player('KERNPAGImageView');

/** Animations on a covered page continue until they are paused. */
export const pausesWhenHidden = false;
