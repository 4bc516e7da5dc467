import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';

export interface GroundProps extends ViewProps {
  /** A panel above others, which the next one covers. Otherwise it is what all overlays beside it open over. */
  isPanel?: boolean;
}
/**
 * What overlays open over: phones' screen readers skip it meanwhile. In browsers the overlays keep them inside by their
 * roles.
 */
export const Ground = ({ isPanel, ...props }: GroundProps): ReactNode => <View {...props} />;

/** Makes screen readers skip every `Ground` below the calling component. */
export const useCover = (_isOn: boolean): void => {};

/** Around a page: what is open on it covers no other page. */
export const OwnLayers = ({ children }: { children: ReactNode }): ReactNode => children;
