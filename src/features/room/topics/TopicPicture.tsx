import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { Image } from '../../../framework/rx';
import { CCacheImage } from '../../../ui';
import { FILL } from '../screen/look';

/** An uploaded picture in the size for its place; as it was uploaded where that size is missing. */
export function TopicPicture({ path, scene }: { path: string; scene: number }): ReactNode {
  const [missing, setMissing] = useState('');
  if (missing === path) return <Image source={{ uri: G.ImagePathUtil.getRealImagePath(path) }} style={FILL} />;
  return (
    <CCacheImage source={path} scene={scene} resizeMode="cover" style={FILL} onErrorCallback={() => setMissing(path)} />
  );
}
