import type { ReactNode } from 'react';
import type { ViewProps } from 'react-native-web';
import * as toolkit from 'react-native-web';

const { passing } = toolkit.StyleSheet.create({ passing: { pointerEvents: 'box-none' } });

/** A browser has no word for "touches beside my children reach what lies below"; the toolkit's style sheet has a rule. */
export function View({ style, ...props }: ViewProps): ReactNode {
  const isPassing = toolkit.StyleSheet.flatten(style)?.pointerEvents === 'box-none';
  return <toolkit.View {...props} style={isPassing ? [style, passing] : style} />;
}
