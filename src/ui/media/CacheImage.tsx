import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { worded } from '../../data';
import { G } from '../../framework';
import { FastImage, type ImageProps, type StyleInput, screen, Text, View } from '../../framework/rx';
import { GREY_550 } from '../colours';
import { du } from '../design';
import { AnimationAdapter } from '../motion/AnimationAdapter';
import { Icon } from '../pictures/Icon';
import { detailed } from './detail';
import { isThumbnail } from './processing';
import { getSizeFromImgUrlByPattern } from './sizes';

export interface CacheImageProps {
  source?: { uri?: string };
  style?: StyleInput;
  resizeMode?: ImageProps['resizeMode'];
  onLoadStart?: () => void;
  onLoadEnd?: () => void;
  renderLoading?: () => ReactNode;
  /** Shows a loading indicator over the picture. */
  showLoading?: boolean;
  /** The picture was deleted. */
  isDelete?: boolean;
  /** By `detailOf`, for zooming in. */
  detail?: number;
  /** The colour behind a picture with transparent parts. */
  ground?: string;
  /** Says so below what stands for the picture if it can't be loaded. */
  tellsFailure?: boolean;
}

/** A stored picture; if its thumbnail fails to load, the full picture is used. */
export function CacheImage(props: CacheImageProps): ReactNode {
  // The loading state of one picture must not affect the next.
  return <Picture key={props.source?.uri} {...props} />;
}

function Picture({
  source,
  style,
  resizeMode = 'contain',
  renderLoading,
  detail = 1,
  ground,
  ...props
}: CacheImageProps): ReactNode {
  const [loading, setLoading] = useState(true);
  const [lost, setLost] = useState<string>();
  const { uri = '' } = source ?? {};
  const path = lost && isThumbnail(uri) ? uri.slice(0, uri.indexOf('?')) : uri;
  return (
    <View style={[{ overflow: 'hidden' }, style]}>
      {!!uri && (
        <FastImage
          source={{ uri: G.ImagePathUtil.getRealImagePath(path) }}
          resizeMode={resizeMode}
          style={[detailed(detail), !loading && { backgroundColor: ground }]}
          onLoadStart={props.onLoadStart}
          onLoad={() => setLoading(false)}
          onError={() => setLost(path)}
          onLoadEnd={props.onLoadEnd}
        />
      )}
      {loading && props.tellsFailure && lost === path && <Gone uri={uri} />}
      {loading && !!renderLoading && <View style={StyleSheet.absoluteFill as object}>{renderLoading()}</View>}
      {loading && props.showLoading && <Wheel uri={uri} />}
      {props.isDelete && <Gone uri={uri} />}
    </View>
  );
}

/** Of the part of a picture that fits on the screen. */
function heightInSight(uri: string): number | '100%' {
  const { width, height } = getSizeFromImgUrlByPattern(uri);
  return height * screen.width >= width * screen.height ? screen.height : '100%';
}

function Wheel({ uri }: { uri: string }): ReactNode {
  return (
    <View style={['flex_center', OVER, { height: heightInSight(uri) }]}>
      <AnimationAdapter
        source="dy/animation/loading/common_loading.pag"
        imageSequences={11}
        needAnimation
        scaleMode={1}
        action="start"
        repeatCount={-1}
        style={{ width: du(50), height: du(50) }}
      />
    </View>
  );
}
const OVER = { position: 'absolute', zIndex: 100, width: '100%' } as const;

const Gone = ({ uri }: { uri: string }): ReactNode => (
  <View style={[StyleSheet.absoluteFill as object, { backgroundColor: 'black' }]}>
    <View style={['flex_center', { height: heightInSight(uri), gap: du(28) }]}>
      <Icon source="common_img_fail" size={du(120)} />
      <Text style={['fs_28', { color: GREY_550 }]}>{worded('图片加载失败')}</Text>
    </View>
  </View>
);
