import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import type { StyleInput } from '../../../framework/rx';
import { Emphasised } from '../Emphasised';

interface TogetherProps {
  days?: number;
  style: StyleInput;
  markStyle: StyleInput;
}
/** The duration of a relation. */
export const Together = ({ days = 0, ...styles }: TogetherProps): ReactNode => (
  <Emphasised
    text={ke.STR.placeholder(G.LANG.intimacy_accompany_num_days, { num: days })}
    mark={String(days)}
    {...styles}
  />
);
