import { useEffect, useState } from 'react';
import { G } from '../../../framework';

export interface Privacy {
  showAge?: number;
  showVipBadge?: number;
  mainMenuVibration?: number;
}

/** What the server keeps of the user's preferences; nothing until it has said so. */
export function usePrivacy(): [Privacy | undefined, (changed: Privacy) => void] {
  const [privacy, setPrivacy] = useState<Privacy>();
  useEffect(() => {
    G.APIClient.configPrivacy<Privacy>({}).then(setPrivacy, () => {});
  }, []);
  return [privacy, (changed) => setPrivacy((known) => ({ ...known, ...changed }))];
}
