import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { oneAtATime } from '../../../model/oneAtATime';
import { useAnswer } from '../../../ui';

export interface Privacy {
  showAge?: number;
  showVipBadge?: number;
  mainMenuVibration?: number;
}
interface Kept {
  privacy?: Privacy;
  change: (changed: Privacy) => void;
  pending: ReactNode;
}

/** For switches that change only after the answer: further presses until then are ignored. */
export const oneChange = oneAtATime();

/** The user's privacy settings on the server; undefined until they are loaded. */
export function usePrivacy(): Kept {
  const { data: privacy, change, pending } = useAnswer(() => G.APIClient.configPrivacy<Privacy>({}));
  return { privacy, change, pending };
}
