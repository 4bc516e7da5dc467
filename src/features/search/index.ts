import type { ScreenTable } from '../../ui/screen';

export const screens = {
  Search: { load: () => import('./SearchPage'), sample: () => ({}) },
} satisfies ScreenTable;
