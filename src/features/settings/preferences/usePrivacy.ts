import type { ReactNode } from 'react';
import { G } from '../../../framework';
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

/** What the server keeps of the user's preferences; nothing until it has said so. */
export function usePrivacy(): Kept {
  const { data: privacy, change, pending } = useAnswer(() => G.APIClient.configPrivacy<Privacy>({}));
  return { privacy, change, pending };
}
