import type { ComponentProps, ReactNode } from 'react';
import * as toolkit from 'react-native-web';
import { inPageLanguage } from '../inPageLanguage';

/** What screen readers call everything that turns until something has loaded. */
export const loading = (): string => inPageLanguage('Loading', '加载中');

export const ActivityIndicator = (props: ComponentProps<typeof toolkit.ActivityIndicator>): ReactNode => (
  <toolkit.ActivityIndicator aria-label={loading()} {...props} />
);
