import type { ReactNode } from 'react';
import type { ScreenProps } from '../../../ui/screen';
import { PartyHome } from './PartyHome';

/** The voice rooms as a page of their own, for builds that have no tab for them. */
export default function PartyHall({ navigation }: ScreenProps): ReactNode {
  return <PartyHome leave={() => navigation.goBack()} />;
}
