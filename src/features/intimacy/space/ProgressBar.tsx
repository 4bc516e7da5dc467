import type { ReactNode } from 'react';
import { View } from '../../../framework/rx';

interface ProgressProps {
  width: number | '100%';
  height: number;
  backColor: string;
  foreColor: string;
  /** In percent. */
  progress: number;
}
export const ProgressBar = ({ width, height, backColor, foreColor, progress }: ProgressProps): ReactNode => (
  <View style={{ width, height, borderRadius: height / 2, backgroundColor: backColor, overflow: 'hidden' }}>
    <View
      style={{
        width: `${Math.min(progress, 100)}%`,
        height: '100%',
        borderRadius: height / 2,
        backgroundColor: foreColor,
      }}
    />
  </View>
);
