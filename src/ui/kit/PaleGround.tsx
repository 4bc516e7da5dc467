import type { ReactNode } from 'react';
import { LinearGradient } from '../../framework/rx';
import { fill } from '../layout';

/** A background for pages whose content may end halfway down. */
export const PaleGround = (): ReactNode => (
  <LinearGradient colors={['#FFF', '#FFF', '#EAE6FF']} angle={180} style={fill} />
);
