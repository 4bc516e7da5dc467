import type { Style, StyleInput } from '../../framework/rx';

export interface AnimationProps {
  /** The animation's path, like "dy/animation/loading/loading.pag". */
  source: string;
  action?: 'start' | 'resume' | 'play' | 'pause';
  /** How often it plays; -1 repeats forever. */
  repeatCount?: number;
  scaleMode?: number;
  style?: StyleInput;
  width?: number;
  height?: number;
  onEnd?: (value?: unknown) => void;
  /** Called if the file can't be read. */
  onParseError?: (value?: unknown) => void;
  /** The scale at which a large animation is rendered; phones only. */
  cacheScale?: number;
  /** False for animations that the phone's faster player doesn't support. */
  usePagImageView?: boolean;
  /** How many single pictures replace the animation on phones without a player. */
  imageSequences?: number;
  /** Whether those pictures change. */
  needAnimation?: boolean;
}

/** Renders a view at a reduced size and scales it up again, from the same corner. */
export function computedAt(share: number | undefined, style: Partial<Style>): Partial<Style> {
  const { width, height, transform = [] } = style;
  if (!share || share <= 0 || share >= 1 || typeof width !== 'number' || typeof height !== 'number') return style;
  const [w, h] = [width * share, height * share];
  const own = Array.isArray(transform) ? transform : [transform];
  return {
    ...style,
    width: w,
    height: h,
    transform: [
      { translateX: -w / 2 },
      { translateY: -h / 2 },
      { scale: 1 / share },
      { translateX: w / 2 },
      { translateY: h / 2 },
      ...own,
    ] as Style['transform'],
  };
}
