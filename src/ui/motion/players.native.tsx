import type { ComponentType, ReactNode } from 'react';
import { UIManager } from 'react-native';
import { ke } from '../../framework';
import { styleMgr } from '../../framework/rx';
import { nativeView } from '../toolkit/nativeView.native';
import { type AnimationProps, computedAt } from './animation';

function player(name: 'KERNPAGView' | 'KERNPAGImageView'): ComponentType<AnimationProps> | undefined {
  if (!UIManager.hasViewManagerConfig(name)) return undefined;
  const Native = nativeView(name, [
    ...(['source', 'action', 'repeatCount', 'scaleMode'] as const),
    // All native views can raise this event.
    'onChange',
  ]);
  return ({ source, style, width, height, repeatCount, cacheScale, ...props }): ReactNode => (
    <Native
      {...props}
      source={ke.R.getCrc32Url(source, ke.R.getResItem(source), true)}
      repeatCount={repeatCount && repeatCount > 0 ? repeatCount : -1}
      style={computedAt(cacheScale, { width, height, ...styleMgr.use(style) })}
      onChange={({ nativeEvent: { action, value } }) => {
        const handler = Object.entries(props).find(([name]) => name === action)?.[1];
        if (typeof handler === 'function') handler(value);
      }}
    />
  );
}

/** The native players, where the host provides them. */
export const AnimationPlayer = player('KERNPAGView');
export const PicturePlayer = player('KERNPAGImageView');

/** Animations on a covered page continue until they are paused. */
export const pausesWhenHidden = false;
