import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import type { ScreenProps } from '../../../ui/screen';
import { Picker } from './pickers';

interface Language {
  key: string;
  name: string;
}
interface Params {
  lang?: readonly Language[];
  /** Languages in which the circle already has a name. */
  sort?: readonly Id[];
  callback: (language: Language) => void;
}
export default function CircleLangSelect({ route }: ScreenProps<Params>): ReactNode {
  const { lang = [], sort = [], callback } = route.params;
  return (
    <Picker
      title={G.LANG.select_lang}
      rows={lang}
      keyOf={({ key }) => String(key)}
      nameOf={({ name }) => name}
      isChosen={({ key }) => sort.some((used) => isSame(used, key))}
      isOnce
      callback={callback}
    />
  );
}
