import type { ReactNode } from 'react';
import { Text } from '../../framework/rx';
import { GREY_550 } from '../colours';
import { du } from '../design';
import { row } from '../layout';
import { Icon } from '../pictures/Icon';
import { ButtonShell, type ButtonShellProps } from './press';

interface MoreLinkProps extends Pick<ButtonShellProps, 'onPress'> {
  title: string;
  color?: string;
  /** Of the text, in design units. */
  size?: number;
}
/** Words with an arrow, which lead to the page behind a section. */
export const MoreLink = ({ title, color = GREY_550, size = 26, onPress }: MoreLinkProps): ReactNode => (
  <ButtonShell hitSlop={du(16)} style={{ ...row, gap: du(6) }} onPress={onPress}>
    <Text style={{ fontSize: du(size), color }}>{title}</Text>
    <Icon source="common_next" size={du(size - 4)} color={color} />
  </ButtonShell>
);
