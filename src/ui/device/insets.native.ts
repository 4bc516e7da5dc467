import { Platform, StatusBar } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

const NOTCHED_TOP = 44;

export const getStatusBarHeight = (_safe?: boolean): number =>
  initialWindowMetrics?.insets.top ?? StatusBar.currentHeight ?? (Platform.OS === 'ios' ? 20 : NOTCHED_TOP);
export const getBottomSpace = (): number => initialWindowMetrics?.insets.bottom ?? 0;
/** An iPhone's line leaves enough space below a row, but Android's buttons would touch it. */
export const getFootSpace = (least: number): number =>
  Platform.OS === 'ios' ? getBottomSpace() || least : getBottomSpace() + least;
export const isIphoneX = (): boolean => Platform.OS === 'ios' && getStatusBarHeight() >= NOTCHED_TOP;
