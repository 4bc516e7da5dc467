import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text } from '../../../framework/rx';
import { du } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';

/** Shown below a podium if there are no further users. */
export const NextPlace = (): ReactNode => <Text style={WORDS}>{G.LANG.ranking_next_place}</Text>;
const WORDS = { color: GREY_550, fontSize: du(28), textAlign: 'center', padding: du(48) } as const;
