import type { ReactNode } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G } from '../../../framework';
import { KePage, NavHeader } from '../../../ui';
import type { Id } from '../records';

interface Params {
  circleId?: Id;
  categoryId?: Id;
  title?: string;
}
/** One column of a game's circle: its notices, events or guides. */
export default function ColumnList({ route }: ScreenProps): ReactNode {
  const { circleId, categoryId, title } = route.params as Params;
  return (
    <KePage style={{ backgroundColor: '#fff' }}>
      <NavHeader navigation={{ goBack: () => G.moduleMgr.goBack() } as never} center={title} />
      <G.PostListView pageName="Circle" postParams={{ circleId, orderType: 2, categoryId }} />
    </KePage>
  );
}
