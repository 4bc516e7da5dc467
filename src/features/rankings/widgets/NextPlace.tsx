import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text } from '../../../framework/rx';
import { du } from '../../../ui';
import { GREY } from '../../../ui/colours';

/** Below a podium that holds everybody who is ranked. */
export const NextPlace = (): ReactNode => <Text style={WORDS}>{G.LANG.ranking_next_place}</Text>;
const WORDS = { color: GREY, fontSize: du(28), textAlign: 'center', padding: du(48) } as const;
