import { du } from './design';

/**
 * Creates text styles for a background with one usual text colour: the arguments are the size in design units and
 * whatever differs.
 */
export const wordsIn =
  (usual: string) =>
  (size: number, color: string = usual, fontWeight: '400' | '500' | '600' = '400') =>
    ({ fontSize: du(size), color, fontWeight }) as const;
