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

/** For switches that wait for the answer: until then a press says the same again. */
export const oneChange = oneAtATime();

/** What the server keeps of the user's preferences; nothing until it has said so. */
export function usePrivacy(): Kept {
  const { data: privacy, change, pending } = useAnswer(() => G.APIClient.configPrivacy<Privacy>({}));
  return { privacy, change, pending };
}
