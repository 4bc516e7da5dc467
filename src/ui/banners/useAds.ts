import { useCallback, useState } from 'react';
import { G } from '../../framework';
import type { AD_PLACE } from '../../model/shared/AdInfoMgr';

type Place = (typeof AD_PLACE)[keyof typeof AD_PLACE];

/** The advertisements of a place, from memory until `load` requests them again. */
export function useAds(place: Place) {
  const [ads, setAds] = useState(() => G.adInfoMgr.getSortMbs(place));
  const load = useCallback(
    () => G.adInfoMgr.getList({ type: place }, () => setAds(G.adInfoMgr.getSortMbs(place))),
    [place],
  );
  return [ads, load] as const;
}
