import type { ComponentType } from 'react';
import type { LongListProps } from './LongList';

/** Only phones gain by rows that are used again for others. */
export const RecyclingList: ComponentType<LongListProps<unknown>> | undefined = undefined;
