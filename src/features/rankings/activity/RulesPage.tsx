import type { ReactNode } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G } from '../../../framework';
import { LongPicture } from './LongPicture';

export default function RulesPage({ route }: ScreenProps<{ rule?: string }>): ReactNode {
  return <LongPicture title={G.LANG.gradient_rule} uri={route.params.rule} />;
}
