import type { ReactNode } from 'react';
import type { ScreenProps } from '../../../ui/screen';
import { PartyHome } from './PartyHome';

/** The list of voice rooms as a page, for builds without a tab for it. */
export default function PartyHall({ navigation }: ScreenProps): ReactNode {
  return <PartyHome leave={() => navigation.goBack()} />;
}
