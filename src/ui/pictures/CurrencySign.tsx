import type { ReactNode } from 'react';
import { ke } from '../../framework';
import { Image } from '../../framework/rx';
import { rowOf } from '../../model/tables';
import { itemPicture } from './items';

/** A currency's picture beside an amount; screen readers say its name. */
export const CurrencySign = ({ id, size }: { id?: number | string; size: number }): ReactNode => (
  <Image
    source={itemPicture(id)}
    role="img"
    aria-label={rowOf('c_item', id)?.name}
    accessible={ke.SYS.isIOS || undefined}
    resizeMode="contain"
    style={{ width: size, height: size }}
  />
);
