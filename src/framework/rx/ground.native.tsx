import { createContext, type ReactNode, useContext, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { Emitter } from '../core';
import type { GroundProps } from './ground';
import { useData } from './hooks';

interface Place {
  outer?: Place;
  /** Whether everything beside it lies above it. */
  isLowest?: boolean;
}
const Here = createContext<Place | undefined>(undefined);
function usePlace(isLowest?: boolean): Place {
  const outer = useContext(Here);
  return useState<Place>(() => ({ outer, isLowest }))[0];
}

/** The overlays that leave nothing else to the user, the newest last. */
const open = new Emitter<{ overlays: readonly Place[] }>();
const overlays = (): readonly Place[] => open.data.overlays ?? [];

export function useCover(isOn: boolean): void {
  const place = usePlace();
  // At once, or a screen reader that looks for its first stop still finds the page below.
  useLayoutEffect(() => {
    if (!isOn) return;
    open.setData({ overlays: [...overlays(), place] });
    return () => void open.setData({ overlays: overlays().filter((other) => other !== place) });
  }, [place, isOn]);
}

/** What lies directly in `outer` and is, or contains, that place. */
const partWith = (place: Place | undefined, outer?: Place): Place | undefined =>
  place && place.outer !== outer ? partWith(place.outer, outer) : place;

function isCovered(place: Place): boolean {
  const parts = overlays().flatMap((overlay) => partWith(overlay, place.outer) ?? []);
  const top = parts.findLast(({ isLowest }) => !isLowest);
  return !!top && top !== place;
}

export function Ground({ isPanel = false, children, ...props }: GroundProps): ReactNode {
  const place = usePlace(!isPanel);
  useData(open, ['overlays']);
  return (
    // Always exists, so that its content never moves from one native view to another.
    <View {...props} collapsable={false} aria-hidden={isCovered(place)}>
      <Here value={place}>{children}</Here>
    </View>
  );
}

export const OwnLayers = ({ children }: { children: ReactNode }): ReactNode => (
  <Here value={usePlace()}>{children}</Here>
);
