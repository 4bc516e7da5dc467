import type { ReactNode } from 'react';
import { View } from '../../framework/rx';
import type { MediaPlayerProps } from './player';

export const MediaPlayer = ({ style }: MediaPlayerProps): ReactNode => !!style && <View style={style} />;
