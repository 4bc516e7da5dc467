import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { Image } from '../../../framework/rx';
import { ThumbnailImage } from '../../../ui';
import { fill } from '../../../ui/layout';

/** An uploaded picture in the right size; the original if that size is missing. */
export function TopicPicture({ path, scene }: { path: string; scene: number }): ReactNode {
  const [missing, setMissing] = useState('');
  if (missing === path) return <Image source={{ uri: G.ImagePathUtil.getRealImagePath(path) }} style={fill} />;
  return (
    <ThumbnailImage
      source={path}
      scene={scene}
      resizeMode="cover"
      style={fill}
      onErrorCallback={() => setMissing(path)}
    />
  );
}
