import { widget } from '../../ui';
import type { ScreenTable } from '../../ui/screen';

export { distanceOrActivity } from '../../ui/people/distance';
export * from './published';
export const CExpandedCardWall = widget(() => import('./WallPage'), 'default');

export const screens = {
  CExpandedCardWall: { load: () => import('./WallPage'), sample: () => ({}) },
} satisfies ScreenTable;
