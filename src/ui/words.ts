import { du } from './design';

/** How words look on a ground where most have the same colour: their size in the units of the design, then what differs. */
export const wordsIn =
  (usual: string) =>
  (size: number, color: string = usual, fontWeight: '400' | '500' | '600' = '400') =>
    ({ fontSize: du(size), color, fontWeight }) as const;
