import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Notice } from './Notice';

interface UnbuiltProps {
  route: { params: { name: string } };
  navigation: { goBack(): void };
}

/** Placeholder for screens that no feature has registered. */
export const Unbuilt = ({ route, navigation }: UnbuiltProps): ReactNode => (
  <Notice title={route.params.name} text={G.LANG.page_not_open} onLeave={navigation.goBack} />
);
