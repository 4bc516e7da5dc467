import type { ScreenTable } from '../../ui/screen';

export const screens = {
  TaskCenter: { load: () => import('./TaskCenter'), sample: () => ({}) },
  GradeCenter: { load: () => import('./GradeCenter'), sample: () => ({}) },
} satisfies ScreenTable;
