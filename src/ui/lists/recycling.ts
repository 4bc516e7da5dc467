import type { ComponentType } from 'react';
import type { LongListProps } from './LongList';

/** Recycling rows is only faster on phones. */
export const RecyclingList: ComponentType<LongListProps<unknown>> | undefined = undefined;
