import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { isSame } from '../../../model/ids';
import type { ScreenProps } from '../../../ui/screen';
import type { Catalog } from './draft';
import { Picker } from './pickers';

interface Params {
  catalogs?: readonly Catalog[];
  sort?: Catalog;
  callback: (catalog: Catalog) => void;
}
export default function CircleCatalogSelect({ route }: ScreenProps<Params>): ReactNode {
  const { catalogs = [], sort, callback } = route.params;
  return (
    <Picker
      title={G.LANG.select_catalog}
      rows={catalogs}
      keyOf={({ catalogId }) => String(catalogId)}
      nameOf={({ name = '' }) => name}
      isChosen={({ catalogId }) => isSame(catalogId, sort?.catalogId)}
      callback={callback}
    />
  );
}
