import type { ReactNode } from 'react';
import { G } from '../../../framework';
import type { ScreenProps } from '../../../ui/screen';
import { LongPicture } from './LongPicture';

export default function RulesPage({ route }: ScreenProps<{ rule?: string }>): ReactNode {
  return <LongPicture title={G.LANG.gradient_rule} uri={route.params.rule} />;
}
