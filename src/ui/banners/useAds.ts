import { useCallback, useState } from 'react';
import { G, ke } from '../../framework';
import { useListener } from '../../framework/rx';
import type { AD_PLACE } from '../../model/shared/AdInfoMgr';

type Place = (typeof AD_PLACE)[keyof typeof AD_PLACE];

/** The advertisements of a place, as the phone knows them until these events or whoever calls `load` ask anew. */
export function useAds(place: Place, reloadOn: string[]) {
  const [ads, setAds] = useState(() => G.adInfoMgr.getSortMbs(place));
  const load = useCallback(
    () => G.adInfoMgr.getList({ type: place }, () => setAds(G.adInfoMgr.getSortMbs(place))),
    [place],
  );
  useListener(ke.emitter, reloadOn, load);
  return [ads, load] as const;
}
