import type { ReactNode } from 'react';
import { type Style, type StyleInput, View } from '../../framework/rx';

interface BoxProps {
  /** Its share of the parent's width; 0 uses the given size or one share. */
  span?: number;
  center?: boolean;
  /** Horizontal alignment of the children. */
  align?: Style['alignItems'] & Style['justifyContent'];
  /** Vertical alignment of the children. */
  justify?: Style['alignItems'] & Style['justifyContent'];
  style?: StyleInput;
  children?: ReactNode;
}

const share = (span: number): Partial<Style> => ({ flex: span || 1 });
const defined = (style: Partial<Style>): Partial<Style> =>
  Object.fromEntries(Object.entries(style).filter(([, value]) => value !== undefined));

export const Row = ({ span = 0, height, center, align, justify, style, children }: BoxProps & { height?: number }) => (
  <View
    style={[
      'CRow',
      `CRow_${span}`,
      height ? { height } : share(span),
      !!center && 'flex_center',
      defined({ justifyContent: align, alignItems: justify }),
      style,
    ]}
  >
    {children}
  </View>
);

export const Column = ({ span = 0, width, center, align, justify, style, children }: BoxProps & { width?: number }) => (
  <View
    style={[
      'CCol',
      `CCol_${span}`,
      width ? { width } : share(span),
      !!center && 'flex_center',
      defined({ alignItems: align, justifyContent: justify }),
      style,
    ]}
  >
    {children}
  </View>
);
