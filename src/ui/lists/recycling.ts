import type { ComponentType } from 'react';
import type { CFlashListProps } from './LongList';

/** Only phones gain by rows that are used again for others. */
export const RecyclingList: ComponentType<CFlashListProps<unknown>> | undefined = undefined;
