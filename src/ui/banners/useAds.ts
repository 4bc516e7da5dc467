import { useCallback, useState } from 'react';
import { G } from '../../framework';
import type { AD_PLACE } from '../../model/shared/AdInfoMgr';

type Place = (typeof AD_PLACE)[keyof typeof AD_PLACE];

/** The advertisements of a place, as the phone knows them until `load` asks anew. */
export function useAds(place: Place) {
  const [ads, setAds] = useState(() => G.adInfoMgr.getSortMbs(place));
  const load = useCallback(
    () => G.adInfoMgr.getList({ type: place }, () => setAds(G.adInfoMgr.getSortMbs(place))),
    [place],
  );
  return [ads, load] as const;
}
